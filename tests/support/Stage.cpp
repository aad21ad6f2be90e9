/*
 * Drives a world frame by frame for a test, feeds it touches and text, and waits for what should
 * come of them. Frames pass only through Step, which first gives background work time to arrive.
 * StepUntil repeats that until a condition holds, and Settle and the taps by text or name are
 * built on it. Logged errors are gathered all the while, and TearDown fails the test for those
 * that it has not taken.
 */
#include "tests/support/Stage.h"

#include "engine/base/MainThread.h"
#include "engine/controls/Pointer.h"
#include "engine/input/Input.h"
#include "engine/scene/Resources.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiRoot.h"

#include <fstream>
#include <thread>
#include <unistd.h>

namespace engine {
namespace {

constexpr auto PATIENCE = std::chrono::milliseconds(500);
constexpr auto PATIENCE_WITH_SLOW_WORK = std::chrono::minutes(1);
constexpr auto PATIENCE_PER_FRAME = std::chrono::milliseconds(10); // with work that may hang for good
// Limits for a wait that names none: both the game's time and the real time must have run out.
constexpr double USUAL_SECONDS = 60;
constexpr auto USUAL_REAL_TIME = std::chrono::seconds(20);
constexpr int QUIET_FRAMES = 3;

// Whether another thread of this process runs, or would if the machine let it. Then what is pending is only slow.
bool IsAnyThreadAtWork()
{
    for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
        std::string status;
        std::getline(std::ifstream(thread.path() / "stat"), status);
        // The state letter follows the thread's name in parentheses. The name may itself contain a
        // parenthesis, so the last one counts: "7 (a) b) R" gives R.
        const size_t state = status.rfind(')') + 2;
        // The asking thread always runs and is left out. A thread that has just ended gives an
        // empty line, which the check of the size passes over.
        if (thread.path().filename() != std::to_string(gettid()) && state < status.size() && status[state] != 'S')
            return true;
    }
    return false;
}

// False if it hangs.
bool AwaitPendingWork()
{
    using WallClock = std::chrono::steady_clock;
    const auto end = WallClock::now() + PATIENCE_WITH_SLOW_WORK;
    // One long wait first; after that short ones, as long as some thread is at work and the minute
    // is not over.
    bool isOver = MainThread::AwaitPendingWork(PATIENCE);
    while (!isOver && IsAnyThreadAtWork() && WallClock::now() < end)
        isOver = MainThread::AwaitPendingWork(PATIENCE_PER_FRAME);
    return isOver || MainThread::AwaitPendingWork(PATIENCE_PER_FRAME); // it may have ended during the last look
}

Vec2 MiddleOf(const Object& object)
{
    return LocalToScreen(object, object.LocalRect().Center());
}

} // namespace

Stage::Stage()
    : listener([this](const Log::Entry& entry) {
          // Other threads may log too.
          const std::lock_guard lock(errorsMutex);
          if (entry.level >= Log::Level::Error)
              errors.push_back(entry.tag.empty() ? entry.text : entry.tag + ": " + entry.text);
      })
{
    Log::SetPrinting(std::getenv("TANDEM_LOG") != nullptr);
    world.emplace();
}

Stage::~Stage()
{
    // The members still live here, so what the world logs as it ends finds the listener and the
    // list.
    world.reset();
    Log::SetPrinting(true);
}

void Stage::TearDown()
{
    // Ends the world before the errors are counted, so those from its end count too.
    world.reset();
    EXPECT_THAT(TakeErrors(), testing::IsEmpty()) << "Errors were logged";
}

void Stage::Step(int frames)
{
    for (int i = 0; i < frames; ++i) {
        // Once work hangs, each frame waits only 10 ms for it, until a wait succeeds. Otherwise
        // every frame of the test would cost half a second or more.
        isWorkHanging = !(isWorkHanging ? MainThread::AwaitPendingWork(PATIENCE_PER_FRAME) : AwaitPendingWork());
        world->Step();
        AfterFrame();
    }
}

void Stage::StepSeconds(double seconds)
{
    Step(RoundToInt(seconds * Clock::FRAME_RATE));
}

bool Stage::StepUntil(const std::function<bool()>& condition, std::optional<double> seconds)
{
    using WallClock = std::chrono::steady_clock;
    const double end = Clock::RealTime() + seconds.value_or(USUAL_SECONDS);
    // With a limit given, the real time is over at once and only the game's clock decides.
    const auto wallEnd = WallClock::now() + (seconds ? WallClock::duration() : USUAL_REAL_TIME);
    // The condition is tested before the first frame, so one that already holds costs none.
    for (; !condition(); Step()) {
        if (Clock::RealTime() <= end)
            continue;
        if (WallClock::now() > wallEnd) {
            ADD_FAILURE() << "Still waiting. On show: " << TextsOnShow();
            return false;
        }
        // The game's time is up but the real time is not: go slower, so that outside work can
        // catch up.
        std::this_thread::sleep_for(PATIENCE_PER_FRAME);
    }
    return true;
}

void Stage::Settle()
{
    int quiet = 0;
    StepUntil([&] {
        const bool busy = world->IsAnythingMoving() || MainThread::HasPendingWork() || Input::HasPendingEvents();
        // One busy look starts the count again; it takes four quiet ones in a row.
        quiet = busy ? 0 : quiet + 1;
        return quiet > QUIET_FRAMES;
    });
}

void Stage::Tap(const Object& object)
{
    TapAt(MiddleOf(object));
}

void Stage::TapAt(Vec2 screenPoint)
{
    Input::Press(0, screenPoint);
    Input::Release(0, screenPoint);
    Step(2);
}

void Stage::Hold(const Object& object, double seconds)
{
    const Vec2 point = MiddleOf(object);
    Input::Press(0, point);
    StepSeconds(seconds);
    Input::Release(0, point);
    Step();
}

void Stage::Drag(const Object& object, Vec2 pixels, int frames, bool fling)
{
    constexpr int RESTING_FRAMES = 15;
    const Vec2 start = MiddleOf(object);
    Input::Press(0, start);
    Step();
    for (int frame = 1; frame <= frames; ++frame) {
        // Equal parts that end exactly at the goal: 100 pixels in 4 frames pass 25, 50, 75 and
        // 100.
        Input::Move(0, start + pixels * (float(frame) / float(frames)));
        Step();
    }
    // A finger that rests before it lifts leaves no speed behind, so the content is not thrown.
    Step(fling ? 0 : RESTING_FRAMES);
    Input::Release(0, start + pixels);
    Step();
}

void Stage::Type(std::string text)
{
    Input::Type(std::move(text));
    Step();
}

bool Stage::CanTap(const Object& object) const
{
    const Object* pressed = object.IsShown() ? Pointer::PressedAt(MiddleOf(object)) : nullptr;
    // The touch may land on a part of the object, or on a button of which the object is only the
    // label. Anything else lies over it.
    return pressed && (object.IsBelow(*pressed) || pressed->IsBelow(object));
}

Text* Stage::FindText(std::string_view words) const
{
    Text* found = nullptr;
    // Of several matches the last one stays.
    for (Text* text : world->All<Text>())
        found = text->IsLive() && text->text.find(words) != std::string::npos ? text : found;
    return found;
}

bool Stage::TapText(std::string_view text, std::optional<double> seconds)
{
    SCOPED_TRACE(fmt::format("tapping the text {}", text));
    return TapWhenReachable(
        [&] {
            std::vector<Object*> objects;
            for (const Text* candidate : world->All<Text>()) {
                // The whole text must agree, unlike in FindText.
                if (candidate->text == text)
                    objects.push_back(&candidate->Host());
            }
            return objects;
        },
        seconds);
}

bool Stage::TapNamed(std::string_view name, std::optional<double> seconds)
{
    SCOPED_TRACE(fmt::format("tapping the object {}", name));
    return TapWhenReachable(
        [&] {
            std::vector<Object*> objects;
            for (const Object* root : world->Roots())
                std::ranges::copy(root->AllContaining(name), std::back_inserter(objects));
            // The search also finds names that merely contain the word, as "Background" for
            // "Back".
            std::erase_if(objects, [&](const Object* object) { return object->name != name; });
            return objects;
        },
        seconds);
}

// What is still sliding in would slip from under the finger, so it must have stood for a frame.
bool Stage::TapWhenReachable(const std::function<std::vector<Object*>()>& candidates, std::optional<double> seconds)
{
    std::optional<Vec2> point;
    const auto standsStill = [&] {
        const std::vector<Object*> objects = candidates();
        const auto found = std::ranges::find_if(objects, [&](const Object* object) { return CanTap(*object); });
        // Keeps this look's point for the next. The first look has none before it, so at least one
        // frame passes; a move from 100 to 101 counts as standing, one to 105 does not.
        const auto before =
            std::exchange(point, found == objects.end() ? std::nullopt : std::optional(MiddleOf(**found)));
        return point && before && glm::distance(*point, *before) < 2;
    };
    if (!StepUntil(standsStill, seconds))
        return false;
    // No frame has passed since the last look, so the point still holds.
    TapAt(*point);
    return true;
}

std::string Stage::TextsOnShow() const
{
    std::string texts;
    for (const Text* text : world->All<Text>())
        texts += text->text.empty() ? "" : text->text + " | ";
    return texts;
}

Object& Stage::Ui()
{
    if (!ui)
        ui = NewObject("Ui").Add<UiRoot>().Host();
    return *ui;
}

Object& Stage::SpawnXml(std::string_view xml, Object* parent)
{
    // A new number each time keeps one template from replacing another.
    const std::string path = fmt::format("Test/Template{}", ++templatesMade);
    Resources::AddFile(path + ".xml", xml);
    return Spawn(path, parent);
}

void Stage::NewWorld()
{
    // The old world is destroyed before the new one is built, so there are not two at once.
    world.emplace();
}

std::vector<std::string> Stage::TakeErrors()
{
    const std::lock_guard lock(errorsMutex);
    // Leaves the list empty, so a test that expects errors takes them here and still passes
    // TearDown.
    return std::exchange(errors, {});
}

} // namespace engine
