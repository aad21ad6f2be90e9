/*
 * Wins a union battle, opens its result page and checks that gold and items are already booked
 * there, before tapping through to the union's home.
 */
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "tests/support/MainScene.h"
#include "tests/support/Reaping.h"
#include "tests/support/UnionRooms.h"

namespace game {
namespace {

using testing::HasSubstr;

class UnionResultPage : public GrownPlayer {};

TEST_F(UnionResultPage, BooksTheRewardsAndTheSpentItemsBeforeItPlays)
{
    constexpr int MASTER = 40013, BELL = 103;
    const int gold = Model().userInfo.Gold(), bells = Model().GetStockItemInfo(BELL)->stockNum;
    WinUnionBattle(server, MASTER);
    Open(SubPage::UnionResult);
    // These checks come before the first tap, so the booking can't depend on how far the player
    // watches the result.
    EXPECT_FALSE(Share::Get().saveQB.resultReq);
    EXPECT_GT(Model().userInfo.Gold(), gold);
    EXPECT_EQ(Model().userInfo.Gold(), server.GetPlayer().gold);
    EXPECT_EQ(Model().GetStockItemInfo(BELL)->stockNum, bells - 2 + 1) << "the host gets one back";

    EXPECT_THAT(TapThroughResult(*this), HasSubstr("テッペイ"));
    TapNamed("ObjOK");
    Settle();
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::UnionBattleHome);
}

} // namespace
} // namespace game
