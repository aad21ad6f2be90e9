/*
 * Checks how quest progress becomes badges, hard mode quests, event lists and priorities, and when
 * a party meets a restriction. Many tests give quests a Standing or set the event banners and then
 * read the result through Progress(). Standings stay in force within a test, so its tables are
 * sequences whose order matters. Other tests fill a MainQuestData or a restriction of their own.
 */
#include "game/core/state/Param.h"
#include "game/quest/data/Restriction.h"
#include "game/quest/menus/MainQuestChara.h"
#include "game/quest/menus/MainQuestEvent.h"
#include "tests/game/quest/QuestProgress.h"

namespace game {
namespace {

using Badge = MainQuestData::Badge;
using enum MainQuestData::QuestTypeID;
using testing::ElementsAre;
using testing::IsEmpty;

const auto QUEST_ID = std::mem_fn(&MainQuestData::Quest::questId);

// Chapter 1 is a story and the battles 2 to 5.
TEST_F(QuestProgress, AChaptersBadgeFollowsItsOpenQuests)
{
    // Each list sets the quests from 1 on. The badge is judged by the quests that are open, not by
    // the whole chapter: with 1 cleared and 2 complete it is Complete, although 3 to 5 have not
    // been reached. A battle tried but not won takes the badge away.
    const std::pair<std::vector<Standing>, Badge> cases[] = {{{NEW}, Badge::Open}, {{CLEARED, NEW}, Badge::New},
        {{CLEARED, COMPLETE}, Badge::Complete}, {{TRIED, COMPLETE}, Badge::None},
        {{CLEARED, COMPLETE, CLEARED}, Badge::Clear}};
    for (const auto& [standings, badge] : cases) {
        for (int id = 0; const Standing standing : standings)
            Set(++id, standing);
        EXPECT_EQ(Progress().capterNormalList.at(0).badge, badge);
        EXPECT_THAT(Progress().capterHardList, IsEmpty());
    }
    // The four battles have three missions each, 12 in all, and the story has none. Battle 2 is
    // complete with 3 and battle 3 is merely cleared with 1, which makes 4.
    EXPECT_EQ(Progress().capterNormalList[0].clearMission, 4);
    EXPECT_EQ(Progress().capterNormalList[0].maxMission, 12);
}

TEST_F(QuestProgress, HardModeOpensWithTheChaptersEndAndThenBattleByBattle)
{
    for (int id = 1; id <= 5; ++id)
        Set(id, CLEARED);
    Set(6, NEW);
    // Quest 1 is a story and has no hard mode, so the first hard battle is 2.
    EXPECT_THAT(Ids(Progress().mainQuestHardList, QUEST_ID), ElementsAre(2));
    Set(2, CLEARED, COMPLETE);
    Set(3, CLEARED, CLEARED);
    EXPECT_THAT(Ids(Progress().mainQuestHardList, QUEST_ID), ElementsAre(2, 3, 4));
    EXPECT_EQ(Progress().FindHardCapter(1)->clearMission, 4);
    EXPECT_FALSE(Progress().FindHardCapter(2));
    Set(5, CLEARED, CLEARED);
    // Battle 4 has no hard standing of its own and was listed only as the one next after 3. With 5
    // won it is left out.
    EXPECT_THAT(Ids(Progress().mainQuestHardList, QUEST_ID), ElementsAre(2, 3, 5));
}

TEST_F(QuestProgress, AnEventsHardModeOpensWhenItsVisibleBattlesAreWon)
{
    GiveHardMode(9);
    banners = {{9, 60}};
    Set(30901, COMPLETE, TRIED);
    Set(30902, NEW);
    EXPECT_THAT(Progress().eventQuestHardList, IsEmpty());
    // Hiding the unwon quest 30902 removes what kept hard mode shut. Hidden quests still appear in
    // the event's list, the normal ones before the hard ones, and the maximum of 6 counts three
    // quests in both modes.
    EditQuests([](QuestListData& quest) { quest.is_hidden = quest.quest_id == 30902; });
    EXPECT_THAT(Ids(Progress().FindEvent(9)->questParamList, QUEST_ID), ElementsAre(30901, 30902, 30901, 30902));
    EXPECT_EQ(Progress().FindEvent(9)->eventQuestMaxNum, 6);
    EXPECT_TRUE(Progress().GetQuest(ItemQuest, 30901, false)->clearFlag);
    EXPECT_FALSE(Progress().GetQuest(ItemQuest, 30901, true)->clearFlag);
}

TEST_F(QuestProgress, AQuestThatTheTablesLackIsLeftOut)
{
    const auto reply = std::make_shared<ReceiveQuestMap>();
    // One known and one unknown id go into all three lists. Id 1 belongs to a chapter, yet it
    // stays in the character and event lists too, so only its presence in the tables counts.
    for (const int id : {1, 987654321}) {
        const auto entry = std::make_shared<ReceiveQuestMap::EventQuest>();
        entry->questId = id;
        reply->mainQuestList.push_back(entry);
        reply->charaQuestList.push_back(entry);
        reply->eventQuestList.push_back(entry);
    }
    MainQuestData progress;
    progress.Apply(reply);
    for (const auto* list : {&progress.mainQuestNormalList, &progress.charaQuestList, &progress.eventQuestNormalList})
        EXPECT_THAT(Ids(*list, QUEST_ID), ElementsAre(1));
}

TEST_F(QuestProgress, EventsWithoutTimeAreListedOnlyIfTheyNeverEnd)
{
    // Events 1 and 3 have no time left and drop out, while 4 and 6 stay without any because they
    // never end. Event 777 has time but is missing from the tables.
    banners = {{1, 0}, {3, 0}, {4, 0}, {6, 0}, {777, 60}, {9, 1}};
    EXPECT_THAT(
        Ids(Progress().eventList, [](const auto& event) { return event.master->event_id; }), ElementsAre(4, 6, 9));
}

TEST_F(QuestProgress, StaysGoodOnlyAmongTheQuestPages)
{
    using enum SubPage;
    // UnitEdit shows that the direction matters: coming back from it keeps the data, going on from
    // it does not.
    const std::tuple<SubPage, PageState, bool> cases[] = {{QuestChapter, PageState::NEXT_PAGE, true},
        {SupportSummonSelect, PageState::BACK_PAGE, true}, {UnitEdit, PageState::BACK_PAGE, true},
        {UnitEdit, PageState::NEXT_PAGE, false}, {QuestEvent2, PageState::NEXT_PAGE, false},
        {QuestResult, PageState::NEXT_PAGE, false}, {Empty, PageState::NEXT_PAGE, false}};
    for (const auto& [before, state, isGood] : cases) {
        MainQuestData data;
        // The flag starts as true because the test is about whether SetOkServer keeps or drops it.
        data.okServer = true;
        BasePageParam param;
        param.beforePageId = before;
        param.pageState = state;
        data.SetOkServer(param);
        EXPECT_EQ(data.okServer, isGood) << NameOf(before);
    }
}

TEST_F(QuestProgress, WeeklyEventsStandByKeyThenByIdThenLocked)
{
    // Index 5 of weeks is Friday, and the other days stay false.
    const auto weekly = [](int id, bool isOnFridays) {
        EventListData event;
        event.event_id = id;
        event.event_type = EventDataType::WEEK;
        event.weeks[5] = isOnFridays;
        return event;
    };
    SetTable(&EventListData::event_id,
        {weekly(1, false), weekly(2, false), weekly(12, true), weekly(5, true), weekly(3, false), weekly(9, true)});
    banners = {{.eventId = 1, .limitTime = 600, .openKey = true}, {.eventId = 2, .limitTime = 1800, .openKey = true},
        {12, 60}, {5, 60}};
    const auto nodes = MainQuestEvent::NodesOf(Progress(), MainQuestEvent::TypeID::WEEK_EVENT);
    // Locked events are marked by a negative id. The two opened by key lead, 2 with 1800 left
    // before 1 with 600, then 5 and 12 follow by id. Event 3 is locked; event 9 is a Friday event
    // without a banner and is missing altogether.
    EXPECT_THAT(Ids(nodes, [](const auto& node) { return node.eventData.master->event_id * (node.isLock ? -1 : 1); }),
        ElementsAre(2, 1, 5, 12, -3));
}

TEST_F(QuestProgress, AnEventsMarkNeedsEveryQuest)
{
    // Without hard battles, only the three normal quests decide the mark.
    EditQuests([](QuestListData& quest) { quest.battle_hard_id = 0; });
    const auto mark = [&](int hiddenStatus) {
        banners = {{.eventId = 9, .limitTime = 60, .hiddenStatus = hiddenStatus}};
        return MainQuestEvent::NodesOf(Progress(), MainQuestEvent::TypeID::EVENT).at(0).MissionStatus();
    };
    Set(30901, COMPLETE);
    Set(30902, COMPLETE);
    // Two quests are complete, but the third has no standing yet, so there is no mark.
    EXPECT_EQ(mark(0), Badge::None);
    for (const auto& [last, badge] :
        {std::pair{TRIED, Badge::None}, {CLEARED, Badge::Clear}, {COMPLETE, Badge::Complete}}) {
        Set(30903, last);
        EXPECT_EQ(mark(0), badge);
    }
    // Once a quest is hidden, the banner's hiddenStatus speaks for it: 0 gives no mark, 1 Clear
    // and 2 Complete, even though 30903 was completed above.
    EditQuests([](QuestListData& quest) { quest.is_hidden = quest.quest_id == 30903; });
    EXPECT_THAT((std::array{mark(0), mark(1), mark(2)}), ElementsAre(Badge::None, Badge::Clear, Badge::Complete));
}

// Character 2 has the quests 20021 and 20022.
TEST_F(QuestProgress, ACharactersPriorityTellsWhatIsLeftToDo)
{
    const auto priorities = [&] {
        return Ids(MainQuestChara::NodesOf(Progress()), std::mem_fn(&MainQuestChara::Node::NotAchievedPriority));
    };
    // The number falls as less is left to do: 5 for an open quest not yet won, then 4 and 3 while
    // only the first quest counts. Opening the second raises it to 5 again, and it ends at 1 with
    // both complete.
    const std::tuple<int, Standing, int> steps[] = {{20021, NEW, 5}, {20021, CLEARED, 4}, {20021, COMPLETE, 3},
        {20022, TRIED, 5}, {20022, CLEARED, 2}, {20022, COMPLETE, 1}};
    for (const auto& [questId, standing, priority] : steps) {
        Set(questId, standing);
        EXPECT_EQ(priorities().at(0), priority);
    }
}

// The units are fire, water, wind and earth; 2, 6 and 9 are SR; 9 is a knight.
TEST_F(QuestProgress, RestrictionsCountThePlacedUnits)
{
    using enum RestrictionType;
    constexpr int GONE = 9999;
    // Each digit of value admits one kind: the first element digit fits unit 2, the second 6 and
    // the fourth 9. With a minimum of 0, the placed units must all fit and each marked kind must
    // occur, though an empty party passes. With a minimum above 0, that many fitting units suffice
    // and others may join. GONE is passed over, neither breaking a rule nor counting towards it,
    // and the unit in the seventh slot is not looked at.
    const std::tuple<RestrictionType, std::string, int, Party::Slots, bool> cases[] = {
        {Element, "110000", 0, {2, 6}, true}, {Element, "110000", 0, {2}, false},
        {Element, "110000", 0, {2, 6, 9}, false}, {Element, "100000", 0, {}, true},
        {Element, "100000", 0, {2, GONE, 0, 0, 0, 0, 6}, true}, {Element, "010100", 2, {2, 6, 9}, true},
        {Element, "010100", 2, {2, 6, GONE}, false}, {Rarity, "00100", 0, {2, 6, 9}, true},
        {Rarity, "00100", 0, {2, 21}, false}, {Job, "000001", 1, {2, 9}, true}, {Job, "000001", 1, {2, 6}, false},
        {PurelyOnly, "", 6, {2}, true}};
    for (const auto& [type, value, least, party, isAdmitted] : cases) {
        QuestRestrictionData restriction;
        restriction.condition_type = type;
        restriction.value = value;
        restriction.match_unit_count_min = least;
        EXPECT_EQ(ContainsRestriction(restriction, party), isAdmitted) << value << testing::PrintToString(party);
    }
}

} // namespace
} // namespace game
