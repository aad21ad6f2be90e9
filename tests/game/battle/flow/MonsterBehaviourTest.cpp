/*
 * Checks how a monster picks its skills and how thresholds, chained skills and berserk stages run.
 * The fixture points the boss at a row of its own, which a test fills before letting time pass.
 * For skills, SkillsUsed then starts the boss, steps the battle and gathers the ids that turn up
 * in Fight().preMonsterSkillId.
 */
#include "game/battle/flow/MonsterBehaviour.h"

#include "game/data/records/battle/MonsterData.h"
#include "game/framework/kro/ParticleFade.h"
#include "tests/support/BattleScene.h"

namespace game {
namespace {

using State = BattleClass::Mode::State;
using testing::ElementsAre;

// Skills of the sample monsters that only strike.
constexpr int A = 201020, B = 201030, C = 201040, D = 201039;

// One monster of the test's own making acts, too slow for normal attacks, against a party that only stands.
class Behaviour : public BattleScene {
protected:
    void SetUp() override
    {
        BattleScene::SetUp();
        Enter(5);
        HoldActors();
        // With 100'000 HP one percent is 1000, so a threshold of 70 lies at 70'000.
        for (const BattleCharaObj* actor : Fight().charaObjList)
            actor->chara->hp = actor->chara->hpMax = 100'000;
        row = *Boss().mdata;
        row.skills = {};
        row.cool_time = 1;
        row.phase0_hp = row.phase1_hp = 0;
        // The boss reads the member itself, so what a test writes to row later needs no second
        // assignment.
        Boss().mdata = &row;
        Stats().skill.Clear();
        Stats().monster.Clear();
        Boss().behaviour->Clear();
    }

    static BattleCharaObj& Boss() { return Monster(1); }
    static Chara& Stats() { return *Boss().chara; }

    void FillSlots(int first, int last, int skillId)
    {
        std::fill(&row.skills[first], &row.skills[last] + 1, MonsterData::Skill{skillId, 6, 2});
    }

    // Returns once count ids have come, or with fewer when the seconds are up, so an empty result
    // means that none came in time.
    std::vector<int> SkillsUsed(size_t count, double seconds = 90)
    {
        std::vector<int> used;
        Boss().startFlag = true;
        for (const double end = Clock::Time() + seconds; used.size() < count && Clock::Time() < end; Step()) {
            Stats().atb.time = 0;
            // Taking the id puts 0 back, so one skill is not counted again at the next step.
            if (const int id = std::exchange(Fight().preMonsterSkillId, 0))
                used.push_back(id);
        }
        return used;
    }

    MonsterData row;
};

TEST_F(Behaviour, ASkillIsAnnouncedBeforeItComes)
{
    FillSlots(0, 2, A);
    EXPECT_THAT(SkillsUsed(1, 5.5), ElementsAre());
    EXPECT_TRUE(Boss().isSkillNotice && Sees("の構え!") && Boss().readyEffect->Host().IsActive());
    EXPECT_THAT(SkillsUsed(1, 3), ElementsAre(A));
}

TEST_F(Behaviour, EachPhaseHasItsOwnSkills)
{
    row.phase0_hp = 70;
    row.phase1_hp = 30;
    FillSlots(0, 2, A);
    FillSlots(3, 5, B);
    FillSlots(6, 9, C);
    // 70'000 is exactly 70 percent and still the first phase, one point less is the second; 29'999
    // is just under 30.
    for (const auto& [hp, skill] : {std::pair{70'000, A}, {69'999, B}, {29'999, C}}) {
        Stats().hp = hp;
        EXPECT_THAT(SkillsUsed(2), ElementsAre(skill, skill));
    }
}

TEST_F(Behaviour, BothThresholdsPlayTheirSkillsInOrderAndOnlyOnce)
{
    FillSlots(0, 2, A);
    // At 30 percent both thresholds are met at once. The B after the 0 is not expected to play,
    // since a 0 ends a list.
    row.reaches = {{{60, {B, C, 0}}, {30, {D, 0, B}}}};
    Stats().hp = 30'000;
    std::vector<int> used = SkillsUsed(7);
    EXPECT_EQ(used.back(), A);
    std::erase(used, A); // normal ones may come between
    EXPECT_THAT(used, ElementsAre(B, C, D));
}

TEST_F(Behaviour, ThresholdsPassedBeforeTheMeetingAreNotPlayed)
{
    FillSlots(0, 2, A);
    row.reaches = {{{60, {B, 0, 0}}, {30, {D, 0, 0}}}};
    // 50 percent is past the threshold of 60 but not that of 30, so B is written off and D is
    // still to come.
    Stats().hp = 50'000;
    Boss().behaviour->LabyrinthResume();
    EXPECT_THAT(SkillsUsed(1), ElementsAre(A));
    Stats().hp = 1000;
    EXPECT_THAT(SkillsUsed(1), ElementsAre(D));
}

TEST_F(Behaviour, AChainedSkillKeepsItsIdUntilTheQueueTakesIt)
{
    FillSlots(0, 2, B);
    row.cool_time = 1000;
    Stats().ability.SetType(0, static_cast<int>(SkillParam::StatusType::CHAIN_SKILL));
    Stats().ability.SetPercent(0, 1);
    Stats().skill.id = A;
    SaveQB().summon.entry = true; // holds the queue
    Boss().behaviour->MonsterChainSkill(A);
    StepSeconds(2);
    SaveQB().summon.entry = false;
    // Asking for two shows that no second one follows: the cool time of 1000 outlasts the ten
    // seconds.
    EXPECT_THAT(SkillsUsed(2, 10), ElementsAre(B));
}

TEST_F(Behaviour, BerserkStagesComeOneAHitAndWaitForABreak)
{
    row.bb_flag = true;
    row.break_time = 8;
    row.berserks = {{{50, 10, {}}, {40, 10, {}}}};
    BattleClass::Monster& monster = Stats().monster;
    // Taken whole, this leaves 50'001, one point above the stage at 50.
    Fight().Damage(Boss(), 49'999, {.summon = true});
    EXPECT_EQ(monster.berserkMode.state, State::NONE);
    // 30'001 is below both 50 and 40, yet one hit sets one flag.
    Fight().Damage(Boss(), 20'000, {.summon = true});
    EXPECT_THAT(monster.berserkFlagArray, ElementsAre(true, false, false));

    monster.breakMode.state = State::REQUEST;
    Boss().startFlag = true;
    StepUntil([&] { return monster.breakMode.state == State::OK; });
    // Still within the break of 8 seconds, so the stage waits as a request.
    StepSeconds(7.5);
    EXPECT_EQ(monster.berserkMode.state, State::REQUEST);
    StepUntil([&] { return monster.berserkMode.state == State::OK; }, 3);
    StepSeconds(3.8); // it runs down at double speed
    EXPECT_EQ(monster.berserkMode.state, State::OK);
    StepSeconds(0.4);
    EXPECT_EQ(monster.berserkMode.state, State::NONE);
}

} // namespace
} // namespace game
