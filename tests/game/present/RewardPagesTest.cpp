/*
 * Drives the present box and the achievement page by tapping their texts, then checks the page,
 * the client's model and the test server's player. Presents are put on the server before the box
 * opens, because a page shows the list it fetched on opening; a later change on the server needs
 * the page to be left and opened again. Where a test wants a reply other than the server's own,
 * server.Fail edits or replaces it, and that has to be set up before the tap or the opening that
 * sends the request.
 */
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/net/api/Network.h"
#include "game/present/MainPresent.h"
#include "game/present/PresentLocal.h"
#include "game/present/ReceiveDrawWindowParse.h"
#include "game/present/achievement/MainAchievement.h"
#include "game/ui/widgets/ButtonEx.h"
#include "server/player/Player.h"
#include "tests/support/Books.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

using KindParam::Category;
using Present::Object::ReceiveObject;
using server::Kind;
using server::List;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int AP_ITEM = 101, EGG = 56, MIRIA = 14, ALEX = 2, UNKNOWN = 7777;

class Rewards : public MainScene {
protected:
    // Replaces what the box held. Presents are numbered from 1 in the order of the goods and their
    // sent time grows with the id, so the last of the goods is the newest.
    void OpenBoxWith(std::vector<server::Goods> goods)
    {
        server.EditPlayer([&](server::Player& player) {
            player.presents.clear();
            for (int id = 1; id <= std::ssize(goods); ++id)
                player.presents[id] = {.goods = goods[id - 1], .message = "おくりもの", .sent = startTime + id};
        });
        Open(SubPage::Present);
    }

    void TapAndSettle(std::string_view text)
    {
        TapText(text);
        Settle();
    }

    // Builds one group of received things with an entry per value. The member pointer picks the
    // field that matters for the kind, such as num for money or masterId for a stamp; the other
    // fields keep their defaults.
    template <class Entry>
    static std::shared_ptr<ReceiveObject> Group(Category kind, int Entry::* member, std::vector<int> values)
    {
        auto group = std::make_shared<ReceiveObject>(kind);
        for (const int value : values) {
            auto entry = std::make_shared<Entry>();
            (*entry).*member = value;
            group->baseObjectList.push_back(entry);
        }
        return group;
    }
};

TEST_F(Rewards, SumsStopAtWhatTheModelHoldsAndLikeThingsShareARow)
{
    // Twice 2'000'000'000 makes 4'000'000'000, past INT_MAX (2'147'483'647), so a plain int sum
    // would overflow. The model has to stop at its limits, while the rows still show the full sum.
    const SharedList<ReceiveObject> groups = {
        Group(Category::Gold, &ReceiveObject::Money::num, {2'000'000'000, 2'000'000'000}),
        Group(Category::Diamond, &ReceiveObject::Money::num, {2'000'000'000, 2'000'000'000}),
        Group(Category::Stamp, &ReceiveObject::Item::masterId, {2, 2}),
        Group(Category::AutoItem, &ReceiveObject::AutoUseItem::itemMId, {AP_ITEM, AP_ITEM})};
    Model().userInfo.ap = 995;
    for (const auto& group : groups)
        Present::Object::PresentLocal::AddObject(*group);
    EXPECT_EQ(Model().userInfo.Gold(), UserInfo::MAX_GOLD);
    EXPECT_EQ(Model().userInfo.freeDiamond, INT_MAX);

    std::vector<std::string> rows;
    for (const ReceiveDrawWindowParam& row : ReceiveDrawWindowParse(groups))
        rows.push_back(fmt::format("{} {}", row.objectName, row.objectNum));
    // The AP row comes first although its group is last, and it shows the total reached, 1000 from
    // 995, in place of an amount. The two stamps are equal, yet each keeps a row of its own.
    EXPECT_THAT(rows,
        ElementsAre("AP <color=green>1000</color>/20 0", "ゴールド 4000000000", "ダイヤ 4000000000",
            "ロコとモコの星拾い 1", "ロコとモコの星拾い 1"));
}

TEST_F(Rewards, AllPresentsButUnitsComeAtOnceAndAUnitByItself)
{
    OpenBoxWith({{Kind::Unit, MIRIA}, {Kind::Weapon, 1030, 2}, {Kind::Accessory, 11}, {Kind::Material, 310, 3},
        {Kind::Item, EGG, 2}, {Kind::Gold, 0, 500}, {Kind::Diamond, 0, 50}, {Kind::Stamp, 2},
        {Kind::AutoItem, AP_ITEM}});
    Shot("box");
    TapAndSettle("すべて受け取る");
    Shot("received");
    EXPECT_TRUE(Sees("8件のプレゼントを開封しました"));
    TapAndSettle("閉じる");
    // Only the unit is left now, and the bulk button does not take units, so it cannot be pressed.
    EXPECT_FALSE(Page().At<ButtonEx>("ButtonBulk").Interavtable());

    TapText("受け取る");
    StepUntil([&] { return Sees("ミリア 1体"); });
    TapAndSettle("OK");
    EXPECT_TRUE(Sees("受け取っていないプレゼントはありません"));
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());

    // The history lists the eight presents and the unit, 9 in all. The page is left between the
    // visits, and still the second visit makes do with the first reply, as the single request
    // shows.
    for (int visit = 0; visit < 2; ++visit) {
        TapAndSettle("履歴");
        Shot("history");
        EXPECT_EQ(Page<MainPresent>().ListItem().size(), 9u);
        Open(firstPage);
        Open(SubPage::Present);
    }
    EXPECT_EQ(server.Requests("/present/history").size(), 1u);
}

TEST_F(Rewards, AUnitThatComesWithTechnicShowsItWithinItsRow)
{
    OpenBoxWith({{Kind::Diamond, 0, 50}, {Kind::Unit, MIRIA}});
    // The unit is second among the goods and so has id 2. The page has already fetched its list,
    // so it must be opened again to learn of the new source.
    server.EditPlayer(
        [](server::Player& player) { player.presents.at(2).source = server::Present::Source::Starlight; });
    Open(firstPage);
    Open(SubPage::Present);
    Shot("technic");
    const Object* value = Page().Host().FindBelow("NumberStatus", Hidden::Skipped);
    ASSERT_TRUE(value);
    // RectIn gives the value's rectangle in the row's own coordinates, so it can be compared with
    // LocalRect wherever the row lies on the page.
    const Object& row = *FindText("ミリア")->Host().Parent();
    EXPECT_LE(value->RectIn(row).Max().y, row.LocalRect().Max().y);
    TapText("受け取る");
    StepUntil([&] { return Sees("ミリア 1体"); });
    TapText("OK");
    // TapText does not settle the page, so the test steps until the unit is in the model before it
    // reads the technic.
    StepUntil([] { return Model().FindUnitByMasterId(MIRIA) != nullptr; });
    EXPECT_EQ(Model().FindUnitByMasterId(MIRIA)->technic, 10);
}

TEST_F(Rewards, WhatTheTablesLackIsLeftOutOfTheListsAndOfWhatWasReceived)
{
    // Makes an edit that writes UNKNOWN into one field of a reply's first entry. The inner lambda
    // copies position because it runs after spoilFirst has returned.
    const auto spoilFirst = [](size_t position) {
        return [=](server::Value& body) { body.Items()[0].Items()[position] = UNKNOWN; };
    };
    server.Fail({.path = "/present/list", .edit = spoilFirst(1)});
    OpenBoxWith({{Kind::Gold, 0, 500}, {Kind::Item, EGG}});
    EXPECT_THAT(Page<MainPresent>().ListItem(), testing::SizeIs(1));

    const auto addUnknown = [](server::Value& body) {
        // Index 2 of the receive reply holds the groups of goods. A unit group carries the fields
        // of a single unit directly, while the other groups carry a list of entries.
        server::Value& groups = body.Items()[2];
        groups.Add(List(1, List(UNKNOWN, true, 0, 0, 0, 0, 0, 0, 0)));
        groups.Add(List(3, List(List(77, UNKNOWN, 0))));
        groups.Add(List(6, List(List(UNKNOWN, 1, 0))));
        groups.Add(List(10, List(List(UNKNOWN))));
    };
    server.Fail({.path = "/present/receive", .edit = addUnknown});
    TapAndSettle("すべて受け取る");
    EXPECT_TRUE(Sees("500 ゴールド")) << TextsOnShow();
    TapAndSettle("閉じる");

    server.Fail({.path = "/present/history", .edit = spoilFirst(0)});
    // With present 1 erased the history has one entry, and that one is spoiled, so the page must
    // say that there is nothing.
    server.EditPlayer([](server::Player& player) { player.presents.erase(1); });
    TapAndSettle("履歴");
    EXPECT_TRUE(Sees("受け取り済みのプレゼントはありません"));
}

TEST_F(Rewards, AReplyThatMixesUnitsWithOtherThingsLosesNothing)
{
    OpenBoxWith({{Kind::Gold, 0, 500}});
    const auto addUnit = [](server::Value& body) {
        body.Items()[2].Add(List(1, List(MIRIA, true, 0, 0, 0, 0, 0, 0, 0)));
    };
    server.Fail({.path = "/present/receive", .edit = addUnit});
    TapText("受け取る");
    // The unit's window is closed with OK, and only then comes the one for the gold with 閉じる.
    // Dropping either part would fail one of the model checks below.
    TapText("OK");
    TapAndSettle("閉じる");
    EXPECT_TRUE(Model().FindUnitByMasterId(MIRIA));
    EXPECT_EQ(Model().userInfo.Gold(), server.GetPlayer().gold);
    EXPECT_EQ(server.Requests("/present/list").size(), 2u);
}

// As when the reply is lost and the line comes back with a new login, which tells of the growth first.
TEST_F(Rewards, AGrowthThatALoginHasBookedIsNotAddedAgain)
{
    const auto unit = Model().FindUnitByMasterId(ALEX);
    OpenBoxWith({{Kind::Gold, 0, 500}, {Kind::Gold, 0, 500}});
    // The reply names the totals, limit 2 and technic 5, along with the gains 1 and 2. In the
    // first round the unit has 1 and 3 and must grow; in the second it already has 2 and 5, where
    // adding the gains again would give 3 and 7. Each round uses up one of the two presents.
    for (const int alreadyBooked : {0, 1}) {
        unit->limit = 1 + alreadyBooked;
        unit->technic = 3 + 2 * alreadyBooked;
        const auto addGrowth = [](server::Value& body) {
            body.Items()[2].Add(List(1, List(ALEX, false, 2, 1, 5, 2, 0, 0, 0)));
        };
        server.Fail({.path = "/present/receive", .edit = addGrowth});
        TapText("受け取る");
        TapAndSettle("タップして次へ");
        TapAndSettle("OK");
        EXPECT_THAT(std::pair(unit->limit, unit->technic), testing::Pair(2, 5)) << alreadyBooked;
        TapAndSettle("閉じる");
    }
}

TEST_F(Rewards, TheBoxShowsAHundredAsksAtTheGoldLimitAndTellsEveryRefusal)
{
    OpenBoxWith(std::vector<server::Goods>(130, {Kind::Gold, 0, 500}));
    // The newest come first, so the page starts at present 130 and the 30 oldest are not on it.
    EXPECT_EQ(Page<MainPresent>().ListItem().size(), 100u);
    EXPECT_EQ(Page<MainPresent>().ListItem().front().presentId, 130);

    // 999'999'499 and the present's 500 make 999'999'999, and at that sum the page already asks.
    // Cancelling must send no request.
    Model().userInfo.SetGold(999'999'499);
    TapText("受け取る");
    TapAndSettle("キャンセル");
    EXPECT_THAT(server.Requests("/present/receive"), IsEmpty());

    Model().userInfo.SetGold(7);
    // Each refusal comes with a group of goods in the same reply. Gold that is still 7 at the end
    // shows that nothing from a refused reply is added. The low amount also keeps the question
    // about the gold limit away.
    for (const auto& [result, words] :
        {std::pair(2, "期限が過ぎて"), {3, "すでに受け取って"}, {4, "上限に達して"}, {9, "失敗しました"}}) {
        server.Fail({.path = "/present/receive", .body = List(result, 1, List(List(7, List(List(500)))))});
        TapAndSettle("受け取る");
        EXPECT_TRUE(Sees(words)) << result;
        TapAndSettle("OK");
    }
    EXPECT_EQ(Model().userInfo.Gold(), 7);
}

TEST_F(Rewards, ThePagesHaveTheirTitlesWhileTheirListsAreOnTheWay)
{
    using namespace std::chrono_literals;
    const std::pair<SubPage, const char*> cases[] = {
        {SubPage::Present, "プレゼントボックス"}, {SubPage::Achievement, "アチーブメント"}};
    for (const auto& [page, title] : cases) {
        // The path "/list" fits both /present/list and /achievement/list. The delay keeps the
        // connection open long enough to look for the title before the list has arrived.
        server.Fail({.path = "/list", .delay = 200ms});
        Pages().SetPage(page);
        StepUntil([] { return Api().ConnectCount() > 0; });
        EXPECT_TRUE(Sees(title));
        // The page has to finish before the next case, or the delayed reply would still be on its
        // way when the page changes.
        StepUntil([] { return Page().state == BasePage::State::FinishInit; });
        Settle();
    }
}

TEST_F(Rewards, TheBeginnersTabComesBackWithTheListThatHasItsMissions)
{
    Open(SubPage::Achievement);
    TapAndSettle("達成履歴");
    TapNamed("Rank");
    Settle();
    ASSERT_EQ(Pages().GetCurrentPageId(), SubPage::UserProfile);
    TapNamed("Back");
    Settle();
    // The first Back returns from the profile to the history, which has no beginner missions and
    // so no tab for them. The second leads to the current list, where the tab must be back.
    EXPECT_FALSE(Sees("初心者"));
    TapNamed("Back");
    Settle();
    EXPECT_TRUE(Sees("初心者"));
}

TEST_F(Rewards, AnItemLeadsToWhereItIsUsed)
{
    OpenBoxWith({{Kind::Item, EGG, 2}});
    TapText("受け取る");
    TapAndSettle("強化へ");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::EnhanceSelect);
    // The window that told of the received item must not stay open over the page it led to.
    EXPECT_FALSE(Sees("開封しました"));
}

TEST_F(Rewards, AchievementsCountDeedsAndOpenOnTheTabThatHasSomethingToClaim)
{
    Open(SubPage::Achievement);
    Shot("daily");
    ASSERT_EQ(Main::EditCookie<MainAchievement::Cookie>().tab, MainAchievement::Tab::DAILY);
    TapAndSettle("すべて受け取る");
    EXPECT_TRUE(Sees("1件のアチーブメント報酬を開封しました"));
    TapAndSettle("閉じる");
    EXPECT_EQ(server.Requests("/achievement/list").back().request.body, List(2));

    // One win fulfils the first beginner mission. The list is fetched on opening, so the page is
    // left and opened again to see it.
    server.EditPlayer([](server::Player& player) { player.progress.deeds["wins"].ever = 1; });
    Open(firstPage);
    Open(SubPage::Achievement);
    TapAndSettle("初心者");
    Shot("beginner");
    EXPECT_TRUE(Sees("はじめての一歩") && Sees("バトルに1回勝利する"));
    const auto& rows = Page<MainAchievement>().ListItem();
    // One of the 30 rows does not count as a beginner mission. The bulk button stays disabled
    // although a row can be claimed, since beginner missions are claimed singly.
    EXPECT_EQ(rows.size(), 30u);
    EXPECT_EQ(std::ranges::count(rows, true, &MainAchievement::Row::flagBeginner), 29);
    EXPECT_FALSE(Page().At<ButtonEx>("ButtonBulk").Interavtable());
    TapText("受け取る");
    TapAndSettle("閉じる");
    // The claimed mission has left the front, and number 2 has moved up.
    EXPECT_EQ(rows.front().achievementId, 2);
    EXPECT_THAT(DifferencesInTheBooks(server), IsEmpty());

    TapAndSettle("達成履歴");
    EXPECT_TRUE(Sees("受け取り日時： 2018/02/09"));
    TapNamed("Back");
    TapAndSettle("挑戦");
    EXPECT_EQ(Pages().GetCurrentPageId(), SubPage::UnitEquipProssessionList);
}

TEST_F(Rewards, AllOfTheMainTabLeavesTheBeginnerMission)
{
    // These deeds fulfil achievements of the main tab, but "wins" also fulfils beginner mission 1.
    // The bulk claim must leave that one unrewarded and still claimable in its own tab.
    server.EditPlayer([](server::Player& player) {
        for (const char* deed : {"notified 17", "notified 35", "monster 107", "wins", "/unit/levelup"})
            player.progress.deeds[deed].ever = 99;
        player.progress.quests[10].isCleared = true;
    });
    Open(SubPage::Achievement);
    ASSERT_EQ(Main::EditCookie<MainAchievement::Cookie>().tab, MainAchievement::Tab::MAIN);
    TapAndSettle("すべて受け取る");
    TapAndSettle("閉じる");
    EXPECT_FALSE(server.GetPlayer().progress.rewardedAchievements.contains(1));
    TapAndSettle("初心者");
    EXPECT_TRUE(Page<MainAchievement>().ListItem().front().flagAchievement);
}

TEST_F(Rewards, AnAchievementAsksBeforeApIsLostAndRefusesAChallengeThatIsOver)
{
    // Entry 301 ends at startTime - 1, which is already past, so its tab shows あと0分 and the
    // challenge is refused.
    const auto reply = List(
        List(List(301, 1, startTime - 1)), List(List(4, 0, 0), List(5, 0, 0), List(999, 0, 0)), List(List(201, 1, 0)));
    server.Fail({.path = "/achievement/list", .body = reply});
    Open(SubPage::Achievement);
    // At 1000 AP a further gain would be lost, so claiming asks first. The cancelled claim must
    // not reach the server, as the last check confirms.
    Model().userInfo.ap = 1000;
    TapAndSettle("受け取る");
    EXPECT_TRUE(Sees("余剰分は消失します"));
    TapText("キャンセル");
    TapAndSettle("初心者");
    EXPECT_EQ(Page<MainAchievement>().ListItem().size(), 27u);

    TapAndSettle("期間限定");
    EXPECT_TRUE(Sees("あと0分"));
    TapAndSettle("挑戦");
    EXPECT_TRUE(Sees("挑戦できませんでした"));
    EXPECT_THAT(server.Requests("/achievement/receive"), IsEmpty());
}

} // namespace
} // namespace game
