/*
 * Keeps a coroutine alive for as long as it is needed: a `Task` is the sole owner of its frame and
 * destroys it, while copies of a `TaskHandle` share one state, and an empty handle counts as
 * ended.
 */
#include "engine/scene/Task.h"

#include "engine/scene/Scheduler.h"

namespace engine {

Task::Task(detail::Frame& frame) : frame(&frame) {}

Task::Task(Task&& other) noexcept : frame(std::exchange(other.frame, nullptr)) {}

Task& Task::operator=(Task&& other) noexcept
{
    // `old` destroys the former coroutine on return, when the new frame is already in place.
    Task old(std::move(*this));
    frame = std::exchange(other.frame, nullptr);
    return *this;
}

Task::~Task()
{
    if (frame)
        frame->coroutine.destroy();
}

TaskHandle::TaskHandle(std::shared_ptr<TaskState> state) : state(std::move(state)) {}

bool TaskHandle::IsRunning() const
{
    return state && !state->HasEnded();
}

bool TaskHandle::HasFailed() const
{
    return state && state->HasFailed();
}

void TaskHandle::Stop() const
{
    if (state)
        state->Stop();
}

TaskEnd::TaskEnd(TaskHandle task) : task(std::move(task)) {}

bool TaskEnd::IsOver(const Tick&)
{
    return task.HasEnded();
}

TaskState* TaskEnd::AwaitedTask() const
{
    return task.state.get();
}

TaskHandle TaskGroup::Add(TaskHandle task)
{
    std::erase_if(tasks, std::mem_fn(&TaskHandle::HasEnded));
    return tasks.emplace_back(std::move(task));
}

void TaskGroup::StopAll()
{
    // The list is emptied first, so a task added while these stop neither disturbs the loop nor is
    // stopped by it.
    for (const TaskHandle& task : std::exchange(tasks, {}))
        task.Stop();
}

} // namespace engine
