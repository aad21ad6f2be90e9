// The running fight: gauges, the queue, hits, ticks, the target, deaths and missions.
#include "tests/support/Fighting.h"
#include "engine/base/Random.h"
#include "engine/graphics/Material.h"
#include "game/battle/flow/BattleMeasure.h"
#include "game/battle/flow/BattleQuestMission.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/StatusTicks.h"
#include "game/battle/flow/TreasureBoxes.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/sound/SoundManager.h"
#include "tests/support/BattleScene.h"

namespace game {
namespace {

using SkillParam::StatusType;
using testing::ElementsAre;

// In the first wave of three small monsters, with everybody standing still, hard to kill and without abilities.
class Fighting : public BattleScene {
protected:
    // A round number, so that one percent is exactly 1,000, and high enough for an actor to live
    // through ordinary hits.
    static constexpr int64_t FULL = 100'000;

    // The drops give the first monster of wave 1 a box of kind 0 and one of kind 3, and the first
    // monster of wave 2 one of kind 1. Evasion, critical hits, abilities and states are taken away
    // after entering, since setting up the battle fills them in; what a test needs it gives back
    // itself.
    void SetUp() override
    {
        BattleScene::SetUp();
        Enter(5, {.summon = 0, .friendSummon = 0, .drops = "[[1,1,0,0],[1,1,3,0],[2,1,1,0]]"});
        HoldActors();
        for (const BattleCharaObj* actor : Fight().charaObjList) {
            Chara& chara = *actor->chara;
            chara.hp = chara.hpMax = FULL;
            chara.evasionPercent = chara.criticalPercent = 0;
            chara.atb.time = 0;
            chara.ability.Clear();
            chara.status.Clear();
        }
    }

    // Puts a state straight into the next free entry, past the chances and rules of a skill. The
    // long time keeps it from running out during a test. The reference lets the caller fill in
    // further fields of the entry itself.
    static BattleClass::BuffStatus& Give(const BattleCharaObj& actor, StatusType type, int skillId = 0)
    {
        BattleClass::BuffStatusArray& entries = actor.chara->status.buffStatusArray;
        BattleClass::BuffStatus& entry = entries.Get(entries.FindFree());
        entry.statusType = type;
        entry.timeArray = 1000;
        entry.skillId = skillId;
        return entry;
    }

    static int64_t Lost(const BattleCharaObj& actor) { return FULL - actor.chara->hp; }
};

TEST_F(Fighting, AFullGaugeAttacksThePlayersTargetOfThatMoment)
{
    // The gauge is full after four seconds. The target is tapped at 3.9, when most of the gauge
    // has already run with monster 0 as the target, and the attack must still go to monster 2.
    Unit(0).chara->speed = 150; // four seconds
    Unit(0).startFlag = true;
    StepSeconds(3.9);
    EXPECT_EQ(BattleUtils::TotalHp(Fight().Monsters()), 3 * FULL);
    TapAt(FigureOf(Monster(2)));
    StepSeconds(1);
    EXPECT_EQ(Lost(Monster(0)), 0);
    EXPECT_GT(Lost(Monster(2)), 0);
    EXPECT_EQ(SaveQB().unitAddDamageLog[0], Lost(Monster(2)));
}

TEST_F(Fighting, OnlyWhoFightsAtCloseQuartersRunsToTheEnemy)
{
    using enum UnitParam::Job;
    const Object& stand = *Unit(0).Host().Parent();
    const Vec3 home = stand.LocalPosition();
    Unit(0).startFlag = true;
    for (const auto [job, runs] : {std::pair(Warrior, true), {Knight, true}, {Supporter, true}, {Archer, false},
             {Mage, false}, {Healer, false}}) {
        Unit(0).job = job;
        // Starts the attack at once instead of waiting for the gauge to fill for each of the six
        // jobs.
        Unit(0).chara->atb.time = Unit(0).chara->atb.timeMax;
        bool hasRun = false;
        // The loss before the attack is captured once, when the wait begins. The position is
        // looked at in each step up to the hit, so a run is noticed even if it is brief.
        StepUntil([&, before = Lost(Monster(0))] {
            hasRun |= stand.LocalPosition() != home;
            return Lost(Monster(0)) > before;
        });
        EXPECT_EQ(hasRun, runs) << ToInt(job);
        // The next job must start from home, or the way back would count as its run.
        StepUntil([&] { return stand.LocalPosition() == home; });
    }
}

TEST_F(Fighting, WhoStrikesAtCloseQuartersDoesNotHideTheEnemy)
{
    for (int slot = 0; slot < 3; ++slot) {
        Fight().Run(Fight().CoAttack(&Unit(slot), &Monster(slot)));
        StepUntil([&] { return Lost(Monster(slot)) > 0; });
        // Compared at the moment of the hit, when the attacker is closest: its figure has to stand
        // to the left of the monster and not over it.
        EXPECT_LT(FigureOf(Unit(slot)).x, FigureOf(Monster(slot)).x) << slot;
        StepSeconds(2);
    }
}

TEST_F(Fighting, SleepAndPauseStopBothGauges)
{
    // Empties both gauges, lets three frames pass and tells which of them moved: first the attack
    // gauge, then the skill gauge. Each cause below is taken back before the next is tried, so one
    // pause cannot pass for another.
    const auto gaugesMove = [&] {
        Unit(0).chara->atb.time = Unit(0).chara->skill.gaugeTime = 0;
        Step(3);
        return std::pair{Unit(0).chara->atb.time > 0, Unit(0).chara->skill.gaugeTime > 0};
    };
    Unit(0).startFlag = true;
    EXPECT_EQ(gaugesMove(), std::pair(true, true));
    // This pause holds back attacks but lets skills charge on, unlike the menu and sleep, which
    // stop both.
    Fight().activeTimePause = true;
    EXPECT_EQ(gaugesMove(), std::pair(false, true));
    Fight().activeTimePause = false;
    Fight().manager->menuPause = true;
    EXPECT_EQ(gaugesMove(), std::pair(false, false));
    Fight().manager->menuPause = false;
    Give(Unit(0), StatusType::SLEEP, 10002);
    EXPECT_EQ(gaugesMove(), std::pair(false, false));
}

TEST_F(Fighting, ARecastOfNoTimeMeansAFullGauge)
{
    BattleClass::Skill& skill = Unit(0).chara->skill;
    Unit(0).startFlag = skill.recastShort = true;
    for (const int shortening : {0, 5}) {
        skill.gaugeTime = 0;
        // Shortens the recast by its full length and then by 5 more, leaving 0 and -5. Neither may
        // leave the gauge empty or send it backwards; one step fills it to 100.
        skill.recastPercent = static_cast<int16_t>(skill.recast + shortening);
        Step();
        EXPECT_EQ(skill.gaugeTime, 100);
    }
}

TEST_F(Fighting, AFullSkillGaugeIsAnnouncedOnceAndNotInEveryWave)
{
    // The other gauges are emptied so that the sound can come from unit 0 alone.
    for (const BattleCharaObj* unit : Fight().Units())
        unit->chara->skill.gaugeTime = 0;
    Unit(0).chara->skill.gaugeTime = 100;
    Unit(0).startFlag = true;
    const auto isAnnounced = [] { return Share::Get().soundMgr->IsPlaying("SkillAvailable"); };
    EXPECT_TRUE(StepUntil(isAnnounced, 1));
    Fell(Fight().Monsters());
    StepUntil([] { return SaveQB().wave == 2 && Fight().mainLoop; });
    // Watches one second frame by frame. The gauge is still full in the second wave, and a single
    // look could miss a short sound.
    for (int frame = 0; frame < Clock::FRAME_RATE; ++frame, Step())
        EXPECT_FALSE(isAnnounced());
}

TEST_F(Fighting, TimeLeapsToTheSoonestActorPassingOverOneThatIsDue)
{
    // Gives the first three units the time left that is passed in and everybody else 9 seconds,
    // then returns what unit 2 still has to wait after the leap.
    const auto leftAfterLeap = [](std::array<float, 3> left) {
        for (const BattleCharaObj* actor : Fight().charaObjList)
            actor->chara->atb = {.timeMax = actor->IsUnit() && actor->selfIndex < 3 ? left[actor->selfIndex] : 9};
        Fight().TimeLeap(1.4f);
        return Unit(2).chara->atb.timeMax - Unit(2).chara->atb.time;
    };
    // Unit 0 is due already and is passed over. The next is 2.5 seconds away, so unit 2 is left
    // with 4 - 2.5 = 1.5.
    EXPECT_EQ(leftAfterLeap({0, 2.5f, 4}), 1.5f);
    // The soonest actor is 1 second away, less than the 1.4 passed in, so time does not leap and
    // unit 2 keeps its 4 seconds.
    EXPECT_EQ(leftAfterLeap({1, 3, 4}), 4);
}

TEST_F(Fighting, HateWeighsTheMonstersChoice)
{
    EXPECT_GT(Unit(0).chara->hateArray[0], Unit(3).chara->hateArray[0]) << "the front row draws them";
    for (const BattleCharaObj* unit : Fight().Units())
        unit->chara->hateArray = {unit->selfIndex == 4 ? 5 : -3, 0, 0};
    Unit(0).chara->hp = 0;
    // Hate below 1 counts as 1, and each point is worth 1,000 draws. With unit 0 dead, units 1 to
    // 3 share 0 to 2999, unit 4 with its hate of 5 has 3000 to 7999, and unit 5 begins at 8000.
    // The draws test these borders.
    for (const auto& [draw, slot] : {std::pair{0, 1}, {2999, 3}, {3000, 4}, {7999, 4}, {8000, 5}}) {
        Random::Script({double(draw)});
        EXPECT_EQ(Fight().UnitTargetIdx(0), slot);
    }
    Fell(Fight().Units());
    EXPECT_EQ(Fight().UnitTargetIdx(0), -1);
}

TEST_F(Fighting, AWideAttackStrikesEveryLivingMonsterAndABannedOneNone)
{
    Unit(0).chara->ability.SetType(0, static_cast<int>(StatusType::NORMAL_WIDE_ATTACK));
    Unit(0).chara->ability.SetPercent(0, 100);
    Give(Unit(1), StatusType::NORMAL_ATTACK_BAN);
    // The banned unit goes first, while the monsters are still unhurt, so a loss of 0 shows that
    // it struck nobody.
    Await(Fight().CoAttack(Unit(1), Monster(0)));
    EXPECT_EQ(Lost(Monster(0)), 0);
    Await(Fight().CoAttack(Unit(0), Monster(0)));
    for (const BattleCharaObj* monster : Fight().Monsters())
        EXPECT_GT(Lost(*monster), 0);
}

TEST_F(Fighting, HitsDisturbAChargeNoMoreThanItsSkillSays)
{
    BattleClass::Skill& skill = Unit(0).chara->skill;
    skill.isChargeSkill = true;
    skill.chargeSkillCountMax = 2;
    // The third hit leaves the count at its maximum of 2.
    for (const int disturbances : {1, 2, 2}) {
        Fight().Damage(Unit(0), 1, {.attacker = Monster(0)});
        EXPECT_EQ(skill.chargeSkillCount, disturbances);
    }
}

TEST_F(Fighting, OnlyASummonCannotBeEvaded)
{
    Monster(0).chara->evasionPercent = 100;
    // The amounts differ in size so that the sum tells which hits came through: a loss of exactly
    // 3,000 means that poison and the attack were evaded and that a negative amount did not heal.
    Fight().Damage(Monster(0), 10, {.poison = true});
    Fight().Damage(Monster(0), 200, {.attacker = Unit(0)});
    Fight().Damage(Monster(0), 3000, {.summon = true});
    Fight().Damage(Monster(0), -50, {.summon = true});
    EXPECT_EQ(Lost(Monster(0)), 3000);
}

TEST_F(Fighting, ATreatyEnduresOnceAndNothingRaisesTheDead)
{
    BattleClass::BuffStatus& treaty = Give(Unit(0), StatusType::HP1);
    treaty.isSummonTreaty = treaty.isAbility = true;
    treaty.statusIndex = 100;
    // Damage returns whether the actor died. The treaty holds the unit at 1 health against the
    // largest hit, and is then spent, so a hit of 1 kills.
    EXPECT_FALSE(Fight().Damage(Unit(0), INT_MAX));
    EXPECT_EQ(Unit(0).chara->hp, 1);
    EXPECT_TRUE(Fight().Damage(Unit(0), 1));

    // Armed again for a unit that is already dead: neither the treaty nor healing may bring it
    // back.
    treaty.statusIndex = 100;
    Fight().Damage(Unit(0), 5);
    Fight().Heal(Unit(0), 5);
    EXPECT_EQ(Unit(0).chara->hp, 0);
}

TEST_F(Fighting, PoisonTicksAfterItsFirstNineSecondsAndThenEveryTen)
{
    const SkillData* poison = Tables().GetTable<SkillData>().FindFirst(
        [](const SkillData& skill) { return skill.GetStatusType(0) == StatusType::POISON; });
    // A share of the full health, plus one. A row of 5 percent, for example, would give 100,000 *
    // 5 / 100 + 1 = 5,001.
    const int64_t tick = FULL * poison->GetPercent(0) / 100 + 1; // a poisoner adds at least 1
    Give(Unit(5), StatusType::POISON, poison->id).charaIndex = MONSTER_ORIGIN_BASE;
    // The clock starts at nine seconds. Added up, the waits below end at 8.9, 9.1, 18.8 and 19.2,
    // just before and just after the ticks at 9 and 19.
    Unit(5).chara->status.poisonTime = 9;
    // The pause keeps unit 5 from attacking while its poison runs on.
    Unit(5).startFlag = Fight().activeTimePause = true;
    for (const auto& [seconds, ticks] : {std::pair{8.9, 0}, {0.2, 1}, {9.7, 1}, {0.4, 2}}) {
        StepSeconds(seconds);
        EXPECT_EQ(Lost(Unit(5)), ticks * tick);
    }
    EXPECT_TRUE(
        std::ranges::any_of(Unit(5).materialList, [](auto& tinted) { return tinted->color.r < tinted->color.g; }));
}

TEST_F(Fighting, StacksMultiplyAndFiveCursesKill)
{
    BattleClass::CharaStatus& status = Monster(0).chara->status;
    Give(Monster(0), StatusType::BURN);
    Give(Monster(0), StatusType::CURSE);
    status.burnStackCnt = 3;
    status.burnDamage = 4;
    status.curseStackCnt = 4;
    EXPECT_FALSE(StatusTicks::CheckDamage(Monster(0)));
    // Three burns of 4 percent each take 12 percent, so 12,000 are lost. Four curses do nothing
    // yet; the fifth kills whatever health is left.
    EXPECT_EQ(Lost(Monster(0)), FULL * 12 / 100);
    status.curseStackCnt = 5;
    EXPECT_TRUE(StatusTicks::CheckDamage(Monster(0)));
}

TEST_F(Fighting, ATickThatKillsTheLastUnitLosesTheBattle)
{
    // Leaves unit 0 as the last one standing, so the poison itself has to bring about the defeat.
    Fell(Fight().Units().subspan(1));
    EXPECT_TRUE(Fight().Damage(Unit(0), INT_MAX, {.poison = true}));
    StepUntil(IsOver);
    EXPECT_FALSE(SaveQB().resultReq);
    EXPECT_TRUE(SaveQB().mission.isDie);
}

TEST_F(Fighting, AContinueEndsTheDamageThatTheFallenStillHadToTake)
{
    BattleClass::CharaStatus& status = Unit(0).chara->status;
    // 50 damage every half second, a hundred times over. Had it outlived the continue, the two
    // seconds at the end would have taken some of the health again.
    status.continueAttackDamage[0] = 50;
    status.continueAttackDamageCount[0] = 100;
    status.continueAttackDamageTime[0] = status.continueAttackDamageTimeInterval[0] = 0.5f;
    Give(Unit(0), StatusType::CONTINUE_ATTACK_DAMAGE);
    Fell(Fight().Units());
    StepUntil(IsOver);
    Fight().OnExit(1);
    AwaitFight();
    EXPECT_EQ(status.buffStatusArray.StatusCheckAll(StatusType::CONTINUE_ATTACK_DAMAGE), -1) << "its icon";
    // With the attack gauge stopped, damage left over from before would be what shows up in the
    // health of unit 0.
    Unit(0).startFlag = Fight().activeTimePause = true;
    StepSeconds(2);
    EXPECT_EQ(Unit(0).chara->hp, Unit(0).chara->hpMax);
}

TEST_F(Fighting, WhenBothSidesFallTheWaveIsWon)
{
    // The units fall first, and the wave is still won, so the order of the two does not decide.
    Fell(Fight().Units());
    Fell(Fight().Monsters());
    StepUntil([] { return SaveQB().wave == 2 && BattleUtils::CountAlive(Fight().Monsters()) == 3; });
}

TEST_F(Fighting, BoxesWaitForTheLastMonsterAndTheTargetMovesOn)
{
    Fight().Damage(Monster(0), INT_MAX);
    StepSeconds(8);
    EXPECT_EQ(Fight().target->index, 1);
    // Monster 0 carried both boxes of this wave. They lie waiting, and none is counted while
    // another monster lives.
    EXPECT_EQ(Fight().DropWait(true), 2);
    EXPECT_EQ(SaveQB().treasure0Count, 0);
    Fell(Fight().Monsters());
    StepUntil([] { return SaveQB().wave == 2; });
    // The boxes of kinds 0 and 3 went to the first and the third counter. The one of kind 1
    // belongs to the second wave and is not counted yet.
    EXPECT_THAT(
        (std::array{SaveQB().treasure0Count, SaveQB().treasure1Count, SaveQB().treasure2Count}), ElementsAre(1, 0, 1));
    EXPECT_EQ(SaveQB().knockDownCount, 3);
}

TEST_F(Fighting, EffectsComeBackWhenABossesLastShotIsCutShort)
{
    constexpr int ONLY_A_BOSS = 121;
    Enter(ONLY_A_BOSS);
    HoldActors();
    Fell(Fight().Monsters());
    const Object& players = Fight().Effects().At("Players");
    ASSERT_TRUE(StepUntil([&] { return !players.IsShown(); }));
    // Cuts the shot short while the effects are hidden. They have to come back even when the task
    // never reaches its end.
    Fight().Boss().StopTasks();
    EXPECT_TRUE(players.IsShown());
}

TEST_F(Fighting, ACoopBossCarriesAtMostTwentyTwoBoxes)
{
    // Two entries of INT_MAX would overflow when added up, and -4 must not take boxes away. The
    // result is simply the full capacity.
    Monster(1).tresure->TresureBoxUnion({.wood = {INT_MAX, 0, INT_MAX}, .gold = {-4, 1, 1}});
    Await(Monster(1).tresure->CoDrops(false, true));
    EXPECT_EQ(Monster(1).tresure->FallingCount(), TreasureBoxes::CAPACITY);
}

TEST_F(Fighting, ACalledMonsterWaitsForTheDeathInItsSlot)
{
    const int kind = Monster(2).chara->masterId;
    // The slot, given as 3 and counted from 1, is still taken by a living monster, so this call
    // ends without effect.
    Await(Fight().CoLoadMonster2(kind, 3, 50)); // no room
    Fight().Damage(Monster(2), INT_MAX);
    Step(5);
    // Run and not Await: the call has to wait until the death in its slot is over, and the test
    // has to let time pass for that.
    Fight().Run(Fight().CoLoadMonster2(kind, 3, 50));
    StepUntil([] { return Monster(2).IsAlive(); });
    EXPECT_EQ(Monster(2).chara->hp, Monster(2).chara->hpMax / 2);
    StepSeconds(4);
    EXPECT_TRUE(Monster(2).IsEnd() && Monster(2).model->IsShown());
    // The actors from the start are held, so the damage comes from the newcomer, which shows that
    // it takes part in the fight.
    EXPECT_LT(BattleUtils::TotalHp(Fight().Units()), 6 * FULL);
}

TEST_F(Fighting, ACalledMonsterOfAnotherKindTakesAnEmptySlotUnlessTheWaveIsWon)
{
    for (const bool isWon : {false, true}) {
        Monster(2).Clear();
        Monster(2).chara->Clear();
        Await(Fight().CoLoadMonster2(104, 3, 100));
        // In the second round the rest of the wave falls while the called monster is on its way.
        // It must not appear, or the won wave would have an enemy again.
        if (isWon)
            Fell(Fight().Monsters());
        StepUntil([] { return !Monster(2).isCalled; });
        EXPECT_EQ(Monster(2).IsAlive(), !isWon);
    }
}

TEST_F(Fighting, OfABossWithPartsOnlyTheAllowedOneCanBeChosen)
{
    // A copy, so the shared table stays unchanged. The monster points to it, so it must live as
    // long as the test uses that monster.
    MonsterData row = *Monster(1).mdata;
    row.parts_target_flag = 102;
    Monster(1).mdata = &row;
    BattleTarget& target = *Fight().target;
    for (const char* name : {"PartsObject_1", "PartsObject_2"})
        target.partsObjList.push_back(NewObject(name, Monster(1).model));
    target.MonsterPartsTargetInit(Monster(1));
    // The index is the part's number less one. Part 1 is refused and leaves the choice as it was,
    // none at first and part 2 later on; -1 takes the choice back.
    for (const auto& [number, index] : {std::pair{1, -1}, {2, 1}, {1, 1}, {-1, -1}}) {
        target.ChangePartsTarget(number);
        EXPECT_EQ(target.partsIndex, index);
    }
}

TEST_F(Fighting, Missions)
{
    // Replaces the mission table by a single row and makes it the first mission of the battle, so
    // each call judges one id against the same state of the fight.
    const auto holds = [](int id, int character = 0) {
        QuestMissionData row;
        row.id = id;
        row.chara_id = character;
        SetTable(&QuestMissionData::id, {row});
        SaveQB().mission.missionId[0] = id;
        return BattleQuestMission::SuccessCheck(0, Fight().Units());
    };
    Unit(5).chara->masterId = 0; // the healer
    for (BattleCharaObj* unit : Fight().Units())
        unit->element = ElementParam::Element::FIRE;
    // Someone has died and a skill has ended the battle, so missions that depend on this come out
    // one way or the other in the list below.
    SaveQB().mission.isDie = SaveQB().mission.isSkillEnd = true;

    std::vector<int> achieved;
    // Tries the ids one after another, 0 included, so one that is wrongly achieved is noticed as
    // well as one that is missing.
    for (int id = 0; id <= 34; ++id) {
        if (holds(id))
            achieved.push_back(id);
    }
    EXPECT_THAT(achieved, ElementsAre(1, 3, 4, 6, 7, 8, 9, 11, 13, 25, 26));
    EXPECT_TRUE(holds(1003, 3));
    EXPECT_FALSE(holds(1005, 5));
    // Mission 2 failed above. Having been cleared once before, it now counts as achieved whatever
    // the fight looks like.
    SaveQB().mission.isMissionClearOnce[0] = true;
    EXPECT_TRUE(holds(2));
}

using Measure = Stage;

TEST_F(Measure, AlwaysReachesTheOrigin)
{
    BattleMeasure& measure = NewObject("Measure").Add<BattleMeasure>();
    // A box 2 high around height 1 spans 0 to 2, so it touches the origin already and keeps its
    // size.
    EXPECT_EQ(measure.Size(Vec3{2}, {0, 1, 0}, FromDegrees({})), Vec3(2));
    // A box 1 high around height 5 has its top at 5.5. It is stretched down to the origin, which
    // makes it 5.5 high, while width and depth stay at 1.
    EXPECT_EQ(measure.Size(Vec3{1}, {0, 5, 0}, FromDegrees({})), Vec3(1, 5.5f, 1));
    EXPECT_EQ(measure.PositionY().y, 5.5f);
}

} // namespace
} // namespace game
