#include "tests/support/Game.h"

#include "engine/base/Clock.h"
#include "engine/io/Files.h"

namespace game {

constexpr int japan = 9 * 60 * 60;

BareGame::BareGame() : dataFolder(std::filesystem::temp_directory_path() / "tandem-game-XXXXXX")
{
    if (!mkdtemp(dataFolder.data()))
        Raise("Cannot make {}", dataFolder);
}

BareGame::~BareGame()
{
    std::filesystem::remove_all(dataFolder);
}

void BareGame::Start()
{
    Files::UseDataFolder(dataFolder);
    Clock::PinUnixTime(startTime);
    Clock::PinZoneOffset(japan);
    Share::Get();
}

void BareGame::Restart()
{
    NewWorld();
    Start();
}

void BareGame::Await(Task task)
{
    TaskHandle running = RunDetached(std::move(task));
    StepUntil([&] { return running.HasEnded(); });
}

} // namespace game
