#include "tests/support/Stage.h"

#include "engine/base/MainThread.h"
#include "engine/input/Input.h"
#include "engine/scene/Resources.h"

namespace engine {
namespace {

constexpr auto PATIENCE_PER_FRAME = std::chrono::milliseconds(10);
constexpr int QUIET_FRAMES = 3;

} // namespace

Stage::Stage()
    : listener([this](const Log::Entry& entry) {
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
    world.reset();
    Log::SetPrinting(true);
}

void Stage::TearDown()
{
    world.reset();
    EXPECT_THAT(TakeErrors(), testing::IsEmpty()) << "Errors were logged";
}

void Stage::Step(int frames)
{
    for (int i = 0; i < frames; ++i) {
        MainThread::AwaitPendingWork(PATIENCE_PER_FRAME);
        world->Step();
    }
}

void Stage::StepSeconds(double seconds)
{
    Step(RoundToInt(seconds * Clock::FRAME_RATE));
}

bool Stage::StepUntil(const std::function<bool()>& condition, double seconds)
{
    for (const double end = Clock::RealTime() + seconds; !condition(); Step()) {
        if (Clock::RealTime() > end) {
            ADD_FAILURE() << "Still waiting after " << seconds << " s of game time";
            return false;
        }
    }
    return true;
}

void Stage::Settle()
{
    int quiet = 0;
    StepUntil([&] {
        const bool busy = world->IsAnythingMoving() || MainThread::HasPendingWork() || Input::HasPendingEvents();
        quiet = busy ? 0 : quiet + 1;
        return quiet > QUIET_FRAMES;
    });
}

Object& Stage::SpawnXml(std::string_view xml, Object* parent)
{
    const std::string path = fmt::format("Test/Template{}", ++templatesMade);
    Resources::AddFile(path + ".xml", xml);
    return Spawn(path, parent);
}

void Stage::NewWorld()
{
    world.emplace();
}

std::vector<std::string> Stage::TakeErrors()
{
    const std::lock_guard lock(errorsMutex);
    return std::exchange(errors, {});
}

} // namespace engine
