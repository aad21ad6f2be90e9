/*
 * Opens the notices window against a server with a known list and checks its marks, paging,
 * banners and links, and the unread count it leaves. OpenWindow makes a new window and notes its
 * answer in trace; Read taps a text and waits; Follow fires a link as the web page would. Faults
 * registered with server.Fail shape the replies, and the order in which they are registered
 * matters. The count goes in through Open and is read back from newNum, also after the window has
 * closed.
 */
#include "game/help/notices/InfoWindow.h"

#include "engine/device/Device.h"
#include "engine/input/Input.h"
#include "engine/text/TextLayout.h"
#include "engine/ui/ScreenPoints.h"
#include "engine/ui/Text.h"
#include "engine/ui/WebPanel.h"
#include "game/core/state/Param.h"
#include "game/help/notices/InfoElectionWindow.h"
#include "game/help/notices/InfoListArea.h"
#include "game/help/notices/InfoScrollBannerArea.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/lists/SnapScrollRectEx.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using namespace testing;
using namespace std::chrono_literals;
using CATEGORY = InfomationData::CATEGORY;

constexpr char EVENT_NOTICE[] = "「星拾いの夕べ」開催中です";
constexpr char GUIDE_NOTICE[] = "はじめての灯守さんへ";

class Notices : public MainScene {
protected:
    Notices() { KeepTheFirstFour(); }

    // Of the sample's notices, as more may come any day.
    void KeepTheFirstFour()
    {
        // Edits the server's own reply instead of replacing it: notices whose first field, the id,
        // is above 4 are dropped. It has to stay in force for later openings too, hence Always.
        server.Fail({.path = "/information/list", .times = server::Fault::Always, .edit = [](server::Value& list) {
                         std::erase_if(list.Items(), [](const server::Value& notice) { return notice[0].Int() > 4; });
                     }});
    }

    // newNum sets the unread count to start from, while KEEP_COUNT goes on with the count as it
    // stands, for instance from an earlier window.
    void OpenWindow(int id = InfoWindow::LIST, int newNum = InfoWindow::KEEP_COUNT)
    {
        window = Await(Hub().mainShare->CoCreate<InfoWindow>());
        window->MainMgr = Hub();
        window->Open([this](bool result) { trace += result ? "true " : "false "; }, id, true, newNum);
        Settle();
    }

    // Notices "No.0" and on, all of the shop; only these are unread.
    void Publish(int count, std::set<int> unread = {})
    {
        server::Value list = server::List();
        for (int id = 0; id < count; ++id) {
            list.Items().push_back(server::List(
                id, ToInt(CATEGORY::SHOP), fmt::format("No.{}", id), startTime, false, unread.contains(id), 0, 0, 0));
        }
        // Recover also drops the filter set in the constructor, so it is put back afterwards. The
        // fixed list is registered first and answers the next request whole, which lets ids above
        // 4 through; later requests get the filtered sample again.
        server.Recover();
        server.Fail({.path = "/information/list", .body = list});
        KeepTheFirstFour();
    }

    void Read(std::string_view title)
    {
        TapText(title);
        Settle();
    }

    void Follow(const std::string& query) { window->Host().FindBelow<WebPanel>()->onLink("tandem://jump?" + query); }
    bool IsMarked(const std::string& button) { return window->At("Categories/" + button + "/New").IsActive(); }
    InfoListArea& List() { return window->At<InfoListArea>("ListArea"); }

    engine::Ref<InfoWindow> window;
};

TEST_F(Notices, ReadingOneTakesItsMarksAndLowersTheCount)
{
    OpenWindow();
    Shot("list");
    EXPECT_TRUE(Sees("2018/2/8 12:00"));
    EXPECT_TRUE(Sees("開催日時：2月8日(木)〜2月18日(日) 23:59"));
    EXPECT_TRUE(IsMarked("Event"));
    EXPECT_FALSE(IsMarked("Shop"));

    Read(EVENT_NOTICE);
    Shot("page");
    EXPECT_TRUE(Sees("星のかけら"));
    Read("一覧へ戻る");
    EXPECT_FALSE(Sees("星のかけら"));
    // The one event was read, so its category loses the mark, while 最新 notices that are still
    // unread keep theirs on Latest.
    EXPECT_FALSE(IsMarked("Event"));
    EXPECT_TRUE(IsMarked("Latest"));

    Read("ショップ");
    Shot("empty");
    EXPECT_TRUE(Sees("お知らせはまだないみたい"));
    Tap(window->At("Close"));
    EXPECT_EQ(window->newNum, 3);
    EXPECT_EQ(trace, "true ");
}

TEST_F(Notices, TheBackKeyLeadsFromANoticeToTheListAndThenOut)
{
    OpenWindow();
    Read(EVENT_NOTICE);
    // The first press goes back to the list, so the window has not answered yet; the second closes
    // it.
    for (const char* ending : {"", "true "}) {
        Input::PressKey(Key::Back);
        Settle();
        EXPECT_EQ(trace, ending);
    }
}

TEST_F(Notices, AllCanBeMarkedReadAtOnce)
{
    OpenWindow(InfoWindow::LIST, 4);
    Read("すべて既読");
    // Icons that are hidden are skipped, so a hit would mean that some notice still shows its
    // mark.
    EXPECT_FALSE(window->Host().FindBelow("NewIcon", Hidden::Skipped));
    EXPECT_FALSE(IsMarked("Latest"));
    Tap(window->At("Close"));
    EXPECT_EQ(window->newNum, 0);
}

TEST_F(Notices, AListHoldsTenAndAPastPageTwenty)
{
    Publish(25);
    OpenWindow();
    EXPECT_FALSE(window->At("BannerArea").IsShown());
    EXPECT_THAT(List().currentList, SizeIs(10));

    Read("過去のお知らせ");
    Shot("past");
    // Already on the first page, so this tap must change nothing. Past notices start again at 0
    // and come in pages of 20, which puts 20 to 24 on the second.
    TapNamed("PrevButton");
    EXPECT_THAT(List().currentList, AllOf(SizeIs(20), Contains(0), Contains(19)));
    // The second tap finds no further page and must stay on the last one.
    for (int taps = 0; taps < 2; ++taps)
        TapNamed("NextButton");
    EXPECT_THAT(List().currentList, ElementsAre(20, 21, 22, 23, 24));
    Read("戻る");
    EXPECT_THAT(List().currentList, SizeIs(10));
}

TEST_F(Notices, OneBeyondTheFirstTenLeavesTheirMarkAlone)
{
    // No.1 is among the ten of the front list, No.20 on the second past page. Reading No.20 must
    // therefore leave the Shop mark, which still stands for No.1, and a count of 1.
    Publish(21, {1, 20});
    OpenWindow();
    Read("過去のお知らせ");
    TapNamed("NextButton");
    // The server holds no page for a notice made by Publish; without this reply, reading it would
    // lead to the message that it has ended.
    server.Fail({.path = "/information/detail", .body = server::List("<p>old</p>", 0, true)});
    Read("No.20");
    EXPECT_TRUE(IsMarked("Shop"));
    Tap(window->At("Close"));
    EXPECT_EQ(window->newNum, 1);
}

TEST_F(Notices, TheBannersTurnByThemselvesAndOpenTheirNotice)
{
    OpenWindow();
    auto& pager = window->At<SnapScrollRectEx>("SnapScroll");
    // The first turn has to fall between 4 and 5.5 stepped seconds after the opening.
    StepSeconds(4);
    EXPECT_EQ(pager.NowPage(), 0);
    StepSeconds(1.5);
    EXPECT_EQ(pager.NowPage(), 1);
    Tap(pager.Host());
    Settle();
    EXPECT_TRUE(Sees("詳細"));
    EXPECT_TRUE(Sees("暁のミリア"));
}

TEST_F(Notices, ABannersPeriodLeavesOutTheDateThatIsNotGivenAndIsClearOfTheDots)
{
    // The dates lie a day, 86400 seconds, on either side of startTime. A 0 stands for a date that
    // is not given and leaves its side of the 〜 empty.
    const int64_t start = startTime - 86400, end = startTime + 86400;
    const std::tuple<int64_t, int64_t, std::string> cases[] = {{start, end, "開催日時：2月8日(木)〜2月10日(土) 15:00"},
        {start, 0, "開催日時：2月8日(木)〜"}, {0, end, "開催日時：〜2月10日(土) 15:00"}};
    for (const auto& [from, to, period] : cases) {
        server::Value list = server::List();
        // Twelve banners make a long row of dots, the hardest case for keeping the period clear of
        // them.
        for (int id = 1; id <= 12; ++id)
            list.Items().push_back(server::List(id, ToInt(CATEGORY::EVENT), "", startTime, true, false, 1, from, to));
        server.Recover();
        server.Fail({.path = "/information/list", .body = list});
        OpenWindow();
        const Text* shown = FindText("開催日時");
        EXPECT_EQ(shown->text, period);
        const Object& firstDot = window->At("MarkerArea").ChildAt(0);
        // The two points are local to different objects and can be compared only once both are
        // screen points.
        EXPECT_GT(LocalToScreen(firstDot, {}).y, LocalToScreen(shown->Host(), {0, shown->Host().Height() / 2}).y);
    }
    Shot("many");
}

TEST_F(Notices, APagesWordsAreNeverAsPaleAsThePaper)
{
    server.Fail({.path = "/information/detail",
        .body = server::List("<p style='background: #333; color: #fff'>白</p><p style='color: red'>赤</p>", 0, true)});
    OpenWindow(1);
    // A glyph without a colour takes the text's usual one. The page's white, meant for a dark
    // background, is dropped that way, while red stays.
    EXPECT_FALSE(FindText("白")->Layout().glyphs.at(0).color);
    EXPECT_TRUE(FindText("赤")->Layout().glyphs.at(0).color);
}

TEST_F(Notices, ABannerWhosePictureCannotBeHadIsLeftOut)
{
    // The 404 replies stop after six, so another picture can still arrive and one banner remains,
    // without a dialog.
    server.Fail({.path = "/info_banner/", .times = 6, .status = 404});
    OpenWindow();
    EXPECT_FALSE(CommonDialog().IsNowOpen());
    EXPECT_THAT(window->At<InfoScrollBannerArea>("BannerArea").banners, SizeIs(1));
    TakeErrors();
}

TEST_F(Notices, OneClosedBeforeItsReplyHasNoSayInTheNext)
{
    OpenWindow();
    // The delay lets the player go back to the list and open another notice before the first reply
    // is there.
    server.Fail({.path = "/information/detail", .delay = 1s});
    TapText(EVENT_NOTICE);
    GlobalUI::Get().indicator->Show(false); // as any other reply may do
    TapText("一覧へ戻る");
    Read(GUIDE_NOTICE);
    StepUntil([&] { return Sees("さいしょの三歩"); });
    Settle();
    // The late reply must not replace the page opened since. The notice left early does not count
    // as read either: the count falls by the guide alone, to 3.
    EXPECT_FALSE(Sees("星のかけら"));
    EXPECT_FALSE(GlobalUI::Get().indicator->IsActive());
    Tap(window->At("Close"));
    EXPECT_EQ(window->newNum, 3);
}

TEST_F(Notices, OneAloneNeedsNoListAndCountsOnlyIfItWasNew)
{
    for (int opening = 0; opening < 2; ++opening) {
        // The first opening starts from 7 and reads a new notice, giving 6. The second keeps that
        // count and finds the notice read, so it stays at 6.
        OpenWindow(4, opening == 0 ? 7 : InfoWindow::KEEP_COUNT);
        EXPECT_TRUE(Sees("さいしょの三歩"));
        Read("閉じる");
        EXPECT_EQ(window->newNum, 6);
    }
    EXPECT_THAT(server.Requests("/information/list"), IsEmpty());
}

TEST_F(Notices, OneThatHasEndedLeadsBack)
{
    OpenWindow(99);
    EXPECT_TRUE(Sees("すでに終了しているため"));
    Read("OK");
    EXPECT_EQ(trace, "false ");

    Publish(1);
    // Here the ended notice is opened from the list, so OK leads back to a freshly loaded list.
    // The window stays open and trace still holds the first window's answer alone.
    OpenWindow();
    Read("No.0");
    Read("OK");
    EXPECT_TRUE(Sees(GUIDE_NOTICE));
    EXPECT_EQ(trace, "false ");
}

TEST_F(Notices, ALinkChangesThePageOnceAndClosesTheWindow)
{
    const std::pair<std::string, SubPage> links[] = {
        {"dest_id=0", SubPage::GachaHome},
        {"dest_id=1", SubPage::ShopHome},
        {"dest_id=2", SubPage::QuestHome},
        {"dest_id=6", SubPage::UnionBattleHome},
        {"dest_id=7", SubPage::QuestEvent},
        {"dest_id=3", SubPage::EventHome},
    };
    // The link to EventHome names no event and takes this one. It is last in the table because the
    // cookie it leaves is checked after the loop.
    Model().openEventId = 2;
    for (const auto& [query, page] : links) {
        OpenWindow(1);
        const Event<std::string>& onLink = window->Host().FindBelow<WebPanel>()->onLink;
        onLink("tandem://jump?" + query);
        // A second link on the same page must be ignored, or the player would end in the shop
        // instead of on the page of the first link.
        onLink("tandem://jump?dest_id=1");
        Settle();
        EXPECT_EQ(Pages().GetCurrentPageId(), page) << query;
        // The window may be gone altogether by now, so the reference is tested before its state is
        // asked for.
        EXPECT_FALSE(window && window->GetState() != UIWindowBase::State::HIDE);
    }
    EXPECT_EQ(Main::GetCookie<MainEvent>()->Id, 2);

    Open(firstPage);
    OpenWindow(1);
    Tap(FindText("イベントへ行く")->Host());
    // The link in the notice's own text leads to event 1, although openEventId is still 2.
    EXPECT_EQ(Main::GetCookie<MainEvent>()->Id, 1);
}

TEST_F(Notices, OtherLinksLeaveTheWindowOpenAndWorking)
{
    OpenWindow(1);
    for (const char* query : {"dest_id=9", "dest_id=gacha", "dest_id=4", "dest_id=5"}) {
        Follow(query);
        Settle();
    }
    // The address is decoded exactly once: %2526 becomes %26. Decoding it again would turn that
    // into & and split the query in two.
    Follow("browser=https%3A%2F%2Fexample.com%2F%3Fq%3Da%2526b");
    EXPECT_THAT(server.Requests("/achievement/notify"), SizeIs(2));
    EXPECT_THAT(Service<Device>().openedUrls, ElementsAre(_, _, "https://example.com/?q=a%26b"));
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
    EXPECT_FALSE(GlobalUI::Get().indicator->IsActive());
    EXPECT_EQ(trace, "");
}

TEST_F(Notices, TheElectionAsksForTheTicketsLeftAsItCloses)
{
    const engine::Ref<InfoElectionWindow> election = Await(Hub().mainShare->CoCreate<InfoElectionWindow>());
    election->Open([&] { trace += "closed "; }, 11);
    Settle();
    // In the other window this link leads to GachaHome; here it must leave the page as it is.
    election->Host().FindBelow<WebPanel>()->onLink("tandem://jump?dest_id=0");
    Read("閉じる");
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
    EXPECT_EQ(Model().GetStockItemInfo(55)->stockNum, 3);

    // A refused election shows a dialog instead of its page, and its callback must still run once
    // that is answered.
    server.Fail({.path = "/web_view/proxy", .subResult = ToInt(SubResult::NO_OPEN), .subResultAt = 1});
    election->Open([&] { trace += "ended "; }, 11);
    Read("OK");
    EXPECT_EQ(trace, "closed ended ");
}

} // namespace
} // namespace game
