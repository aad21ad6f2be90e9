/*
 * Checks that a won battle still pays after a restart: the resumed game leads to the result page,
 * the experience rises, and a further start asks for nothing more.
 */
#include "tests/support/QuestRoad.h"

#include "server/player/Player.h"
#include "tests/support/Fighting.h"
#include "tests/support/Reaping.h"

namespace game {
namespace {

using OwedWalk = QuestRoad;

// The game is ended between the win and the request for its rewards.
TEST_F(OwedWalk, Result)
{
    RegisterGrownPlayer();
    StartAndGoHome();
    const int64_t exp = server.GetPlayer().exp;
    GoIntoBattle(3);
    ASSERT_TRUE(FightOnAuto(*this));
    // The win alone may not pay yet, or the rise checked at the end would prove nothing about the
    // resumed game.
    ASSERT_EQ(server.GetPlayer().exp, exp);

    Restart();
    AwaitTitle();
    TapStart();
    Answer("続きからはじめますか", "OK", "resume");
    AwaitPage(SubPage::QuestResult);
    Shot("rewards");
    TapThroughResult(*this);
    Shot("end");
    TapNamed("ObjOK");
    AwaitPage(SubPage::QuestList);
    EXPECT_GT(server.GetPlayer().exp, exp);
    ExpectTheBooksAgree();

    Restart();
    StartAndGoHome();
    EXPECT_THAT(server.Requests("/quest/end"), testing::SizeIs(1));
}

} // namespace
} // namespace game
