// What the players of a server share.

#include "server/base/Files.h"
#include "server/rules/Call.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

// The smallest possible shared state. The count is listed in STORED because the tests read it
// again after a restart.
struct Tally {
    static constexpr auto Name = "tally";
    int count = 0;
    STORED(Tally, count)
};

// Count and gold change in one act, so a second call shows whether both were kept: gold without
// the count would be paid twice, the count without gold would never be paid.
void GiveOnce(Call& call)
{
    if (int& count = call.commons.Edit<Tally>().count; count == 0)
        call.player.gold += ++count;
}

TEST(ServerCommons, KeepWhatARuleFinishedAcrossARestartAndDropWhatItGaveUp)
{
    const TemporaryFolder state;
    int64_t first = 0;
    {
        // The block ends this server before the next one opens the same folder, which two cannot
        // hold at once.
        Server server({.state = state.path});
        first = server.CreateAccount().id;
        server.CreateAccount();
        const auto count = [first](Call& call) {
            call.commons.EditPlayer(first)->gold = ++call.commons.Edit<Tally>().count;
        };
        // Makes the whole change first and refuses afterwards. The count goes 1, then 2 and back
        // to 1, then 2; had the refused act left a trace, the end would be 3.
        const auto countAndRefuse = [count](Call& call) {
            count(call);
            Require(false, "no");
        };
        server.Act(count);
        EXPECT_THROW(server.Act(countAndRefuse), Refusal);
        server.Act(count);
    }
    Server server({.state = state.path});
    server.Act([](Call& call) { EXPECT_EQ(call.commons.Edit<Tally>().count, 2); });
    EXPECT_EQ(server.GetPlayer(first).gold, 2);
}

TEST(ServerCommons, AreNotKeptWithoutThePlayerWhoShouldHaveGained)
{
    const TemporaryFolder folder;
    const std::filesystem::path state = folder.path / "state", elsewhere = folder.path / "elsewhere";
    Server server({.state = state});
    const int64_t gold = server.GetPlayer(server.CreateAccount().id).gold;
    // With a plain file where the folder was, nothing can be saved and the act has to fail as a
    // whole. If the count had stayed at 1 in memory, the second GiveOnce would pay nothing.
    std::filesystem::rename(state, elsewhere);
    WriteFile(state, "in the way");
    EXPECT_THROW(server.Act(GiveOnce), std::runtime_error);
    std::filesystem::remove(state);
    std::filesystem::rename(elsewhere, state);
    server.Act(GiveOnce);
    EXPECT_EQ(server.GetPlayer().gold, gold + 1);
}

TEST(ServerCommons, AreKeptTogetherWithThePlayerAlsoWhenTheFilesCanOnlyBeReplacedLater)
{
    for (const int earned : {0, 10}) { // at the next start, or before the next change
        const TemporaryFolder state;
        int64_t gold = 0;
        {
            Server server({.state = state.path});
            const int64_t id = server.CreateAccount().id;
            gold = server.GetPlayer().gold;
            const auto file = state.path / fmt::format("players/{}.json", id);
            std::filesystem::remove(file);
            // A directory in the place of the player's file blocks the replacement of that one
            // file while the rest of the folder stays writable, so the act succeeds and the file
            // is left for later.
            std::filesystem::create_directory(file);
            server.Act(GiveOnce);
            std::filesystem::remove(file);
            if (earned > 0)
                server.EditPlayer([earned](Player& player) { player.gold += earned; });
        }
        Server server({.state = state.path});
        server.Act(GiveOnce);
        // With 10 earned this is gold + 11: the one delayed coin, nothing from the second
        // GiveOnce, and the later gain not overwritten by the delayed file.
        EXPECT_EQ(server.GetPlayer().gold, gold + 1 + earned);
    }
}

TEST(ServerCommons, RememberAPlayerWhoseFileWasDeleted)
{
    constexpr int OwnGuild = 8;
    const TemporaryFolder state;
    std::pair<int64_t, Value> account;
    {
        const Server server({.state = state.path});
        Device device{server}, founder{server};
        for (Device* each : {&device, &founder}) {
            each->CreateAccount();
            each->Login();
        }
        founder.Ask("/guild/create", List("星見の丘", 1, 5, 8, true));
        device.Ask("/guild_member/join", List(OwnGuild));
        device.Ask("/friend/apply", List(founder.playerId));
        founder.Ask("/friend/allow", List(device.playerId));
        account = {device.playerId, device.loginKey};
        // The founder's file disappears while guild, membership and friendship still refer to that
        // player, and the restart has to cope with it.
        std::filesystem::remove(state.path / fmt::format("players/{}.json", founder.playerId));
    }
    const Server server({.state = state.path});
    Device device{server};
    std::tie(device.playerId, device.loginKey) = account;
    device.Login();
    EXPECT_EQ(device.Ask("/guild/list", List(0))[1][5], "旅に出た灯守");
    EXPECT_EQ(device.Ask("/guild/get", List(OwnGuild))[0], 0);
    EXPECT_EQ(device.Ask("/friend/list", List(0)).Size(), 4u) << "a newcomer's";
    // No value is compared; what counts is that the request is still answered.
    device.Ask("/support/list", List(0));
}

TEST(ServerCommons, AreKeptByOneServerAtATime)
{
    const TemporaryFolder state;
    // Holds the folder for as long as it lives.
    const Server server({.state = state.path});
    EXPECT_THROW(Server({.state = state.path}), std::runtime_error);
}

} // namespace
} // namespace server
