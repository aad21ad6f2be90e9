/*
 * Sends achievement notifications and compares the bodies that reached /achievement/notify, in
 * order, with expected JSON. The battle counters live in the shared saveQB; a battle send reports
 * those that are not zero and its own reply clears them, so a test sets them before sending.
 */
#include "game/present/AchievementNotify.h"

#include "game/core/state/SaveQuestBattle.h"
#include "server/base/Json.h"
#include "tests/support/Online.h"

namespace game {
namespace {

class AchievementNotices : public OnlineGame {
public:
    static AchievementNotify& Notify() { return *Share::Get().achievementNotify; }
    static SaveQuestBattle& Battle() { return Share::Get().saveQB; }

    void ExpectSent(const std::string& json)
    {
        server::Value bodies = server::List();
        for (const server::Exchange& exchange : server.Requests("/achievement/notify"))
            bodies.Add(exchange.request.body);
        EXPECT_EQ(bodies, server::ParseJson(json));
    }
};

TEST_F(AchievementNotices, ReportWhatWasCountedOnce)
{
    Battle().summonCount = 2;
    Await(Notify().CoSendBattleData());
    // The first reply has cleared the counter, so this send makes no request, and [35, 2] appears
    // only once in the expected bodies.
    Await(Notify().CoSendBattleData());
    std::tie(Battle().tandemCount, Battle().summonCount, Battle().dieCount) = std::tuple(3, 1, 4);
    Share::Get().FileSaveQB();
    Await(Notify().CoSendBattleData());
    Await(Notify().CoLobiJoin());
    Await(Notify().CoTwitterFollow());
    ExpectSent("[[[35, 2]], [[17, 3], [35, 1], [63, 4]], [[4, 1]], [[5, 1]]]");

    // The counts 3, 1 and 4 were filed before the send, so zeros after the restart mean that the
    // clearing was filed too.
    Restart();
    EXPECT_EQ(Battle().tandemCount + Battle().summonCount + Battle().dieCount, 0);
}

TEST_F(AchievementNotices, TheReplyToAnotherSendClearsNoCounter)
{
    Battle().tandemCount = 3;
    const TaskHandle follow = RunDetached(Notify().CoTwitterFollow());
    const TaskHandle battle = RunDetached(Notify().CoSendBattleData());
    StepUntil([&] { return follow.HasEnded(); });
    EXPECT_EQ(Battle().tandemCount, 3);
    StepUntil([&] { return battle.HasEnded(); });
    EXPECT_EQ(Battle().tandemCount, 0);
}

} // namespace
} // namespace game
