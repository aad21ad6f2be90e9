/*
 * Moves a task by hand, polling it with the current clock, and takes a wait for the end of the
 * frame as over at the next step.
 */
#include "engine/scene/DrivenTask.h"

#include "engine/base/Clock.h"
#include "engine/scene/Scheduler.h"

namespace engine {

NextFrame Giver::Give(std::any given) const
{
    *value = std::move(given);
    return {};
}

DrivenTask::DrivenTask(Task task)
{
    Adopt(std::move(task));
}

DrivenTask::DrivenTask(const std::function<Task(Giver)>& make)
{
    Adopt(make(giver));
}

DrivenTask::~DrivenTask()
{
    // Members go after this body, so the task's own destructors still find `host`.
    Handle().Stop();
}

void DrivenTask::Adopt(Task task)
{
    if (task)
        state = std::make_shared<TaskState>(std::move(task), host);
}

bool DrivenTask::Step()
{
    if (state && state->AwaitsEndOfFrame())
        state->Step();
    else if (state)
        state->Poll({Clock::Frame(), Clock::Time(), Clock::RealTime()});
    return Handle().IsRunning();
}

} // namespace engine
