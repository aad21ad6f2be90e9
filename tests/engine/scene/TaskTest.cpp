/*
 * Fixes the rules for tasks, which are coroutines run by a component: when they begin and go on,
 * who ends them, and where their results and exceptions go. The worker's coroutines write to the
 * trace, an opening bracket at the start and a word with a closing one at the end, so an
 * unfinished task leaves its bracket open. Tests run them, step frames and compare the trace. The
 * last test steps a task by hand instead of leaving it to the frames.
 */
#include "engine/scene/DrivenTask.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Worker : public Component {
public:
    explicit Worker(std::string& trace) : trace(trace) {}

    Task CoSay(std::string word, double seconds)
    {
        trace += "(";
        co_await Seconds(seconds);
        trace += word + ") ";
    }

    Task CoAwait(TaskHandle other)
    {
        co_await other;
        trace += "after ";
    }

    // Takes over the part and awaits it directly, so that its exception arrives here and not in
    // the log.
    Task CoCatch(Task part)
    {
        try {
            co_await std::move(part);
        } catch (const Error& error) {
            trace += error.what();
        }
    }

    // The await binds more tightly than the plus, so 1 is added to the value: 41 becomes 42.
    TaskOf<int> CoAnswer(Signal<int> signal) { co_return co_await signal + 1; }
    Task CoTell(Signal<int> signal) { trace += std::to_string(co_await CoAnswer(signal)); }

    Task CoThrow()
    {
        co_await NextFrame();
        Raise("thrown");
    }

    Task CoHideSelf()
    {
        Hide(this);
        trace += "finishes ";
        co_await CoSay("never", 0);
    }

    // The condition holds at once, so this loop would never leave the frame if such a wait went on
    // immediately.
    Task CoSpin()
    {
        for (;;)
            co_await Until([] { return true; });
    }

    Task CoNothing() { co_return; }

    Task CoSpinOverParts()
    {
        for (;;)
            co_await CoNothing();
    }

    Task CoGive(Giver giver)
    {
        co_await giver.Give(7);
        co_await giver.Give("seven");
        co_await CoSay("end", 0);
    }

    Task CoLast()
    {
        co_await EndOfFrame();
        trace += "last ";
    }

    std::string& trace;
};

class Tasks : public Stage {
public:
    Worker& NewWorker() { return NewObject("Worker").Add<Worker>(trace); }
    Worker& worker = NewWorker();
};

#ifdef CAPTURE // CMakeLists.txt sees to it that this does not compile.
// A lambda's coroutine reads its captures from the lambda object, which here ends with the return
// statement, long before the wait does.
Task CoCapture(int value)
{
    return [value]() -> Task { co_await Seconds(value); }();
}
#endif

TEST_F(Tasks, BeginInsideTheCallAndASecondIsThirtyFrames)
{
    // Begins at some odd frame, so that the second is counted from the call and not from the start
    // of the clock.
    Step(1234);
    worker.Run(worker.CoSay("a", 1));
    worker.Run(worker.CoSay("b", 0));
    EXPECT_EQ(trace, "((");
    // No seconds still means the next frame, so b ends in the first of these steps and a in the
    // thirtieth.
    Step(29);
    EXPECT_EQ(trace, "((b) ");
    Step();
    EXPECT_EQ(trace, "((b) a) ");
}

TEST_F(Tasks, WhoWaitsGoesOnRightAfterAnEndAndAlsoAfterAStop)
{
    worker.Run(worker.CoAwait(worker.Run(worker.CoSay("a", 0))));
    worker.Run(worker.CoLast());
    worker.Run(worker.CoSay("b", 0));
    Step();
    // The waiter goes on before b, which was due in the same frame.
    EXPECT_EQ(trace, "((a) after b) last ");

    trace.clear();
    worker.Run(worker.CoAwait(worker.Run(worker.CoSay("never", 9))));
    worker.StopTasks("CoSay");
    Step();
    EXPECT_EQ(trace, "(after ");
}

TEST_F(Tasks, HidingTheHostEndsThemAtTheNextWaitAndKeepsNewOnesFromStarting)
{
    const TaskHandle task = worker.Run(worker.CoHideSelf());
    worker.Run(worker.CoSay("hidden", 0));
    Step(2);

    // The code after hiding runs on up to the next wait. The part awaited there does not even
    // begin, or its bracket would show.
    EXPECT_EQ(trace, "finishes ");
    EXPECT_TRUE(task.HasEnded());
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("CoSay was not started")));
}

TEST_F(Tasks, AnExceptionReachesTheCallerOrElseTheLog)
{
    worker.Run(worker.CoCatch(worker.CoThrow()));
    const TaskHandle alone = worker.Run(worker.CoThrow());
    Step();

    EXPECT_EQ(trace, "thrown");
    EXPECT_TRUE(alone.HasFailed());
    EXPECT_THAT(TakeErrors(), ElementsAre("CoThrow: thrown"));
}

TEST_F(Tasks, APartWhoseObjectHasGoneIsNeverResumed)
{
    Worker& other = NewWorker();
    worker.Run(worker.CoCatch(other.CoSay("never", 0.1)));
    Destroy(other.Host());
    Step(5);

    // The waiter is not left hanging: it gets an error in place of the part's end.
    EXPECT_EQ(trace, "(The object of CoSay has gone");
}

TEST_F(Tasks, ASignalHandsOverItsValueAndOutlivesAStoppedTask)
{
    const Signal<int> heard, late;
    worker.Run(worker.CoTell(heard));
    worker.Run(worker.CoTell(late)).Stop();
    // A signal also serves as a callback with more arguments than it needs; the bool is dropped.
    Callback<int, bool>{heard}(41, true);
    // Nobody waits for this one any more, and calling it must do no harm.
    late(7);
    Step();

    EXPECT_EQ(trace, "42");
}

TEST_F(Tasks, ALoopThatNeverWaitsDoesNotHangTheFrame)
{
    const TaskHandle task = worker.Run(worker.CoSpin()), overParts = worker.Run(worker.CoSpinOverParts());
    // That these steps return at all is the main check; the loops must also still be alive
    // afterwards.
    Step(2);
    EXPECT_TRUE(task.IsRunning());
    EXPECT_TRUE(overParts.IsRunning());
}

TEST_F(Tasks, WhoWaitsForOneWhoseHostIsDestroyedGoesOnInThatFrame)
{
    Worker& other = NewWorker();
    worker.Run(worker.CoAwait(other.Run(other.CoSay("never", 9))));
    Destroy(other.Host());
    Step();
    EXPECT_EQ(trace, "(after ");
}

TEST_F(Tasks, GoOnWhileDisabledAndWhenTheirWaiterStopsButNotPastTheirComponent)
{
    Worker& removed = NewWorker();
    removed.Run(removed.CoSay("never", 0.2));
    RemoveComponent(&removed);
    // Stops the waiter, not the task that it waited for, which still says a.
    worker.Run(worker.CoAwait(worker.Run(worker.CoSay("a", 0.2)))).Stop();
    worker.SetEnabled(false);
    StepSeconds(0.5);
    EXPECT_EQ(trace, "((a) ");
}

TEST_F(Tasks, OneDrivenByHandMovesOnlyWhenSteppedAndKeepsItsLastValue)
{
    std::optional<DrivenTask> task(std::in_place, [&](Giver giver) { return worker.CoGive(giver); });
    Step();
    EXPECT_EQ(task->Last<int>(), 0);
    task->Step();
    // A second step within the same frame does nothing, so the last value is still 7 and not yet
    // the string.
    task->Step(); // a step a frame
    Step(3);
    EXPECT_EQ(task->Last<int>(), 7);
    // The type must match exactly: the 7 was given as an int, so asking for an int64_t yields 0.
    EXPECT_EQ(task->Last<int64_t>(), 0);

    while (task->Step())
        Step();
    EXPECT_EQ(task->Last<std::string>(), "seven");
    EXPECT_EQ(trace, "(end) ");

    task.emplace(worker.CoSay("never", 0));
    task->Step();
    worker.Run(worker.CoAwait(task->Handle()));
    // Letting go of the driven task ends it, and whoever waits for it goes on.
    task.reset();
    Step();
    EXPECT_EQ(trace, "(end) (after ");
}

} // namespace
} // namespace engine
