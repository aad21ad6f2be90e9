// Every battle of the sample game, fought on auto by a party of the monsters' level.
#include "engine/base/Random.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/data/master/Common.h"
#include "game/data/records/quests/QuestListData.h"
#include "tests/support/BattleScene.h"

namespace game {
namespace {

// Left out by Quests, like the battle that is meant to be lost.
constexpr int TUTORIAL_QUEST = 9999;

class SampleBattles : public BattleScene {
protected:
    // Rows with battle_id 0 have no battle to fight. The pointers lead into the loaded table,
    // which must stay in place while a caller loops over them.
    static std::vector<const QuestListData*> Quests(QuestType type)
    {
        std::vector<const QuestListData*> quests;
        for (const QuestListData& quest : Tables().GetTable<QuestListData>()) {
            const bool isScripted = quest.quest_id == Common::LOSE_BATTLE_QUEST_ID || quest.quest_id == TUTORIAL_QUEST;
            if (quest.quest_type == type && quest.battle_id != 0 && !isScripted)
                quests.push_back(&quest);
        }
        // An empty list would let the tests that loop over it pass without a single fight.
        EXPECT_FALSE(quests.empty());
        return quests;
    }

    // From the first wave's start to the last one's end, in the battle's own time.
    double SecondsToEnd(int questId, const Sortie& sortie = {})
    {
        Share::Get().save.config.skillAuto = Share::Get().save.config.speedUp = true;
        // Seeding by the quest's id gives each battle the same course, whichever ones were fought
        // before it.
        Random::Seed(questId);
        Enter(questId, sortie);
        const double start = Clock::Time();
        // Over or not, the time is returned after 300 seconds at the latest; whether the battle
        // was won is for the caller to check by resultReq.
        StepUntil(IsOver, 300);
        return Clock::Time() - start;
    }

    // Fights each quest of the type, and a second time as hard where battle_hard_id is not 0.
    void WinAll(QuestType type)
    {
        for (const QuestListData* quest : Quests(type)) {
            for (const bool isHard : {false, true}) {
                if (isHard && quest->battle_hard_id == 0)
                    continue;
                SCOPED_TRACE(fmt::format("{}{}", quest->quest_id, isHard ? " hard" : ""));
                SecondsToEnd(quest->quest_id, {.isHard = isHard});
                EXPECT_TRUE(SaveQB().resultReq);
            }
        }
    }
};

TEST_F(SampleBattles, TheMainStoryTakesAboutAMinuteForThreeWaves)
{
    for (const QuestListData* quest : Quests(QuestType::MainNormal)) {
        SCOPED_TRACE(quest->quest_id);
        const double seconds = SecondsToEnd(quest->quest_id);
        EXPECT_TRUE(SaveQB().resultReq);
        // From 35 to 75 seconds will do. Battles with another number of waves only have to be won.
        if (Fight().waveMax == 3)
            EXPECT_NEAR(seconds, 55, 20);
    }
}

TEST_F(SampleBattles, TheBossesFallWithoutATandemToo)
{
    for (const int quest : {5, 10, 14}) {
        SCOPED_TRACE(quest);
        SecondsToEnd(quest, {.isArmed = false}); // it is the weapons that bring the Tandems
        EXPECT_TRUE(SaveQB().resultReq);
    }
}

TEST_F(SampleBattles, TheHardOnesEnd)
{
    for (const QuestListData* quest : Quests(QuestType::MainNormal)) {
        SCOPED_TRACE(quest->quest_id);
        // Unlike in WinAll, a hard battle of the main story need not be won, so resultReq is not
        // looked at.
        if (quest->battle_hard_id != 0)
            SecondsToEnd(quest->quest_id, {.isHard = true});
    }
}

TEST_F(SampleBattles, TheCharactersAreWon)
{
    WinAll(QuestType::Character);
}

TEST_F(SampleBattles, TheEventsAreWon)
{
    WinAll(QuestType::Event);
}

TEST_F(SampleBattles, TheOneToLoseIsLostAndReportedWithoutAnOffer)
{
    Share::Get().save.config.skillAuto = Share::Get().save.isClearedQuest = true;
    Enter(Common::LOSE_BATTLE_QUEST_ID, {.level = 24});
    // No tap is made here: the battle has to close by itself within 45 seconds.
    StepUntil([] { return !FindBattle(); }, 45);
    ASSERT_THAT(server.Requests("/quest/end"), testing::SizeIs(1));
    // A defeat is reported as 2, where retiring from the menu sends 1.
    EXPECT_EQ(server.Requests("/quest/end")[0].request.body[0].Int(), 2);
    // Neither flag may remain, or the next start would take the battle for one to resume or one
    // that was won.
    EXPECT_FALSE(SaveQB().resumeReq || SaveQB().resultReq);
}

} // namespace
} // namespace game
