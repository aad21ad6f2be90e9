// Battles between random parties and monsters, whose skills and abilities are drawn from all there are, with a player
// who presses everything. TANDEM_BATTLES in the environment says how many, TANDEM_SEED where the seeds begin.
//
// The printed course stays the same as long as no result changes: compare it before and after moving code about.
#include "tests/support/BattleScene.h"

#include "engine/base/MainThread.h"
#include "engine/base/Random.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/QuestWaveData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/ui/scenes/SceneManagerVeyra.h"
#include "server/player/Player.h"
#include "tests/support/Environment.h"
#include "tests/support/Fighting.h"

#include <cmath>
#include <random>

namespace game {
namespace {

using namespace BattleUtils;
using enum StatusType;

constexpr int TWO_WAVES = 3;
constexpr int SHORT_ID_SKILL = 111; // an ability has only 16 bits for the id of its counter
// Both count turns of Play's loop, not real time. After 40 seconds' worth of frames the fighters
// are worn down once a second, and a battle that reaches 600 seconds' worth fails.
constexpr int FRAMES_TO_FRENZY = 40 * Clock::FRAME_RATE, FRAME_LIMIT = 600 * Clock::FRAME_RATE;

// A seed decides the whole battle: the tables, the party, the settings and the presses come from
// the dice, and the game's own Random is seeded with the same number. Play runs the stages in
// turn, from StartGame and BeginBattle through the frames to ExpectSilence. An added, dropped or
// moved draw shifts all later ones, and with them the course of each seed.
class RandomBattles : public BattleScene {
protected:
    // Answers everybody's hit points, each time that they change.
    std::string Play(int seed, bool isInterrupted = false)
    {
        StartGame(seed);
        BeginBattle();

        std::string course, last;
        // Continue is asked only once the battle is over, and it answers false after a victory or
        // a second defeat, which ends the loop. Any failed expectation ends it too, so the frame
        // limit below also stops a battle that hangs.
        for (int frame = 0; !HasFailure() && (!IsOver() || (isInterrupted && Continue())); ++frame) {
            EXPECT_LT(frame, FRAME_LIMIT) << "it doesn't end: " << last;
            if (frame > FRAMES_TO_FRENZY && frame % Clock::FRAME_RATE == 0)
                BreakStalemate();
            // Happens about once in 20 seconds of battle. The dice are rolled only while the main
            // loop runs, as the conditions before them come first.
            if (isInterrupted && Fight().mainLoop && OneIn(20 * Clock::FRAME_RATE))
                CloseAndResume(seed);
            if (Fight().mainLoop && OneIn(6))
                PressSomething();
            Step();
            // The actors are checked in every frame, but a line is added only if some hit points
            // differ from the last one.
            if (const std::string now = CheckActors(); now != last)
                course += (last = now) + '\n';
        }
        ExpectSilence();
        return course;
    }

    int wins = 0;

private:
    // Every load takes the same number of frames, however busy the machine is.
    void AfterFrame() override
    {
        // Loading goes on in the background and would otherwise finish after a varying number of
        // frames, so each frame waits for it and runs what it has posted. The 1000 rounds of 10
        // milliseconds keep a load that never finishes from holding the test for ever.
        for (int waits = 0; MainThread::HasPendingWork() && waits < 1000; ++waits) {
            MainThread::AwaitPendingWork(std::chrono::milliseconds(10));
            MainThread::RunPosted();
        }
    }

    // The order matters. The tables must be loaded before they are shuffled, and both generators
    // are seeded between the two, so that the same seed gives the same tables whatever was drawn
    // before.
    void StartGame(int seed)
    {
        server.EditPlayer([](server::Player& player) { player.freeDiamonds = 100; }); // for a continue
        Restart();
        Share::Get().InitHeavy({}); // or the battle would, and load the tables afresh
        StepUntil([] { return Share::Get().IsEndInitHeavy(); });
        dice.seed(seed);
        Random::Seed(seed);
        ShuffleTables();
    }

    // Breaks off the running battle, starts the game anew and takes the battle up again. The
    // tables have to be shuffled exactly as before, since the resumed battle still refers to their
    // rows.
    void CloseAndResume(int seed)
    {
        World::Get().Pause();
        World::Get().Resume(0);
        // Drawn before StartGame seeds the dice again. Without this new seed the player would
        // repeat the presses that followed the first start.
        const int rest = Draw(1, INT_MAX);
        StartGame(seed); // with the same tables
        dice.seed(rest);
        ASSERT_TRUE(SaveQB().resumeReq);
        ChangeScene("Battle");
        AwaitFight();
    }

    // Once, after a defeat.
    bool Continue()
    {
        // A requested result means that the battle was won, and a set isContinue that the one
        // continue is used up.
        if (SaveQB().resultReq || SaveQB().mission.isContinue)
            return false;
        StepUntil([&] { return Sees("コンティニュー"); });
        TapText("コンティニュー");
        return AwaitFight();
    }

    // Both ends can come up. The standard fixes the numbers of mt19937 but not those of the
    // distribution, so courses are comparable only between builds with the same standard library.
    int Draw(int from, int to) { return std::uniform_int_distribution(from, to)(dice); }
    bool OneIn(int times) { return Draw(1, times) == 1; }

    // Draws rows until one has an id in the range, so the table must hold at least one such row or
    // this never returns. By default id 0 is left out; callers that pass 0 let the empty row come
    // too.
    template <class Row>
    int AnyId(int from = 1, int to = INT_MAX)
    {
        const auto& table = Tables().GetTable<Row>();
        while (true) {
            if (const int id = table.begin()[Draw(1, static_cast<int>(table.size())) - 1].id; id >= from && id <= to)
                return id;
        }
    }

    int AnyMonster() { return AnyId<MonsterData>(1, 999); } // the later ones belong to the tutorial

    // Changes a copy of the rows and puts it back under the same key. The row with key 0 stays as
    // it is, because an id of 0 stands for nothing at all, such as an empty slot. The change must
    // leave the key alone.
    template <class Row>
    void Shuffle(int Row::* key, auto change)
    {
        std::vector<Row> rows(Tables().GetTable<Row>().begin(), Tables().GetTable<Row>().end());
        for (Row& row : rows) {
            if (row.*key != 0)
                change(row);
        }
        SetTable(key, rows);
    }

    // Mostly those that do something in this place, but any at all can come.
    StatusType AnyType(bool isForSkill)
    {
        // A type of the wrong kind is kept half of the time and otherwise drawn again. Type 0
        // never comes up.
        const StatusType type{Draw(1, STATUS_TYPE_COUNT - 1)};
        const bool isTimed = IsStatusBuffDebuff(type) || IsStatusAilment(type);
        return isTimed == isForSkill || OneIn(2) ? type : AnyType(isForSkill);
    }

    SkillData::Status AnyStatus()
    {
        // Values in braces are evaluated from left to right, which fixes the order of the draws.
        // One amount in ten comes from the wide range, to reach negative numbers and those beyond
        // eight bits.
        SkillData::Status status{
            AnyType(true), Draw(0, 12), Draw(50, 120), OneIn(10) ? Draw(-30, 300) : Draw(0, 60), Draw(0, 6)};
        // What param means depends on the type: a skill's id for the counters, a mask for the last
        // three. A unit call has its monster in the second place, where others have their time.
        if (status.type == SKILL_COUNTER || status.type == TANDEM_COUNTER || status.type == SUMMON_COUNTER)
            status.param = AnyId<SkillData>();
        else if (status.type == UNIT_CALL)
            status = {UNIT_CALL, AnyMonster(), 80, Draw(1, 100), 1};
        else if (status.type == PRIORITY_JOB_ATTACK || status.type == AILMENT_ADD_DAMAGE || status.type == ELEMENT_HEAL)
            status.param = AnyMask();
        return status;
    }

    // Writes the bits as decimal digits, the way the tables hold masks: 37 is 100101 in binary and
    // becomes the number 100101.
    int AnyMask() { return std::stoi(fmt::format("{:b}", Draw(0, 63))); }

    void DrawAbility(StatusType& type, int& value)
    {
        type = AnyType(false);
        value = type == EVASION_SKILL_COUNTER ? SHORT_ID_SKILL : Draw(-5, 60);
    }

    // The type is drawn before the damage, since IsAttackSkill judges the row as changed so far.
    // Half of the skills take one of the first two targets, the others any of the 21.
    void ShuffleSkill(SkillData& skill)
    {
        skill.skill_type = static_cast<SkillParam::SkillType>(OneIn(30) ? 0 : Draw(1, 4));
        skill.target = static_cast<SkillParam::TargetType>(OneIn(2) ? Draw(0, 1) : Draw(0, 20));
        skill.element2 = static_cast<ElementParam::Element2>(Draw(0, 8));
        skill.damage_percent = IsAttackSkill(skill) ? Draw(0, 200) : 0;
        skill.damage_count = Draw(1, 3);
        skill.heal_percent = OneIn(5) ? Draw(1, 30) : 0;
        skill.recast_time = Draw(0, 12);
        std::ranges::generate(skill.statuses, [&] { return AnyStatus(); });
    }

    void ShuffleMonster(MonsterData& monster)
    {
        monster.hp = Draw(300, 4000);
        monster.attack = Draw(50, 600);
        monster.evasion_percent = Draw(0, 20);
        monster.phase0_hp = Draw(0, 70);
        monster.bb_flag = OneIn(2);
        monster.break_pt = Draw(1, 20);
        monster.break_time = Draw(0, 5);
        // Starts from 0, so a monster can also have empty places among its abilities.
        std::ranges::generate(monster.abilityIds, [&] { return AnyId<AbilityData>(0); });
        for (MonsterData::Skill& skill : monster.skills)
            skill = {AnyId<SkillData>(200'000, 249'999), static_cast<float>(Draw(2, 8)), 1};
        // Names two of the skills drawn just above, so it has to come after that loop.
        monster.reaches[0] = {OneIn(3) ? 50 : 0, {monster.skills[0].id, monster.skills[1].id}};
        monster.berserks[0] = {Draw(10, 80), Draw(0, 6), {{{static_cast<MonsterBBParam::StatusType>(Draw(0, 7)), 20}}}};
        monster.breakEffects[0] = {static_cast<MonsterBBParam::StatusType>(Draw(0, 7)), 30};
    }

    // All tables draw from the same dice, so the order of these calls is part of what a seed
    // means.
    void ShuffleTables()
    {
        Shuffle(&SkillData::id, [&](SkillData& skill) { ShuffleSkill(skill); });
        Shuffle(&MonsterData::id, [&](MonsterData& monster) { ShuffleMonster(monster); });
        Shuffle(&AbilityData::id, [&](AbilityData& ability) {
            DrawAbility(ability.ability_type, ability.levels[0].min);
            // Some abilities read this number as a small count and others as a mask, so each form
            // comes half of the time.
            ability.levels[0].max = OneIn(2) ? Draw(1, 9) : AnyMask();
            ability.status_id = AnyId<SkillData>(0);
        });
        Shuffle(
            &WeaponListData::id, [&](WeaponListData& weapon) { DrawAbility(weapon.ability1, weapon.ability1_base); });
        Shuffle(&AccessoryListData::id, [&](AccessoryListData& accessory) {
            DrawAbility(accessory.ability1, accessory.ability1_base);
            DrawAbility(accessory.ability2, accessory.ability2_base);
        });
        Shuffle(
            &SummonListData::id, [&](SummonListData& summon) { summon.summon_time = static_cast<float>(Draw(5, 40)); });
        Shuffle(&QuestWaveData::wave_id, [&](QuestWaveData& wave) {
            // The boss slot is always filled, so no wave is empty. The others stay empty one time
            // in four.
            for (QuestWaveData::Monster& monster : wave.monsters)
                monster = {
                    .id = &monster == &wave.monsters[BOSS_SLOT] || !OneIn(4) ? AnyMonster() : 0, .level = Draw(1, 5)};
        });
    }

    void BeginBattle()
    {
        Sortie sortie{.level = Draw(1, 10),
            .summon = AnyId<SummonListData>(),
            .friendSummon = OneIn(4) ? 0 : AnyId<SummonListData>()};
        std::ranges::generate(sortie.units, [&] { return OneIn(6) ? 0 : AnyId<UnitListData>(); });
        // The line above may leave all six slots empty, so one of them is filled in any case.
        sortie.units[Draw(0, 5)] = AnyId<UnitListData>();
        HandOver(TWO_WAVES, sortie);
        // Only filled slots get an accessory. This follows HandOver, which puts the party into the
        // array.
        for (UserUnit& unit : Model().mainToGame.userUnitArray)
            unit.accessoryMasterId = unit.masterId == 0 ? 0 : AnyId<AccessoryListData>();
        Config& config = Share::Get().save.config;
        config.skillAuto = OneIn(2);
        config.speedUp = OneIn(2);
        config.isSkillCutin = OneIn(2);
        ChangeScene("Battle");
        AwaitFight();
    }

    // The slot is drawn first, whichever button is pressed, and cut down to two summons or three
    // monsters where needed. Half of the presses go to the skill keys, without asking whether the
    // slot is filled or ready, as a hasty player would.
    void PressSomething()
    {
        BattleFooter& footer = *Fight().footer;
        const int slot = Draw(0, 5);
        switch (Draw(0, 9)) {
        case 0: return footer.summon->OnSummonButton(slot % 2);
        case 1: return Monster(slot % 3).IsAlive() ? Fight().target->Set(slot % 3) : void();
        case 2: return footer.linkstock->Add(50);
        case 3: return footer.unitDeck.touchObj->TouchWindow();
        case 4: return DrawTandem();
        default: return footer.unitDeck.touchObj->KeyInputSkill(slot);
        }
    }

    // A chain is drawn only if one is ready, and then one time in three. The finger has to be
    // lifted afterwards to end the gesture.
    void DrawTandem()
    {
        if (const std::vector<int> chain = ReadyChain(); !chain.empty() && OneIn(3)) {
            DrawChain(*this, chain);
            LiftFinger(*this);
        }
    }

    // Two sides that only heal and shield would be within the rules for ever. This wears both down, but leaves
    // the last blow, and all that follows it, to the battle.
    static void BreakStalemate()
    {
        for (BattleCharaObj* actor : Fight().charaObjList) {
            // Rounds up, so 5 goes to 3, 2, 1 and stays at 1, while a fallen actor stays at 0.
            // Nobody dies of this.
            actor->chara->hp = (actor->chara->hp + 1) / 2;
            // An attack of 100 becomes 135. The fixed 10 lifts it from zero, and the absolute
            // value lets a negative attack rise as well.
            actor->chara->attack = Sum(actor->chara->attack, std::abs(actor->chara->attack / 4), 10);
            actor->chara->evasionPercent = 0;
        }
    }

    // Gives one line of the course, the hit points of all actors in the order of the list. On the
    // way it checks that they lie between 0 and their maximum and that no gauge has become
    // infinite or not a number.
    static std::string CheckActors()
    {
        std::string points;
        std::vector gauges{SaveQB().burstGauge, SaveQB().summon.gaugeArray[0], SaveQB().summon.gaugeArray[1]};
        for (const BattleCharaObj* actor : Fight().charaObjList) {
            const Chara& chara = *actor->chara;
            EXPECT_TRUE(chara.hp >= 0 && chara.hp <= chara.hpMax)
                << actor->charaName << ": " << chara.hp << " of " << chara.hpMax;
            gauges.insert(gauges.end(), {chara.atb.time, chara.atb.timeMax, chara.skill.gaugeTime});
            points += std::to_string(chara.hp) + ' ';
        }
        EXPECT_TRUE(std::ranges::all_of(gauges, [](float gauge) { return std::isfinite(gauge); }));
        return points;
    }

    // After the last blow, effects, skills and summons may still be running, so they get some time
    // to finish. A battle that is already gone counts as silent. After a failure the wait is
    // skipped.
    void ExpectSilence()
    {
        wins += SaveQB().resultReq;
        const auto isBusy = [](const BattleCharaObj* actor) { return actor->chara->skill.play || actor->tandemEntry; };
        const auto isSilent = [&] {
            return !FindBattle()
                || (Fight().Effects().playEffectNum == 0 && !SaveQB().summon.entry
                    && std::ranges::none_of(Fight().charaObjList, isBusy));
        };
        EXPECT_TRUE(HasFailure() || StepUntil(isSilent, 20)) << "something still plays";
        EXPECT_THAT(TakeErrors(), testing::IsEmpty());
    }

    // Apart from the game's Random, so that the test's own draws don't use up the game's numbers.
    std::mt19937 dice;
};

TEST_F(RandomBattles, AlwaysEndInOrder)
{
    const int first = FromEnvironment("TANDEM_SEED", 1), count = FromEnvironment("TANDEM_BATTLES", 4);
    int played = 0;
    std::string courses;
    for (; played < count && !HasFailure(); ++played) {
        SCOPED_TRACE("seed " + std::to_string(first + played));
        courses += Play(first + played);
    }
    // The hash sums up all courses in one number. It depends on the standard library, so compare
    // it only between builds that use the same one.
    fmt::print("{} battles from seed {}, {} of them won, course {:016x}\n", played, first, wins,
        std::hash<std::string>{}(courses));
}

// The courses aren't compared here. What counts is that each battle ends, with sound figures and
// without errors.
TEST_F(RandomBattles, SurviveClosedGamesAndContinues)
{
    const int first = FromEnvironment("TANDEM_SEED", 1), count = FromEnvironment("TANDEM_BATTLES", 2);
    for (int seed = first; seed < first + count && !HasFailure(); ++seed) {
        SCOPED_TRACE("seed " + std::to_string(seed));
        Play(seed, true);
    }
}

TEST_F(RandomBattles, TheSameSeedGivesTheSameBattle)
{
    const int seed = FromEnvironment("TANDEM_SEED", 1);
    const std::string course = Play(seed);
    // Without this, two battles in which nothing happened would pass as equal.
    EXPECT_GT(std::ranges::count(course, '\n'), 5);
    // The second run follows in the same process, so anything that the first leaves behind and
    // StartGame doesn't reset shows up as a difference.
    EXPECT_EQ(Play(seed), course);
}

} // namespace
} // namespace game
