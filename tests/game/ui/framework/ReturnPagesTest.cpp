/*
 * Checks which page follows a battle that is given up, lost or won. The three functions under test
 * take a quest id and return a page, and on the way they may write the cookie of the quest list,
 * the event cookie and the history. The fixture fills the quest and raid tables; a test then sets
 * what a battle would have left behind, calls a way out, and compares the page with the cookies.
 */
#include "game/ui/framework/ReturnPages.h"

#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/records/events/RaidData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/quest/list/MainQuestList.h"
#include "game/ui/page_inputs/MainEvent.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

using enum SubPage;
using enum MainQuestData::QuestTypeID;
using testing::ElementsAre;
using Contents = MainQuestList::Contents;

constexpr int EARLY = 1, LAST = 2, NEXT_CHAPTER = 3, CHARA = 4, EVENT = 5, UNION = 6, RAID = 7, MAZE = 8, ARENA = 9;
constexpr int MATERIAL = 710, RAID_EVENT = 2;

class ReturnPages : public MainScene {
protected:
    void Start() override
    {
        MainScene::Start();
        using enum QuestType;
        // EARLY and LAST make up the main quests of chapter 1, and NEXT_CHAPTER belongs to chapter
        // 2, so LAST is the one that ends a chapter.
        SetTable(&QuestListData::quest_id,
            {{.quest_id = EARLY, .chapter = 1}, {.quest_id = LAST, .chapter = 1},
                {.quest_id = NEXT_CHAPTER, .chapter = 2},
                {.quest_id = CHARA, .quest_type = Character, .chapter = 1, .chara_id = 30},
                {.quest_id = EVENT, .quest_type = QuestType::Event, .event_id = 4},
                {.quest_id = UNION, .quest_type = Union}, {.quest_id = RAID, .quest_type = Raid},
                {.quest_id = MAZE, .quest_type = QuestType::Labyrinth}, {.quest_id = ARENA, .quest_type = Arena}});
        SetTable(&RaidBossData::id, {{.id = 1, .event_id = RAID_EVENT}});
        // The raid quest carries no event id. Its event is reached through this boss: id 1 has the
        // row with event_id 2, which is RAID_EVENT.
        Share::Get().saveQB.raid.bossDataId = 1;
    }
};

TEST_F(ReturnPages, EveryWayOutOfABattleLeadsToWhereTheQuestWasPicked)
{
    const struct {
        int questId;
        SubPage startedFrom, page;
        std::optional<Contents> list;
    } cases[] = {
        {EARLY, Empty, QuestList, {{.typeId = MainQuest, .questId = EARLY, .chapter = 1}}},
        {CHARA, Empty, QuestList, {{.typeId = CharaQuest, .questId = CHARA, .charaId = 30}}},
        {EVENT, Empty, QuestList, {{.typeId = EventQuest, .questId = EVENT, .eventId = 4}}},
        {UNION, Empty, UnionBattleHome},
        {RAID, RaidList, RaidList},
        {RAID, QuestList, QuestList, {{.typeId = EventQuest, .questId = RAID, .eventId = RAID_EVENT}}},
        {RAID, RaidMap, MypageHome},
        {MAZE, LabyrinthMap, LabyrinthMap},
        {MAZE, LabyrinthEdit, MypageHome},
        {ARENA, Empty, MypageHome},
    };
    // Only the first takes the bare quest id. The other two are also given no material and both
    // flags false.
    const std::function<SubPage(int)> ways[] = {RestartQuestByBattle,
        [](int questId) { return GetPageFromBattle(questId, 0, false, false); },
        [](int questId) { return GetPageFromResult(Hub(), questId, 0, false, false); }};
    for (const auto& way : ways) {
        for (const auto& [questId, startedFrom, page, list] : cases) {
            SCOPED_TRACE(fmt::format("way {}, quest {}", &way - ways, questId));
            // Wiped for each case, so that the contents and the event found below come from this
            // call and not from the one before.
            Main::Cookie().Clear();
            // Where the battle was started matters for raids and the labyrinth: RAID goes back to
            // RaidList or QuestList, but a start from RaidMap ends at MypageHome.
            Model().mainToGame.raid.afterSubPage = Model().mainToGame.labyrinth.afterSubPage = startedFrom;
            EXPECT_EQ(way(questId), page);
            // A case without a list expects the contents of a fresh cookie, in which the chapter
            // is 1.
            EXPECT_EQ(MainQuestList::GetCookie().contents, list.value_or(Contents{.chapter = 1}));
            const MainEvent* event = Main::GetCookie<MainEvent>();
            // 0 stands for no event cookie. Quest EVENT leaves none either, as its event 4 goes
            // into the contents of the list.
            EXPECT_EQ(event ? event->Id : 0, questId == RAID ? RAID_EVENT : 0);
        }
    }
}

TEST_F(ReturnPages, AMaterialsListComesFirstExceptOnGivingUpASharedBattle)
{
    // RestartQuestByBattle finds the material in the save, while GetPageFromBattle gets it as an
    // argument. For UNION the first ignores it and the second goes to the material's list.
    Share::Get().save.questItemId = MATERIAL;
    EXPECT_EQ(RestartQuestByBattle(UNION), UnionBattleHome);
    EXPECT_EQ(RestartQuestByBattle(EARLY), QuestList);
    EXPECT_EQ(
        MainQuestList::GetCookie().contents, Contents({.typeId = ItemQuest, .questId = EARLY, .itemId = MATERIAL}));
    EXPECT_EQ(GetPageFromBattle(UNION, MATERIAL, false, false), QuestList);
    // The material also outranks the end of a chapter: without it, LAST leads to QuestChapter.
    EXPECT_EQ(GetPageFromBattle(LAST, MATERIAL, false, false), QuestList);
}

TEST_F(ReturnPages, TheFirstGoAtAChaptersLastQuestLeadsToTheChapters)
{
    EXPECT_EQ(GetPageFromBattle(LAST, 0, false, false), QuestChapter);
    Main::SetCookie(PageHistory{{QuestHome, QuestChapter, QuestList}});
    // Either flag alone is enough to lead back to the list. With both false the answer is
    // QuestChapter, and the stored history is cut from that page on, which leaves QuestHome.
    EXPECT_EQ(GetPageFromBattle(LAST, 0, true, false), QuestList);
    EXPECT_EQ(GetPageFromBattle(LAST, 0, false, true), QuestList);
    EXPECT_EQ(GetPageFromBattle(LAST, 0, false, false), QuestChapter);
    EXPECT_THAT(Main::GetCookie<PageHistory>()->pages, ElementsAre(QuestHome));
}

TEST_F(ReturnPages, AResultCutsTheHistoryAndScrollsBackAfterAFirstWin)
{
    for (const SubPage id : {QuestHome, QuestChapter, QuestList, QuestConfirm})
        Pages().AddHistory(id);
    MainQuestList::GetCookie().scrollPos = 300;
    // Neither the first flag nor a material lets the list scroll back. Only the plain call further
    // down resets 300 to 0.
    GetPageFromResult(Hub(), EVENT, 0, true, false);
    GetPageFromResult(Hub(), EVENT, MATERIAL, false, false);
    EXPECT_EQ(MainQuestList::GetCookie().scrollPos, 300);
    GetPageFromResult(Hub(), EVENT, 0, false, false);
    EXPECT_EQ(MainQuestList::GetCookie().scrollPos, 0);

    Model().mainToGame.raid.afterSubPage = QuestList;
    GetPageFromResult(Hub(), RAID, 0, false, false);
    // The page returned is cut from the history together with what follows it: QuestList here,
    // then QuestChapter after LAST.
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(QuestHome, QuestChapter));
    EXPECT_EQ(GetPageFromResult(Hub(), LAST, 0, false, false), QuestChapter);
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(QuestHome));
}

} // namespace
} // namespace game
