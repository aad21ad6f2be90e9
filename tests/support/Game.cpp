/*
 * Gives each test a temporary data folder, a pinned clock and a started Share; Game adds the
 * sample tables and a login on top. Start is virtual, so SetUp and Restart both run the whole
 * chain of a derived fixture.
 */
#include "tests/support/Game.h"

#include "engine/base/Clock.h"
#include "engine/io/Files.h"
#include "engine/io/MessagePack.h"
#include "game/core/state/LoginData.h"
#include "game/core/state/SaveLogin.h"
#include "game/net/messages/account/LoginMessages.h"
#include "game/sound/SoundManager.h"
#include "server/Server.h"
#include "tests/support/SampleTables.h"

namespace game {

constexpr int JAPAN = 9 * 60 * 60;

BareGame::BareGame() : dataFolder(std::filesystem::temp_directory_path() / "tandem-game-XXXXXX")
{
    // mkdtemp replaces the six X in the string itself, so dataFolder holds the real name from here
    // on.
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
    Clock::PinZoneOffset(JAPAN);
    // Comes last, so that Share starts with the folder and the clock already in place.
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

void Game::Start()
{
    // Made once per process and shared by later tests; its server lives only for this statement.
    static const Bytes loginReply = server::Server({.clock = [] { return startTime; }}).SampleBody("/main/login");
    BareGame::Start();
    LoadSampleTables();
    Share::Get().soundMgr->LoadSoundMasterData();
    const PackDocument document(loginReply);
    ReceiveMainLogin login;
    login.Read(document.Root());
    Share::Get().saveLogin.publicUserId = login.publicId;
    ASSERT_TRUE(Utils::SetLoginData(login));
}

} // namespace game
