/*
 * Exercises the frame around the pages in a running main scene: the header with rank, points and
 * amounts, the footer with badges and campaign captions, and the menu window that opens from it.
 * Values are written to the shared model or handed to the header and footer directly, and the
 * tests then read back texts, gauge fills and visibility. Several displays move over time, so most
 * checks wait with Settle or StepUntil. Some states are also kept as pictures.
 */
#include "engine/graphics/Screen.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/model/StockInfo.h"
#include "game/net/messages/account/NoticeMessages.h"
#include "game/story/screens/MainStoryHome.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MainMenuWindow.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

class MainFrame : public MainScene {
public:
    static MypageHeader& Header() { return *Hub().header; }
    static MainFooter& Footer() { return *Hub().footer; }
    // Gives null while no menu window is held, which the tests use to tell that none was opened.
    static MainMenuWindow* Menu() { return Hub().mainShare->Get<MainMenuWindow>(); }
    static UserInfo& Player() { return Model().userInfo; }
    static std::string Reads(std::string_view path) { return Header().At<Text>(path).text; }

    void Press(std::string_view name)
    {
        // Settling after each tap lets page changes and window animations end, so the next tap is
        // not lost to a touch block.
        TapNamed(name);
        Settle();
    }
};

TEST_F(MainFrame, TheRingShowsTheWayToTheNextRankAndIsFullAtTheLast)
{
    const int64_t low = Utils::GetPlayerNeedExp(10), high = Utils::GetPlayerNeedExp(11);
    // The visible part of the ring runs from a fill of 0.29 to 0.93, so halfway between two ranks
    // is (0.29 + 0.93) / 2 = 0.61. Experience beyond the next rank, as in the third case, or below
    // the present one, as in the fourth, is held at the ends. The last column is the parent for a
    // number of one, two or three digits.
    const struct {
        int rank;
        int64_t exp;
        float fill;
        const char* place;
    } cases[] = {{10, low, 0.29f, "RankTwo"}, {10, (low + high) / 2, 0.61f, "RankTwo"}, {9, high, 0.93f, "RankOne"},
        {100, 0, 0.29f, "RankThree"}, {999, Utils::GetPlayerNeedExp(999), 0.93f, "RankThree"}};
    for (const auto& [rank, exp, fill, place] : cases) {
        Header().SetRank(rank);
        Header().SetExp(exp);
        EXPECT_NEAR(Header().At<Image>("ExpGauge").Amount(), fill, 0.01) << rank;
        EXPECT_EQ(Header().At("RankNumber").Parent()->name, place);
    }
}

TEST_F(MainFrame, TheHeaderCountsDownToTheNextPointAndCreditsIt)
{
    // One point is missing and 100 seconds of waiting have passed. The 79 seconds shown make a
    // wait of about 180 seconds per point.
    Utils::SetAp(9, 10, Clock::UnixTime() - 100);
    Header().In();
    EXPECT_EQ(Reads("RecoveryApText"), "01:19");

    // Moving the start 77 seconds further back leaves about two of the 79 seconds, so the end of
    // the countdown comes within the three seconds allowed below.
    Player().apTime -= 77;
    StepUntil([] { return Reads("RecoveryApText") == "00:00"; }, 3);
    // The countdown reaches zero before the point is credited, so for a moment the old count
    // stands beside 00:00.
    EXPECT_EQ(Reads("CurrentApText"), "9");
    StepUntil([] { return Reads("CurrentApText") == "10"; }, 2);
    EXPECT_FALSE(Header().At("RecoveryApText").IsShown());
}

TEST_F(MainFrame, AmountsCountToTheirNewValuesWithinWhatFits)
{
    Player().SetGold(999'999'999);
    Player().freeDiamond = 1'234'567;
    // The capture reads the label once, before the first step, and the wait ends at the first
    // change. What stands there then must still be a number on the way, not the final one.
    StepUntil([before = Reads("Gold/Label")] { return Reads("Gold/Label") != before; }, 1);
    EXPECT_NE(Reads("Gold/Label"), "999,999,999");
    Settle();
    EXPECT_EQ(Reads("Gold/Label"), "999,999,999");
    // The label stops at six digits although the player owns 1,234,567; the gold above is shown in
    // full with nine.
    EXPECT_EQ(Reads("Diamonds/Label"), "999,999");

    Utils::SetUserExp(Utils::GetPlayerNeedExp(999));
    // The points may exceed their maximum, here 1200 of 999. Together with the last rank this
    // gives the longest texts the picture has to fit.
    Utils::SetAp(1200, 999, Clock::UnixTime());
    Header().In();
    Step();
    Shot("largest");
}

TEST_F(MainFrame, ButtonsLeadToTheirPagesUnlessTheTutorialHoldsThem)
{
    // Header and footer each have their own block, and the buttons pressed below belong to both,
    // so both must be set and later lifted.
    Header().SetTouchBlock(true);
    Footer().SetTouchBlock(true);
    for (const char* button : {"Rank", "Ap", "Diamonds", "ShopButton", "MenuButton"})
        Press(button);
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
    EXPECT_FALSE(Menu() || CommonDialog().IsNowOpen());

    Header().SetTouchBlock(false);
    Footer().SetTouchBlock(false);
    // The badge is lit first so that the check after the press proves that going to the shop puts
    // it out.
    Footer().SetEnableShopBadge(true);
    Press("ShopButton");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::ShopHome);
    EXPECT_FALSE(Footer().At("ShopBadge").IsActive());
    Press("Rank");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::UserProfile);
}

TEST_F(MainFrame, BadgesMakeWayForACampaignsCaption)
{
    ReceiveNoticeGet notice;
    notice.statusNoticeList.push_back(std::make_shared<ReceiveNoticeGet::StatusBarNotice>());
    notice.statusNoticeList[0]->type = 1;
    Footer().OnNotice(notice);
    EXPECT_TRUE(Footer().At("MypageBadge").IsShown());

    // A stock of 12,345 is far beyond what the badge can hold, and its label stops at 99.
    Model().GetStockItemInfo(20)->stockNum = 12'345;
    Footer().SetGachaBadge();
    EXPECT_EQ(Footer().At<Text>("GachaBadge/Label").text, "99");

    Footer().SetEnableNewGachaBadge(true);
    Footer().SetEnableShopBadge(true);
    // Of the three campaigns only the gacha's caption is expected: none belongs to the shop, and
    // the unknown 777 must not upset the others.
    Footer().SetEnableCampaign({1, 2, 777}); // of quests, of the gacha, unknown
    Settle();
    Shot("campaign");
    EXPECT_TRUE(Footer().At<TextureImage>("CampGachaTextImage").IsLive());
    EXPECT_FALSE(Footer().At("CampShopObj").IsShown());
    // Measured while the caption is shown, for comparison: the badge has moved down to make room
    // and must stand higher once the campaigns are gone.
    const float lowered = Footer().At("GachaBadge").anchoredPosition.y;

    Footer().SetEnableCampaign({});
    EXPECT_FALSE(Footer().At("CampGachaObj").IsShown());
    EXPECT_GT(Footer().At("GachaBadge").anchoredPosition.y, lowered);
}

TEST_F(MainFrame, TheMenuIsKeptAfterAJumpAndReleasedWhenClosed)
{
    Footer().SetCountMenuBadge(3);
    Press("MenuButton");
    Shot("menu");
    // This reference turns false when the window is destroyed, so it tells a window that was kept
    // from one that was built anew.
    const Ref<MainMenuWindow> first = Menu();
    EXPECT_TRUE(first->At("ObjFriendBadge").IsShown());

    Press("Profile");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::UserProfile);
    // The count changes while the menu is out of sight. The kept window has to take it over on
    // reopening, or it would still show the old badge.
    Footer().SetCountMenuBadge(0);
    Press("MenuButton");
    ASSERT_TRUE(first);
    EXPECT_FALSE(first->At("ObjFriendBadge").IsShown());

    // Closing by its own button is what releases the window, unlike the jump to a page above, and
    // it must leave no touch block behind.
    Press("Close");
    EXPECT_FALSE(first);
    EXPECT_FALSE(AreTouchesBlocked());
}

TEST_F(MainFrame, TheMenuOpensTheStoryAtItsTop)
{
    Press("MenuButton");
    Press("Story");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::StoryHome);
    // The cookie is what the menu leaves for the story page to tell it where to begin.
    EXPECT_TRUE(Main::GetCookie<MainStoryHome::Cookie>());
}

} // namespace
} // namespace game
