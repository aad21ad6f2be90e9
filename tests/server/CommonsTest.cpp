// What the players of a server share.

#include "server/base/Files.h"
#include "server/rules/Call.h"
#include "tests/support/ServerDevice.h"

namespace server {
namespace {

struct Tally {
    static constexpr auto Name = "tally";
    int count = 0;
    STORED(Tally, count)
};

TEST(ServerCommons, KeepWhatARuleFinishedAcrossARestartAndDropWhatItGaveUp)
{
    const TemporaryFolder state;
    int64_t first = 0;
    {
        Server server({.state = state.path});
        first = server.CreateAccount().id;
        server.CreateAccount();
        const auto count = [first](Call& call) {
            call.commons.EditPlayer(first)->gold = ++call.commons.Edit<Tally>().count;
        };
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

TEST(ServerCommons, AreKeptByOneServerAtATime)
{
    const TemporaryFolder state;
    const Server server({.state = state.path});
    EXPECT_THROW(Server({.state = state.path}), std::runtime_error);
}

} // namespace
} // namespace server
