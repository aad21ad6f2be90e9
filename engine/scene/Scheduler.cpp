/*
 * Runs coroutines as tasks that belong to components. A `TaskState` follows a chain of frames:
 * `Step` resumes the innermost until a wait isn't over yet, and a part that ends or fails hands
 * back to its caller. The scheduler polls its tasks in `RunDueTasks`; `RunEndOfFrameTasks` steps
 * those that wait for the end of the frame and drops the ended ones. A task that ends puts its
 * waiters into `woken`, to be polled once no step is under way.
 */
#include "engine/scene/Scheduler.h"

#include "engine/base/Clock.h"
#include "engine/scene/FailureWatch.h"
#include "engine/scene/Object.h"
#include "engine/scene/World.h"

namespace engine {
namespace {

// A loop over waits or parts that are all over at once would otherwise hang the game.
constexpr int MAX_WAITS_PER_STEP = 10000;

Tick Now()
{
    return {Clock::Frame(), Clock::Time(), Clock::RealTime()};
}

} // namespace

void detail::Frame::Await(Wait& awaited)
{
    task->wait = &awaited;
    task->endOfFrame = awaited.IsEndOfFrame();
    // Signing up lets this task be woken by the other's end rather than wait for its next poll.
    // One that has ended already wakes nobody any more, so it gets no entry.
    if (TaskState* other = awaited.AwaitedTask(); other && !other->HasEnded())
        other->waiters.push_back(task->weak_from_this());
}

void detail::Frame::Await(Frame& part)
{
    part.task = task;
    part.caller = this;
    task->innermost = &part;
    task->hasForeignPart |= part.hasObject && part.object.Get() != task->host;
}

void detail::Frame::Rethrow()
{
    if (error)
        std::rethrow_exception(std::exchange(error, nullptr));
}

// `innermost` must be initialised before `outermost`, as it reads `task.frame` before `task` is
// moved away.
TaskState::TaskState(Task task, Component& host)
    : innermost(task.frame), outermost(std::move(task)), host(&host), name(innermost->name)
{
    innermost->task = this;
    hasForeignPart = innermost->hasObject && innermost->object.Get() != &host;
}

void TaskState::Step()
{
    const auto alive = shared_from_this();
    Scheduler& scheduler = World::Get().scheduler;
    ++scheduler.stepsUnderWay;
    running = true;
    Advance();
    running = false;
    // A running coroutine must not be destroyed, so a stop during the step is carried out only
    // here.
    if (stopped || !innermost)
        End();
    if (--scheduler.stepsUnderWay == 0)
        scheduler.RunWoken();
}

void TaskState::Advance()
{
    wait = nullptr;
    for (int waits = 0; innermost && !stopped;) {
        LeaveOrphanedPart();
        if (!innermost)
            return;
        detail::Frame& frame = *innermost;
        frame.coroutine.resume();
        // Asks the frame that was resumed, since `innermost` may by now be a part that it awaits;
        // with no wait set, the loop goes on into that part.
        if (frame.coroutine.done()) {
            Leave(frame, frame.error);
            continue;
        }
        if (stopped || (wait && !IsWaitOver(Now())))
            return;
        wait = nullptr;
        if (++waits == MAX_WAITS_PER_STEP)
            return Log::Warning("{} passed {} waits in one step and is made to wait a frame", name, waits);
    }
}

// Goes on in the caller of `frame`, which gets the error; the outermost has only the log.
void TaskState::Leave(detail::Frame& frame, std::exception_ptr error)
{
    innermost = frame.caller;
    wait = nullptr;
    if (innermost) {
        innermost->error = std::move(error);
    } else if (error) {
        failed = true;
        FailureWatch::Report(host->Host());
        try {
            std::rethrow_exception(error);
        } catch (...) {
            Log::CurrentException(name);
        }
    }
}

// A part whose object has gone is never resumed, nor is anything that it awaits.
void TaskState::LeaveOrphanedPart()
{
    if (!hasForeignPart)
        return;
    detail::Frame* orphan = nullptr;
    // Walks to the end, so the outermost orphan counts. If A awaits B, B awaits C, and both B and
    // C have lost their objects, B is left and A gets the error.
    for (detail::Frame* frame = innermost; frame; frame = frame->caller) {
        if (frame->hasObject && !frame->object)
            orphan = frame;
    }
    if (orphan && orphan->caller)
        Leave(*orphan, std::make_exception_ptr(Error(fmt::format("The object of {} has gone", orphan->name))));
    else if (orphan)
        Leave(*orphan, nullptr);
}

bool TaskState::IsWaitOver(const Tick& now)
{
    try {
        return wait->IsOver(now);
    } catch (...) {
        // What the condition throws is passed to the coroutine that awaits it, so the wait counts
        // as over.
        innermost->error = std::current_exception();
        return true;
    }
}

void TaskState::Poll(const Tick& now)
{
    if (ended || running)
        return;
    if (hasForeignPart)
        LeaveOrphanedPart();
    if (wait) {
        running = true; // a condition may stop its own task, which must not pull the wait from under it
        const bool over = IsWaitOver(now);
        running = false;
        if (!over && !stopped)
            return;
    }
    Step();
}

void TaskState::Stop()
{
    if (HasEnded())
        return;
    stopped = true;
    if (!running)
        End();
}

void TaskState::End()
{
    if (std::exchange(ended, true))
        return;
    const auto alive = shared_from_this();
    std::erase(host->tasks, this);
    std::ranges::move(waiters, std::back_inserter(World::Get().scheduler.woken));
    wait = nullptr;
    innermost = nullptr;
    // Destroying the frames may run destructors with code of their own, so it comes last, when the
    // task is marked as ended and off its host.
    outermost = {};
}

TaskHandle Scheduler::Start(Task task, Component& host)
{
    if (!task)
        return {};
    const auto state = std::make_shared<TaskState>(std::move(task), host);
    if (!host.Host().IsShown()) {
        Log::Error("{} was not started: {} is hidden", state->Name(), host.Host().Path());
        return {};
    }
    // Entered before the first step, which may already end the task and then strikes it off the
    // host.
    tasks.push_back(state);
    host.tasks.push_back(state.get());
    state->Step();
    return TaskHandle(state);
}

void Scheduler::RunDueTasks()
{
    const Tick now = Now();
    // The count is fixed beforehand: tasks started meanwhile have had their first step in `Start`.
    // Indexes stay good when the list grows.
    for (size_t i = 0, count = tasks.size(); i < count; ++i)
        tasks[i]->Poll(now);
    RunWoken();
}

void Scheduler::RunEndOfFrameTasks()
{
    RunWoken(); // by what animations, late updates and destruction have stopped
    std::vector<std::shared_ptr<TaskState>> due;
    std::erase_if(tasks, [&](const auto& task) {
        if (task->AwaitsEndOfFrame())
            due.push_back(task);
        return task->HasEnded();
    });
    for (const auto& task : due) {
        if (task->AwaitsEndOfFrame())
            task->Step();
    }
}

void Scheduler::RunWoken()
{
    // Keeps the steps below from calling `RunWoken` themselves; what they wake joins the end of
    // this list and still gets its turn.
    ++stepsUnderWay;
    for (size_t i = 0; i < woken.size(); ++i) {
        if (const auto task = woken[i].lock())
            task->Poll(Now());
    }
    woken.clear();
    --stepsUnderWay;
}

} // namespace engine
