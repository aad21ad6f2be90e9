/*
 * Checks which quests the lists of a chapter, a character, an event or a material contain, in
 * which order, and which of them are locked. The progress is made by hand with QuestProgress and
 * the quest table is rewritten where a test needs particular battles, so no page is opened.
 * Results are compared as plain lists of ids, in which a minus sign marks a locked row. The last
 * test looks at the summary of a single wave.
 */
#include "game/quest/list/QuestRows.h"

#include "game/data/records/quests/QuestBattleData.h"
#include "tests/game/quest/QuestProgress.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class QuestRowsOf : public QuestProgress {
protected:
    // Negative for a locked row.
    static std::vector<int> Listed(const std::vector<QuestRow>& rows)
    {
        return Ids(rows, [](const QuestRow& row) { return row.isLock ? -row.QuestId() : row.QuestId(); });
    }
};

TEST_F(QuestRowsOf, AChapterLeaveOutHardQuestsThatHaveNoHardBattle)
{
    // Quest 121 is won in normal mode and stays new in hard mode. It then tops the normal list and
    // is missing from the hard one, as it has no hard battle.
    for (const int id : {11, 12, 13, 14, 121})
        Set(id, CLEARED, id == 121 ? NEW : CLEARED);
    const QuestRows rows = QuestRows::OfChapter(Progress(), 3);
    EXPECT_THAT(Listed(rows.normal), ElementsAre(121, 14, 13, 12, 11));
    EXPECT_THAT(Listed(rows.hard), ElementsAre(14, 13, 12, 11));
    // A hard row must carry the hard battle's record and not that of the normal battle.
    EXPECT_EQ(rows.hard[0].battleMaster->battle_id, 100014);
}

TEST_F(QuestRowsOf, ACharacterShowTheNextQuestLockedWhenAllOthersAreCleared)
{
    // Derives the rows anew at each call, so the lines below follow one character from quest to
    // quest. The next quest is listed once the one before is cleared, so trying 20011 is not
    // enough to show 20012.
    const auto listed = [&] { return Listed(QuestRows::OfCharacter(Progress(), 1).normal); };
    EXPECT_THAT(listed(), ElementsAre(-20011));
    Set(20011, TRIED);
    EXPECT_THAT(listed(), ElementsAre(20011));
    Set(20011, CLEARED);
    EXPECT_THAT(listed(), ElementsAre(-20012, 20011));
    Set(20012, CLEARED);
    EXPECT_THAT(listed(), ElementsAre(20012, 20011));
}

// Event 13 shows all its quests, event 6 only the open ones.
TEST_F(QuestRowsOf, AnEventDependOnWhetherItShowsAll)
{
    const auto rows = [&](int eventId) {
        return QuestRows::OfEvent(Progress(), Tables().GetEventListDataTable().At(eventId));
    };
    // Takes the hard battles from all quests, so that the hard list of event 13 is empty until
    // 31301 gets one back below.
    EditQuests([](QuestListData& quest) { quest.battle_hard_id = 0; });
    Set(31301, CLEARED);
    EXPECT_THAT(Listed(rows(13).normal), ElementsAre(-31304, -31303, -31302, 31301));
    EXPECT_THAT(rows(13).hard, IsEmpty());
    EditQuests([](QuestListData& quest) { quest.battle_hard_id = quest.quest_id == 31301 ? 100002 : 0; });
    EXPECT_THAT(Listed(rows(13).hard), ElementsAre(31301));

    GiveHardMode(6);
    Set(30601, CLEARED, CLEARED);
    Set(30602, CLEARED);
    Set(30603, CLEARED);
    // All three quests are cleared in normal mode, but the hard list ends at 30602, the first one
    // not yet cleared in hard mode.
    EXPECT_THAT(Listed(rows(6).hard), ElementsAre(30602, 30601));
}

TEST_F(QuestRowsOf, AnEventsHardModeTellItsOwnProgress)
{
    for (const int id : {30901, 30902, 30903})
        Set(id, COMPLETE);
    const QuestRows rows = QuestRows::OfEvent(Progress(), Tables().GetEventListDataTable().At(9));
    EXPECT_THAT(Listed(rows.hard), ElementsAre(30901));
    // The quest is complete in normal mode, so a set flag here would mean that the row points at
    // the wrong progress.
    EXPECT_FALSE(rows.hard[0].server->clearFlag);
}

TEST_F(QuestRowsOf, AMaterialStandInGroupsWithTheLockedOnesLast)
{
    constexpr int BATTLE = 2;
    const auto drops = Utils::GetDrop(Tables().GetQuestBattleDataTable().At(BATTLE));
    const int material = std::ranges::find(drops, KindParam::Category::Material, &QuestWaveData::Drop::kind)->masterId;
    const std::set yielding{2, 3, 20011, 20012, 30301, 30302, 30601, 30602, 40010, 40011, 50001};
    // Rewrites the whole table so that just the chosen quests drop the material, and three of them
    // in hard mode too. The expected list then does not depend on the sample data.
    EditQuests([&](QuestListData& quest) {
        quest.battle_id = yielding.contains(quest.quest_id) ? BATTLE : 0;
        quest.battle_hard_id = std::set{3, 30301, 30602}.contains(quest.quest_id) ? BATTLE : 0;
    });
    for (const int id : {2, 20011, 30301, 30601})
        Set(id, CLEARED);

    const UnionBattle::UnionReceiveScheduleInfo schedules[] = {{1, 100, 200}};
    // Open quests come first, but 30302 stays beside the open quest of its event although it is
    // locked. Quest 3 stands twice at the end, for its normal and its hard battle, while 40011 and
    // 50001 get no row.
    EXPECT_THAT(Listed(QuestRows::OfMaterial(Progress(), material, schedules).normal),
        ElementsAre(30301, -30302, 40010, 30601, 20011, 2, -30602, -20012, -3, -3));
    // Without a schedule the union's quest keeps its place at index 2 and is locked instead.
    EXPECT_EQ(Listed(QuestRows::OfMaterial(Progress(), material, {}).normal).at(2), -40010);
    EXPECT_THAT(QuestRows::OfMaterial(Progress(), -1, {}).normal, IsEmpty());
}

TEST_F(QuestRowsOf, AWaveShowOneElement)
{
    using enum ElementParam::Element;
    constexpr int FIRY = 101, WET = 102;
    // Neither the first slot nor the majority decides alone: fire, water, water gives fire, and so
    // does water, fire, fire. In the last case the boss in slot 2 turns the same monsters from
    // water to fire and sets the flag.
    const std::tuple<std::array<int, 3>, int, QuestRow::WaveParam> cases[] = {{{}, -1, {NONE}},
        {{WET, WET, WET}, -1, {WATER}}, {{FIRY, WET, WET}, -1, {FIRE}}, {{WET, FIRY, FIRY}, -1, {FIRE}},
        {{WET, WET, FIRY}, -1, {WATER}}, {{WET, WET, FIRY}, 2, {FIRE, true}}};
    for (const auto& [monsters, bossSlot, summary] : cases) {
        QuestWaveData wave;
        // A boss slot of -1 equals no slot, so that wave has no boss.
        for (int slot = 0; slot < 3; ++slot)
            wave.monsters[slot] = {monsters[slot], slot == bossSlot};
        EXPECT_EQ(QuestRow::GetWaveParam(wave), summary) << testing::PrintToString(monsters);
    }
}

} // namespace
} // namespace game
