/*
 * Drives the quest list page by taps, as a player would, and checks both what it shows and where
 * it leads. A test first prepares the player or a server reply, then opens the list with a filter
 * such as chapter, event, character or item, and last looks at texts, the current page, cookies
 * and saved settings. Changes to the server come before the page is opened, because the list is
 * built from what the server told the client.
 */
#include "engine/ui/TextureImage.h"
#include "game/core/state/Save.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/multiplayer/union/MainUnion.h"
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/quest/menus/MainQuestEvent.h"
#include "game/ui/framework/MainShareManager.h"
#include "tests/game/quest/QuestPages.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using enum MainQuestData::QuestTypeID;
using QuestLists = QuestPages;

TEST_F(QuestLists, AStoryQuestPaysItsDiamondsAndOpensTheNextQuest)
{
    // Read before the story, so the check at the end is about the gain of 10 and holds for any
    // starting balance.
    const int diamonds = User().freeDiamond;
    OpenList({.chapter = 1});
    TapText("1-1 はじまりの星灯");
    EXPECT_EQ(SkipStory(*this), "1_1_1");
    StepUntil([&] { return Sees("ダイヤを10個獲得しました"); });
    Press("OK");
    EXPECT_TRUE(IsOnShow("1-2 迷い風の坂道"));
    EXPECT_EQ(User().freeDiamond, diamonds + 10);
}

TEST_F(QuestLists, AChapterKeepsItsQuestThroughASwitchAndAChoice)
{
    // Looks the image up anew at each call, so two calls compare what was on show at two moments.
    const auto picture = [] { return Page().At<TextureImage>("StageImageFront").texture; };
    Complete({1, 2, 3, 4, 5});
    // Complete fills the normal records, and quest 2 then gets a copy as its hard record. The copy
    // has to come second, or there would be no finished record to take.
    server.EditPlayer([](server::Player& player) { player.progress.hardQuests[2] = player.progress.quests[2]; });
    OpenList({.typeId = EventQuest, .eventId = 9});
    OpenList({.chapter = 1});
    const auto first = picture();
    ReachRow(*this, "1-1 はじまりの星灯");
    EXPECT_NE(picture(), first);

    PressNamed("NormalButton");
    EXPECT_TRUE(IsOnShow("<color=#FC8647FF>AP-3"));
    Press("1-2 迷い風の坂道");
    EXPECT_EQ(Here(), SubPage::SupportSummonSelect);
    // The chosen mode travels to the later pages in the confirm page's cookie, so it can be
    // checked there before that page has been opened.
    EXPECT_TRUE(Main::EditCookie<MainQuestConfirm::Cookie>().isHard);
    PressNamed("Back");
    EXPECT_TRUE(IsOnShow("1-2 迷い風の坂道"));

    OpenList({.chapter = 2});
    EXPECT_TRUE(IsOnShow("<color=#FFB71BFF>AP-2"));
    Open(BLANK_PAGE);
    EXPECT_TRUE(Share::Get().save.isHardButton);
}

TEST_F(QuestLists, TheDaysTriesAndTheApMaximumStopATap)
{
    server.EditPlayer([](server::Player& player) {
        player.progress.quests[30503] = {.lastDay = server::DayOf(startTime), .triesThatDay = 3};
    });
    OpenList({.typeId = EventQuest, .eventId = 5});
    EXPECT_TRUE(IsOnShow("残り回数 <color=#FF1D1DFF>0</color>/3回"));
    PressRow("夕立の市場 上級");
    Answer("1日に挑戦できる回数を超えています");
    // The limit lies between the two values: at 7 the tap is refused, at 8 it goes through. The
    // quest thus costs 8, and a cost equal to the maximum is allowed.
    User().apMax = 7;
    PressRow("夕立の市場 中級");
    Answer("APのMAX値よりも消費APが多い");
    User().apMax = 8;
    PressRow("夕立の市場 中級");
    EXPECT_EQ(Here(), SubPage::SupportSummonSelect);
}

TEST_F(QuestLists, ALockedCharacterQuestTellsItsLevel)
{
    // With the first quest of character 1 finished, the second is next in line and shows the level
    // it is locked behind.
    Complete({20011});
    OpenList({.typeId = CharaQuest, .charaId = 1});
    EXPECT_TRUE(Sees("COMPLETE") && Page().Host().FindBelow("LockRoot", Hidden::Skipped));
    Press("第2話 左右ちがいの靴");
    EXPECT_TRUE(Sees("アレックスをLv.15以上にする"));
    PressNamed("Button2");
    EXPECT_EQ(Here(), SubPage::EnhanceSelect);
}

TEST_F(QuestLists, AnEventThatIsOverSaysSoAndLeadsBack)
{
    // Empties the section of the map reply that holds the event banners, so event 3 is not among
    // the running ones when the list asks for it.
    EditMap([](server::Value& body) { body.Items()[1] = server::List(); });
    MainQuestList::SetParamEventQuest(Hub(), 0, 3, false, true);
    Pages().SetPage(SubPage::QuestList, {}, FadeType::None, Main::HistoryType::None);
    StepUntil([&] { return Sees("イベントは開催されていません"); });
    Press("OK");
    EXPECT_EQ(Here(), SubPage::QuestEvent);
    EXPECT_EQ(Main::EditCookie<MainQuestEvent::Cookie>().typeId, MainQuestEvent::TypeID::WEEK_EVENT);
}

TEST_F(QuestLists, AUnionThatYieldsTheMaterialLeadsToItsRooms)
{
    // The material is taken from the battle's own drops instead of a fixed id, so the test follows
    // the tables. Battle 40012 must drop a material, since the search result is used at once.
    const auto drops = Utils::GetDrop(Tables().GetQuestBattleDataTable().At(40012));
    const int material = std::ranges::find(drops, KindParam::Category::Material, &QuestWaveData::Drop::kind)->masterId;
    // Union 1 is open from one hour before startTime to five hours after it. That is the six-hour
    // span from 14:00 to 20:00 expected below, with startTime at 15:00.
    const server::Value schedule = server::List(1, startTime - 3600, startTime + 5 * 3600);
    server.Fail({.path = "/room/schedulesTime", .edit = [=](server::Value& body) { body.Items() = {schedule}; }});
    OpenList({.typeId = ItemQuest, .itemId = material});
    EXPECT_TRUE(IsOnShow("開催期間 02月09日 14:00 ~ 02月09日 20:00")) << TextsOnShow();
    PressNamed("UnionRoot");
    const UnionBattle::UnionBossInfo& bosses = MainUnion::Get(Pages()).unionBossInfo;
    EXPECT_EQ(bosses.table.at(bosses.selectGroup).at(0).unionId, 1);
    EXPECT_NE(UnionBattle::GetEnemyElement(1), ElementParam::Element::NONE);
}

TEST_F(QuestLists, RowsTurnToTheirMissionsAndTheDetailsLeadToEachDrop)
{
    OpenList({.typeId = ItemQuest, .itemId = 310});
    EXPECT_FALSE(Sees("コンティニューせずに"));
    Press("表示切替");
    EXPECT_TRUE(Sees("コンティニューせずに"));
    Press("詳細");
    PressNamed("Drop0");
    EXPECT_EQ(Hub().mainShare->Get<ItemDetailWindow>()->GetState(), UIWindowBase::State::SHOW);
}

} // namespace
} // namespace game
