/*
 * Plays the home page's banner carousel as a player would, against scripted server answers and
 * edited table records. A test queues the banner ids and changes the records first and then calls
 * Visit, because the carousel is built from both. Taps and drags go to the page's parts, and the
 * outcome is read from the current page, from the cookies that the next page will use, or from the
 * carousel's own list.
 */
#include "game/events/EventBanner.h"

#include "engine/base/Clock.h"
#include "engine/ui/TextureImage.h"
#include "game/core/state/Param.h"
#include "game/data/records/events/EventBannerData.h"
#include "game/gacha/page/MainGachaHome.h"
#include "game/help/notices/InfoWindow.h"
#include "game/quest/menus/MainQuestEvent.h"
#include "game/shop/MainShopHome.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/lists/SnapScrollRectEx.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "tests/game/home/HomeFixture.h"
#include "tests/support/SampleTables.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using enum SubPage;

class Carousel : public HomeFixture {
public:
    static EventBanner* Banner() { return Hub().mainShare->Get<EventBanner>(); }
    static int NowPage() { return Banner()->At<SnapScrollRectEx>("Pager").NowPage(); }

    // Returns the page that is current once the tap has settled, so a caller can compare it with
    // the record's link.
    SubPage TapBanner()
    {
        Tap(Part("BannerRoot"));
        Settle();
        return Pages().GetCurrentPageId();
    }

    // The page is captured before the first step, so any turn counts, including the one from the
    // last page back to 0.
    void StepUntilItTurns()
    {
        StepUntil([page = NowPage()] { return NowPage() != page; }, 6);
        Settle();
    }
};

TEST_F(Carousel, TurnsEveryFiveSecondsRoundAndRoundButNotUnderAFinger)
{
    Answer(Banners, "[2, 4]");
    Visit();
    StepUntilItTurns();
    EXPECT_EQ(NowPage(), 1);
    StepSeconds(4);
    EXPECT_EQ(NowPage(), 1);
    StepUntilItTurns();
    EXPECT_EQ(NowPage(), 0);

    // The finger rests for seven seconds, longer than one turn takes. Page 0 is still there four
    // seconds after the release, so the waiting time starts anew when the finger lifts.
    Drag(Part("BannerRoot"), {-60, 0}, 7 * Clock::FRAME_RATE);
    StepSeconds(4);
    EXPECT_EQ(NowPage(), 0);
    StepUntilItTurns();
    EXPECT_EQ(TapBanner(), UnionBattleHome);
    EXPECT_FALSE(Banner());
}

TEST_F(Carousel, ATapPreparesThePageThatItOpens)
{
    for (const SubPage page : {GachaHome, ShopHome}) // the real ones use their cookies up
        ReplacePage(page, R"(<BlankPage name="Blank" from="ui/Page"/>)");
    Answer(Banners, "[1]");
    // For GachaHome and EventHome a -1 follows a real id. The checks at the end still expect 102
    // and 2, so a banner without a sub id must leave the cookie as it was. Keep that order.
    const std::pair<SubPage, int> cases[] = {
        {GachaHome, 102}, {GachaHome, -1}, {ShopHome, 3}, {EventHome, 2}, {EventHome, -1}, {QuestEvent2, -1}};
    for (const auto [page, subId] : cases) {
        PutRecord(&EventBannerData::id, {.id = 1, .link = page, .sub_id = subId});
        Visit();
        EXPECT_EQ(TapBanner(), page == QuestEvent2 ? QuestEvent : page);
    }
    EXPECT_EQ(Main::EditCookie<MainGachaHome::Cookie>().id, 102);
    EXPECT_EQ(Main::EditCookie<MainShopHome::Cookie>().id, 3);
    EXPECT_EQ(Main::EditCookie<MainEvent>().eventListData.value().event_id, 2);
    EXPECT_EQ(Main::EditCookie<MainQuestEvent::Cookie>().typeId, MainQuestEvent::TypeID::WEEK_EVENT);
}

TEST_F(Carousel, TheOpenEventsBannerTellsItsTime)
{
    EventListData event = Tables().GetEventListDataTable().At(1);
    // Ten minutes on top of the three hours keep the label at three hours while the visit itself
    // takes time.
    event.end_time = startTime + 3 * 3600 + 600;
    PutRecord(&EventListData::event_id, event);
    PutRecord(&EventBannerData::id, {.id = 1, .link = EventHome, .sub_id = event.event_id});
    Answer(Banners, "[1, 2]");
    Visit();
    Shot("time left");
    EXPECT_TRUE(Sees("3時間")) << TextsOnShow();

    // One second past the end the open page shows zero minutes; it takes another visit to bring up
    // the exchange period.
    Clock::PinUnixTime(event.end_time + 1);
    StepSeconds(1.1);
    EXPECT_TRUE(Sees("0分"));
    Visit();
    EXPECT_TRUE(Sees("交換期間"));
}

TEST_F(Carousel, ANoticeThatHasEndedTakesAllItsBannersAway)
{
    for (const int id : {1, 3})
        PutRecord(&EventBannerData::id, {.id = id, .notice_id = 99});
    const auto tapEndedNotice = [&] {
        Visit();
        TapBanner();
        TapText("OK");
        Settle();
    };
    Answer(Banners, "[1, 3]");
    tapEndedNotice();
    EXPECT_TRUE(Banner()->ListBanner().empty());
    EXPECT_FALSE(Part("BannerRoot/Edge").IsShown());

    // Banner 5 stands between two that share the ended notice. It must survive their removal, and
    // closing its own window must not remove it either.
    Answer(Banners, "[1, 5, 3]");
    tapEndedNotice();
    ASSERT_EQ(Banner()->ListBanner().size(), 1u);
    TapBanner();
    EXPECT_EQ(Home().infoWindow->GetState(), UIWindowBase::State::SHOW);
    TapNamed("Close");
    Settle();
    EXPECT_EQ(Banner()->ListBanner().size(), 1u);
}

TEST_F(Carousel, WhatTheTablesLackKeepsNobodyFromTheHomePage)
{
    // Id 777 has no record, so of the two banners one remains.
    Answer(Banners, "[777, 2]");
    Answer(Bonuses, "[[777, 1]]");
    Answer(CampaignBonuses, "[777]");
    Visit();
    ASSERT_TRUE(Banner());
    EXPECT_EQ(Banner()->ListBanner().size(), 1u);
    EXPECT_TRUE(CanTap(Part("Quest")));
}

TEST_F(Carousel, NoBannersMakeNoCarousel)
{
    // An empty answer creates no EventBanner at all, whereas a carousel that loses its last banner
    // later stays with an empty list.
    Answer(Banners, "[]");
    Visit();
    EXPECT_FALSE(Banner());
    EXPECT_TRUE(CanTap(Part("Quest")));
}

} // namespace
} // namespace game
