/*
 * Checks the damage rules by arranging one attacker and one defender and comparing the exact
 * number that comes out. Most tests go through Strike, which reads the fixture's skill, critical
 * and isTurned and leaves its side results in backlash. Tables of cases run through Check, which
 * resets the battle and these switches before each case; the other tests strike several times
 * without a reset, so the order of their steps matters. The expected numbers follow from the plain
 * state: attack 1000 at power 100 against defence and resist 100 gives 1000.
 */
#include "tests/game/battle/rules/Arena.h"

#include "game/battle/flow/BattleTarget.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/rules/Damage.h"
#include "game/battle/rules/Defenses.h"
#include "game/battle/rules/FollowUps.h"
#include "game/data/records/units/SummonListData.h"

namespace game {
namespace {

using namespace BattleUtils;
using enum StatusType;
using ElementParam::Element;
using ElementParam::Element2;

// Unit 0 strikes monster 0, for 1000 unless a case says otherwise.
class DamageRules : public Arena {
protected:
    // The name is printed on failure, and arrange runs after the reset, so it holds just what
    // differs from the plain state.
    struct Case {
        const char* name;
        std::function<void()> arrange;
        int damage;
    };

    // Reset knows nothing of this fixture's own switches, so they are cleared here too; otherwise
    // a skill or a critical would leak into the next case. A failed case doesn't stop the ones
    // after it.
    void Check(const std::vector<Case>& cases)
    {
        for (const Case& one : cases) {
            Reset();
            skill = nullptr;
            critical = isTurned = false;
            one.arrange();
            EXPECT_EQ(Strike(), one.damage) << one.name;
        }
    }

    // Works out one hit and returns its damage. Without a skill the power is 100. The backlash is
    // emptied first, so a test reads the results of the last strike alone.
    int Strike()
    {
        BattleCharaObj &attacker = isTurned ? Monster() : Unit(), &defender = isTurned ? Unit() : Monster();
        attacker.chara->skill.isSkillAttack = skill;
        backlash = {};
        return DamageParam({attacker, defender, true, skill ? skill->damage_percent : 100, critical, skill}, backlash);
    }

    // Registers the skill and also puts its id on unit 0, whichever side strikes. EMPTY leaves the
    // element open, so the striker's own element counts.
    void UseSkill(std::vector<Status> statuses = {}, Element2 element = Element2::EMPTY, int power = 100)
    {
        SkillData row = Attack(TargetType::SINGLE, statuses);
        row.element2 = element;
        row.damage_percent = power;
        skill = &Define(row);
        Unit().chara->skill.id = skill->id;
    }

    void Elements(Element unit, Element monster)
    {
        Unit().element = unit;
        Monster().element = monster;
    }

    const SkillData* skill = nullptr;
    bool critical = false, isTurned = false;
    Backlash backlash;
};

TEST_F(DamageRules, AttackMeetsDefense)
{
    // Buffs on one side add up before they apply: 50 less 20 makes 1300. All-up scales an attack
    // buff, 50 × 1.2 = 60, but joins the defence as a plain 25, 1000 / 1.25 = 800. Counted bonuses
    // multiply: 4 stones × 5 = 20 %, and 5 knock-downs capped at 3 give 3 × 4 = 12 %. Each
    // disturbance takes 30 from the charge, so two leave 40 and four stop at 0. In the case with 1
    // << 25, attack times power 100 already exceeds an int.
    Check({
        {"defence divides", [&] { Monster().chara->defense = 500; }, 200},
        {"resist divides", [&] { Monster().chara->physicalResist = 200; }, 500},
        {"no resist is a hundredfold", [&] { Monster().chara->physicalResist = 0; }, 100'000},
        {"no defence counts as 1", [&] { Monster().chara->defense = 0; }, 100'000},
        {"a critical adds 100 to the power", [&] { UseSkill({}, Element2::EMPTY, 250), critical = true; }, 3500},
        {"buff less debuff", [&] { Grant(Unit(), BUFF_ATTACK, 50), Grant(Unit(), DEBUFF_ATTACK, 20); }, 1300},
        {"all-up scales the attack buff", [&] { Grant(Unit(), BUFF_ATTACK, 50), Grant(Unit(), ALL_STATUS_UP, 20); },
            1600},
        {"all-up adds to the defence", [&] { Grant(Monster(), ALL_STATUS_UP, 25); }, 800},
        {"a monster loses half its defence at most", [&] { Grant(Monster(), DEBUFF_DEFENSE, 90); }, 2000},
        {"a unit nearly all", [&] { Grant(Unit(), DEBUFF_DEFENSE, 150), isTurned = true; }, 100'000},
        {"stones", [&] { Give(Unit(), TANDEM_POINT_ATTACK_UP, 5), SaveQB().tandemStock = 4; }, 1200},
        {"revenge from 70 %", [&] { Give(Unit(), REVENGE, 10), Unit().chara->hp = 7000; }, 1100},
        {"twice from 50 %", [&] { Give(Unit(), REVENGE, 10), Unit().chara->hp = 5000; }, 1200},
        {"and not above", [&] { Give(Unit(), REVENGE, 10), Unit().chara->hp = 7001; }, 1000},
        {"knock-downs have a cap", [&] { Give(Unit(), KNOCKDOWN_POWER_UP, 4, 3), SaveQB().knockDownCount = 5; }, 1120},
        {"but not by treaty", [&] { Treaty(Unit(), KNOCKDOWN_POWER_UP, 4), SaveQB().knockDownCount = 5; }, 1200},
        {"a disturbed charge",
            [&] { UseSkill({{CHARGE_SKILL, 3, 100, 30}}), Unit().chara->skill.chargeSkillCount = 2; }, 400},
        {"a ruined charge", [&] { UseSkill({{CHARGE_SKILL, 3, 100, 30}}), Unit().chara->skill.chargeSkillCount = 4; },
            0},
        {"a huge attack doesn't wrap", [&] { Unit().chara->attack = 1 << 25; }, 1 << 25},
        {"a huge hit saturates", [&] { Unit().chara->attack = INT_MAX, Monster().chara->defense = 1, critical = true; },
            INT_MAX},
    });
}

TEST_F(DamageRules, ElementsRacesAndJobs)
{
    using enum Element;
    // A strong element gives half more and a weak one half less. Race and job multiply, 1000 × 1.5
    // × 1.1 = 1650, where a sum would give 1600. They match because Reset makes the monsters
    // ghosts and everyone a warrior. Race defence from an ability and from a status adds up: 10 +
    // 30 leaves 600.
    Check({
        {"strong", [&] { Elements(WATER, FIRE); }, 1500},
        {"weak", [&] { Elements(FIRE, WATER); }, 500},
        {"a unit's dark on light", [&] { Elements(DARK, LIGHT); }, 1500},
        {"a monster's dark on light", [&] { Elements(LIGHT, DARK), isTurned = true; }, 500},
        {"the skill's element decides", [&] { Elements(WATER, EARTH), UseSkill({}, Element2::FIRE); }, 1000},
        {"unless it is open", [&] { Elements(WATER, EARTH), UseSkill(); }, 500},
        {"resists stop at 100", [&] { Elements(FIRE, NONE), Monster().chara->status.summonFireResist = 140; }, 0},
        {"an unknown element meets none",
            [&] { Elements(FIRE, NONE), Grant(Monster(), BUFF_FIRE_RESIST, 50), UseSkill({}, Element2::UNKWON); },
            1000},
        {"element killer", [&] { Elements(NONE, WIND), Give(Unit(), WIND_KILLER, 30); }, 1300},
        {"race, then job", [&] { Give(Unit(), GHOST_KILLER, 50), Give(Unit(), WARRIOR_KILLER, 10); }, 1650},
        {"another race", [&] { Give(Unit(), BIRD_KILLER, 50); }, 1000},
        {"a skill's killer", [&] { UseSkill({{GHOST_KILLER, 0, 100, 40}}); }, 1400},
        {"insect poison makes an insect",
            [&] { UseSkill({{INSECT_KILLER, 0, 100, 40}}), Grant(Monster(), {INSECT_POISON, 1, 100}); }, 1400},
        {"a stone against warriors hits warriors", [&] { Unit().chara->skill.labyrinthJobKiller[0] = 20; }, 1200},
        {"race defence", [&] { Give(Unit(), GHOST_DEFENSE, 10), Grant(Unit(), GHOST_DEFENSE, 30), isTurned = true; },
            600},
        {"the others of its element, for the first killer",
            [&] {
                Unit(0).element = Unit(1).element = Unit(2).element = FIRE, Unit(3).element = WATER;
                // Units 1 and 2 share unit 0's fire, so the fire killer counts 2 × 10 = 20 %. Unit
                // 0 doesn't count itself, and the water killer in the earlier slot adds nothing.
                Give(Unit(), UNIT_KILLER_WATER, 50), Give(Unit(), UNIT_KILLER_FIRE, 10);
            },
            1200},
    });
}

TEST_F(DamageRules, TheDefenderSoftensIt)
{
    auto harden = [&] { Grant(Monster(), BUFF_DEFENSE, 100), Give(Monster(), DAMAGE_CUT, 50); };
    // Defence divides first and the cut then takes off points, not percent: 1000 / 2 - 50 = 450.
    // Mitigations are percentages, 30 + 20 = 50, and apply to skills alone. A skill that ignores
    // defence buffs skips the helpful ones, but a mitigation of -20 still raises its hit to 1200.
    Check({
        {"defence and cut", harden, 450},
        {"both ignored", [&] { harden(), UseSkill({{DEFENSE_BUFF_INVALID}}); }, 1000},
        {"three cuts",
            [&] {
                // A status holds its cut in the parameter, an ability in the percent: 50 + 30 + 40
                // = 120 points off.
                Give(Monster(), DAMAGE_CUT, 50), Grant(Monster(), {DAMAGE_CUT, 9, 100, 0, 30}),
                    Treaty(Monster(), DAMAGE_CUT, 40);
            },
            880},
        {"mitigations add",
            [&] { Give(Monster(), SKILL_MITIGATION, 30), Grant(Monster(), SKILL_MITIGATION, 20), UseSkill(); }, 500},
        {"only against their kind", [&] { Give(Monster(), SKILL_MITIGATION, 30); }, 1000},
        {"a negative one is never ignored",
            [&] { Give(Monster(), SKILL_MITIGATION, -20), UseSkill({{DEFENSE_BUFF_INVALID}}); }, 1200},
        {"flux", [&] { UseSkill({{DAMAGE_FLUX, 0, 100, 250}}); }, 2500},
        {"metal", [&] { Give(Monster(), METAL_DEFENSE); }, 1},
        {"a critical pierces metal", [&] { Give(Monster(), METAL_DEFENSE), critical = true; }, 2000},
        {"a phantom", [&] { Grant(Unit(), PHANTOM, 100); }, 0},
        {"burn", [&] { Grant(Unit(), {BURN, 2, 100, 1, 10}); }, 800},
        {"freeze", [&] { Grant(Monster(), {FREEZE, 3, 100, 1, 200}); }, 1600},
        {"a body while its parts are up",
            [&] {
                BattleTarget& aim = *Fight().target;
                aim.isBossParts = aim.isBossPartsActive = true, aim.bossCharaObj = Monster();
            },
            50},
    });
}

TEST_F(DamageRules, VarianceIsATenthEitherWay)
{
    // A strike here draws one number for its variance: 0 takes a tenth off, 2 adds a tenth, and
    // the usual 1 changes nothing.
    Random::Script({0, 2});
    EXPECT_EQ(Strike(), 900);
    EXPECT_EQ(Strike(), 1100);
}

TEST_F(DamageRules, ShieldsAreSpentAndAMonsterAdapts)
{
    Cast(Monster(), Support(TargetType::SINGLE, {{SHIELD_COUNT, 30, 100, 100, 2}}));
    EXPECT_EQ(Strike(), 0);
    EXPECT_TRUE(Monster().tempParam.isDamageZero);
    // The shield is good for two hits. This skill goes through it yet uses up the second, so the
    // plain strike below meets none.
    UseSkill({{DEFENSE_BUFF_INVALID}});
    EXPECT_EQ(Strike(), 1000);
    skill = nullptr;
    EXPECT_EQ(Strike(), 1000) << "the ignored shield was spent too";

    Unit().element = Element::FIRE;
    Cast(Monster(), Support(TargetType::SINGLE, {{STRONG_FIRE, 30, 100, 50, 1000}}));
    // The first two fire strikes land in full; by the third the monster has adapted and takes 50 %
    // less.
    for (int expected : {1000, 1000, 500}) {
        Pass(Monster());
        EXPECT_EQ(Strike(), expected);
    }
}

TEST_F(DamageRules, AReflectionOfAllOutranksAnElements)
{
    Unit().element = Element::FIRE;
    Grant(Monster(), DAMAGE_REFLECTION_FIRE, 60);
    EXPECT_EQ(Strike(), 400);
    // The weaker reflection wins because it covers all elements: 10 % goes back and 900 lands,
    // with the 60 % left out.
    Grant(Monster(), DAMAGE_REFLECTION_ALL, 10);
    EXPECT_EQ(Strike(), 900);
    EXPECT_EQ(backlash.damageReflection, 100);
    // Metal cuts the returned 100 down to 1, and what isn't returned stays in the hit, hence 999.
    Give(Unit(), METAL_DEFENSE);
    EXPECT_EQ(Strike(), 999);
}

TEST_F(DamageRules, DrainsAreCappedAndSharedAndAnElementIsAbsorbed)
{
    // With four units down, two are left to share the drain.
    for (int slot = 2; slot < 6; ++slot)
        Unit(slot).chara->hp = 0;
    Unit(0).chara->hp = Unit(1).chara->hp = Monster().chara->hp = 1;
    // The own drain would be 500 but stops at 3 % of the full 10,000 HP, which is 300. The shared
    // one is 250, under its cap, and splits into 125 each.
    UseSkill({{HP_DRAIN, 0, 100, 50, 3}, {SHARING_DRAIN, 0, 100, 25, 100}}, Element2::EMPTY, 100);
    Strike();
    StepSeconds(1.1);
    EXPECT_EQ(Unit(0).chara->hp, 1 + 300 + 125);
    EXPECT_EQ(Unit(1).chara->hp, 1 + 125);

    skill = nullptr;
    Unit().element = Element::WATER;
    Cast(Monster(), Support(TargetType::SINGLE, {{ASSIMILATION_WATER, 30, 100, 40}}));
    EXPECT_EQ(Strike(), 0);
    StepSeconds(1.1);
    // 40 % of 1000 on top of the 1 HP set above: Strike works out the damage but doesn't take it
    // from the HP.
    EXPECT_EQ(Monster().chara->hp, 401);
}

TEST_F(DamageRules, AnAilmentOnAHitAlsoLandsOnItsChanceItself)
{
    Give(Unit(), POISON_ATTACK);
    Unit().chara->ability.SetSkillId(0, Define(Support(TargetType::SINGLE, {{POISON, 20, 30, 5}})).id);
    Monster().chara->poisonResist = 10;
    // Chance 30 less resist 10 leaves 20, and a roll equal to it still lands. The miss comes
    // first, as a landed poison would stay for the next round. The leading 1 in the script is the
    // variance.
    for (auto [roll, lands] : {std::pair{21.0, false}, {20.0, true}}) {
        Random::Script({1, roll});
        Strike();
        EXPECT_EQ(CheckBuffStatus(Monster(), POISON), lands) << roll;
    }
}

TEST_F(DamageRules, AHitIsResentedUntilItIsReturned)
{
    for (const int hate : {5, 10, 5}) {
        // The strike turns round once the expected value drops: unit 0 hits twice for 5 and 10,
        // then is hit itself and falls back to 5.
        isTurned = hate < Unit().chara->hateArray[0];
        Strike();
        EXPECT_EQ(Unit().chara->hateArray[0], hate);
    }
}

TEST_F(DamageRules, ExtraStrikesAndCountersAreCounted)
{
    Give(Unit(), SOMETIME_THREE_ATTACK, 100);
    // The flag tells whether another strike follows, so three strikes give two times true and then
    // false.
    for (bool goesOn : {true, true, false}) {
        Strike();
        EXPECT_EQ(Unit().chara->skill.isSometimeAttack, goesOn);
    }
    Cast(Unit(1), Support(TargetType::SINGLE, {{COUNTER, 30, 100, 150, 2}}));
    // Each counter uses up one of the two granted, at 150 % of 1000; the third finds none.
    for (int expected : {1500, 1500, 0})
        EXPECT_EQ(NormalCounter(Unit(1), Monster()), expected);
}

TEST_F(DamageRules, ASummonHasItsOwnFormulaAndFlattens)
{
    // Up to 50,000 nothing is lost, then the loss grows faster than the damage: 1000 at 60,000 but
    // 15,000 at 150,000. A negative number passes unchanged.
    for (auto [raw, capped] :
        {std::pair{50'000, 50'000}, {60'000, 59'000}, {150'000, 135'000}, {500'000, 242'500}, {-5, -5}})
        EXPECT_EQ(SummonSoftCap(raw), capped);

    const SummonListData summon{.element = Element::FIRE};
    UseSkill({}, Element2::EMPTY, 300);
    const SummonHit hit{
        .baseAttack = 4003, .baseHp = 37'000, .abilityAttackUpPercent = 10, .summon = &summon, .skill = skill};
    Monster().element = Element::WIND;
    // The ability's tenth comes after the flattening: 60,000 becomes 59,000, and × 1.1 makes
    // 64,900.
    EXPECT_EQ(SummonSkillDamage(hit, Monster(), false), 64'900); // 40,000 × 1.5, flattened, then a tenth more
    Give(Monster(), METAL_DEFENSE);
    EXPECT_EQ(SummonSkillDamage(hit, Monster(), false), 1);
}

TEST_F(DamageRules, APreferredJobIsSoughtAmongTheLiving)
{
    // The healer in the lower slot is dead, so a search that overlooked HP would stop at unit 2
    // instead of 4.
    Unit(2).job = Unit(4).job = UnitParam::Job::Healer;
    Unit(2).chara->hp = 0;
    EXPECT_EQ(&CompareJobChara2(100001, Unit(0), Fight().Units()), &Unit(4));
    EXPECT_EQ(&CompareJobChara2(100002, Unit(0), Fight().Units()), &Unit(0));

    // The sought job travels in the status's parameter, and it draws the monster from unit 0 to
    // unit 4.
    Grant(Monster(), {PRIORITY_JOB_ATTACK, 20, 100, 0, 100001});
    EXPECT_EQ(&PriorityTargetJob(Monster(), Unit(0)), &Unit(4));
}

} // namespace
} // namespace game
