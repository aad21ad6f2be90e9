/*
 * Casts skills between a party of six and three monsters and reads the outcome from hit points,
 * statuses and gauges. Attack and Support make the skill rows, Grant and Give put statuses and
 * abilities on an actor, and Cast or Await plays the skill through. The expected numbers start
 * from a plain strike of 1000 and full hit points of 10,000. Losses add up over the casts of a
 * test until Reset restores the arena.
 */
#include "tests/game/battle/rules/Arena.h"

#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/units/SummonListData.h"

namespace game {
namespace {

using namespace BattleUtils;
using enum TargetType;
using enum StatusType;
using ElementParam::Element;
using testing::ElementsAre;

// Turns the state of a side into a short string, so that one comparison shows exactly who was
// reached and who wasn't.
class Skills : public Arena {
protected:
    // The slots for which it holds, as digits.
    static std::string Slots(Side side, auto holds)
    {
        // Stays empty if it holds for nobody.
        std::string slots;
        for (const BattleCharaObj* actor : side)
            slots += holds(*actor) ? std::to_string(actor->selfIndex) : "";
        return slots;
    }

    // Tells who has lost hit points since the last Reset, not just in the last cast.
    static std::string Hurt(Side side)
    {
        return Slots(side, [](auto& actor) { return actor.chara->hp < FULL_HP; });
    }

    static std::string Holding(Side side, StatusType type)
    {
        return Slots(side, [=](auto& actor) { return CheckBuffStatus(actor, type); });
    }

    static int64_t Lost(const BattleCharaObj& actor) { return FULL_HP - actor.chara->hp; }

    static SkillData Heal(TargetType target, int percent, std::vector<Status> statuses = {})
    {
        SkillData skill = Support(target, statuses);
        skill.heal_percent = percent;
        return skill;
    }

    // A monster points at this row, so it belongs to the fixture and outlasts the body of the
    // test.
    MonsterData breakable;
};

TEST_F(Skills, EachRuleReadsAShapeInItsOwnWay)
{
    // The party stands in two rows, 0 to 2 in front and 3 to 5 behind, the monsters in a single
    // one. So MULTI_BACK reaches 345 in the party but all of the monsters. A line narrows the hits
    // and the anger, while debuffs still go to every monster.
    const struct {
        TargetType target;
        const char *monstersHit, *monstersDebuffed, *monstersAngered, *party;
    } cases[] = {
        {SINGLE, "1", "1", "1", "1"},
        {MULTI, "012", "012", "012", "012345"},
        {MULTI_FRONT, "012", "012", "012", "012"},
        {MULTI_BACK, "012", "012", "012", "345"},
        {LEFT_LINE, "0", "012", "0", "03"},
        {SPLIT_LINE, "02", "012", "02", "0235"},
        {V2_LINE, "012", "012", "012", "135"},
        {WIND, "2", "2", "1", "4"},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(NameOf(one.target));
        Reset();
        // Gives each side one member of the wind, so that the WIND shape has somebody to find:
        // monster 2 and unit 4. The anger still goes to monster 1, at which the skill was aimed.
        Monster(2).element = Unit(4).element = Element::WIND;
        Unit(1).chara->skill.recast = 24;
        Cast(Unit(1), Attack(one.target), 1);
        EXPECT_EQ(Hurt(Fight().Monsters()), one.monstersHit);
        EXPECT_EQ(
            Slots(Fight().Monsters(), [&](auto& monster) { return Unit(1).chara->hateArray[monster.selfIndex] == 4; }),
            one.monstersAngered);
        Cast(Unit(1), Support(one.target, {{DEBUFF_SPEED, 99, 100, 5}, {BUFF_SPEED, 99, 100, 5}}), 1);
        EXPECT_EQ(Holding(Fight().Monsters(), DEBUFF_SPEED), one.monstersDebuffed);
        EXPECT_EQ(Holding(Fight().Units(), BUFF_SPEED), one.party);
        // The party column serves twice: a shape covers the same slots whether the party casts it
        // on itself or a monster strikes with it.
        Cast(Monster(), Attack(one.target, {{POISON, 99, 100, 5}}), 1);
        EXPECT_EQ(Hurt(Fight().Units()), one.party);
        EXPECT_EQ(Holding(Fight().Units(), POISON), one.party);
    }
}

TEST_F(Skills, StatusesFindTheirSide)
{
    // From slot 4 this reaches the neighbours 3 and 5 and slot 1 in front of it, but not the
    // caster.
    Cast(Unit(4), Support(APPROXIMATE, {{BUFF_SPEED, 99, 100, 5}}));
    EXPECT_EQ(Holding(Fight().Units(), BUFF_SPEED), "135");
    Cast(Monster(), Support(CENTER_LINE, {{BUFF_SPEED, 99, 100, 5}}));
    EXPECT_EQ(Holding(Fight().Monsters(), BUFF_SPEED), "012");
    // The last 1 turns the sides round: the debuff falls on the caster, unit 2, and the buff goes
    // to the monster it strikes.
    Cast(Unit(2), Attack(SINGLE, {{DEBUFF_ATTACK, 99, 100, 5, 1}, {BUFF_DEFENSE, 99, 100, 5, 1}}));
    EXPECT_EQ(Holding(Fight().Units(), DEBUFF_ATTACK), "2");
    EXPECT_EQ(Holding(Fight().Monsters(), BUFF_DEFENSE), "0");

    // With a certain miss on the attacker, the statuses that come with the hits don't take hold
    // either.
    Grant(Unit(), PHANTOM, 100);
    Cast(Unit(), Attack(MULTI, {{POISON, 99, 100, 5}}));
    EXPECT_EQ(Holding(Fight().Monsters(), POISON), "") << "the hits missed";
}

TEST_F(Skills, SlotsChangeWhatAStrikeDeals)
{
    // All cases strike a poisoned monster, with the user at a quarter of its hit points. So
    // HP_MORE_DAMAGE_UP brings a quarter of its 100 percent, 1250 in all. The first ailment mask
    // covers poison and the second doesn't. Three tandems in stock at 10 percent each make 1300.
    const struct {
        std::vector<Status> statuses;
        int damage;
    } cases[] = {
        {{{AILMENT_ADD_DAMAGE, 0, 0, 50, 10100}}, 1500},
        {{{AILMENT_ADD_DAMAGE, 0, 0, 50, 21000}}, 1000},
        {{{HP_MORE_DAMAGE_UP, 0, 0, 100}}, 1250},
        {{{HP_MORE_DAMAGE_UP, 0, 0, 100}, {HP_LESS_DAMAGE_UP, 0, 0, 100}}, 1750},
        {{{DEBUFF_ADD_DAMAGE, 0, 0, 100}}, 1000},
        {{{PERCENTAGE_DAMAGE, 0, 0, 30}}, 3000},
        {{{FIXATION_DAMAGE, 0, 0, 500}}, 500},
        {{{TANDEM_CONSUMPTION_SKILL, 5, 0, 10}}, 1300},
    };
    for (const auto& one : cases) {
        Reset();
        Unit().chara->hp = FULL_HP / 4;
        SaveQB().tandemStock = 3;
        Grant(Monster(), POISON, 1);
        Cast(Unit(), Attack(SINGLE, one.statuses));
        EXPECT_EQ(Lost(Monster()), one.damage) << NameOf(one.statuses.back().type);
    }
    // Belongs to the last case, the one that uses up the stock. Since every case fills it again, a
    // case added after that one would break this check.
    EXPECT_EQ(SaveQB().tandemStock, 0);
}

TEST_F(Skills, CriticalsAreRolledFirstAndOneStrengthensTheNextSkill)
{
    Unit().chara->criticalPercent = 1;
    Give(Unit(), CRITICAL_SKILL_UP, 50);
    std::vector<double> rolls(500, 1);
    // The rolls come blow by blow, and within a blow monster by monster. Number 1 is the first
    // blow on monster 1, number 5 the second blow on monster 2. These two are doubled, which gives
    // 1000 + 2000 = 3000 for each of the two monsters.
    rolls[1] = rolls[5] = 0;
    Random::Script(rolls);
    SkillData twice = Attack(MULTI);
    twice.damage_count = 2;
    Cast(Unit(), twice);
    EXPECT_THAT((std::array{Lost(Monster(0)), Lost(Monster(1)), Lost(Monster(2))}), ElementsAre(2000, 3000, 3000));
    // Monster 0 has already lost 2000. The next skill deals 1500, thanks to the 50 percent won by
    // the critical, and the one after that a plain 1000 again.
    for (int lost : {3500, 4500}) {
        Cast(Unit(), Attack(SINGLE));
        EXPECT_EQ(Lost(Monster()), lost);
    }
}

TEST_F(Skills, AProtectorTakesWhatItCovers)
{
    Grant(Unit(5), PROTECT_ALLY, 40);
    Cast(Monster(), Attack(SINGLE));
    EXPECT_EQ(Hurt(Fight().Units()), "5");
    // Unit 5 takes the blow meant for another, less its 40 percent.
    EXPECT_EQ(Lost(Unit(5)), 600);
    Cast(Monster(), Attack(LEFT_LINE));
    // Unit 5 is in here from the strike before. The line itself hit 0 and 3, whom this protection
    // doesn't cover.
    EXPECT_EQ(Hurt(Fight().Units()), "035");

    Reset();
    Grant(Unit(5), PROTECT_ALLY_ALL, 50);
    Cast(Monster(), Attack(MULTI_FRONT));
    // Three blows of 1000, each halved.
    EXPECT_EQ(Lost(Unit(5)), 1500);
    Cast(Monster(), Attack(LEFT_LINE, {{PERCENTAGE_DAMAGE, 0, 0, 10}}));
    // Damage by percentage gets past the protector, so 0 and 3 are hurt themselves.
    EXPECT_EQ(Hurt(Fight().Units()), "035");
}

TEST_F(Skills, AimingAtAPartDoesNotSpareTheParty)
{
    // These flags concern the player's aim. A monster's strike at the party must deal its full
    // damage all the same.
    Fight().target->isBossParts = Fight().target->isBossPartsSelect = true;
    Cast(Monster(), Attack(SINGLE));
    Cast(Unit(), Attack(SINGLE));
    EXPECT_EQ(Lost(Unit()), 1000);
    EXPECT_EQ(Lost(Monster()), 1000);
}

TEST_F(Skills, TheGaugeIsSpentOnlyOnASkillThatFoundItsTarget)
{
    BattleClass::Skill& skill = Unit().chara->skill;
    Monster().chara->hp = 0;
    // No target comes first and a fallen one second, so the flag is seen unset before the fallen
    // target raises it. In both cases the full gauge stays and no skill is left pending.
    for (int targetIndex : {-1, 0}) {
        Cast(Unit(), Attack(SINGLE), targetIndex);
        EXPECT_EQ(skill.gaugeTime, 100);
        EXPECT_FALSE(skill.entry || skill.play);
        EXPECT_EQ(Unit().skillTargetEmpty, targetIndex == 0);
    }
    // With 50 percent saved, half of the gauge remains after a skill that did find its target.
    Give(Unit(), SKILL_SP_HALF, 50);
    Cast(Unit(), Attack(SINGLE), 1);
    EXPECT_EQ(skill.gaugeTime, 50);
    EXPECT_TRUE(SaveQB().mission.isAttackSkill);
    EXPECT_FALSE(SaveQB().mission.isBuffSkill);
}

TEST_F(Skills, RecoilAndBleedingCostTheUser)
{
    Grant(Unit(), {BLEEDING, 3, 100, 2});
    Cast(Unit(), Attack(SINGLE, {{HP_DAMAGE, 0, 0, 10}}));
    // Bleeding takes 600, and the recoil of 10 percent of the full hit points another 1000.
    EXPECT_EQ(Lost(Unit()), 600 + 1000);
}

TEST_F(Skills, MimicryCopiesTheLastSkillAtItsOwnLevel)
{
    SkillData family = Attack(SINGLE);
    family.skill_id = 10;
    // Defines levels 1 to 4 of one skill, which differ in their damage of 100 to 400 percent.
    for (family.level = 1; family.level < 5; ++family.level) {
        family.damage_percent = 100 * family.level;
        Define(family);
    }
    // Goes to monster 0, so that what monster 1 loses comes from the mimicry alone. That one has
    // level 3 and takes the row of the same level: 300 percent, or 3000.
    Cast(Unit(0), family, 0);
    SkillData mimicry = Support(SINGLE, {{MIMICRYMIMING}});
    mimicry.level = 3;
    Cast(Unit(1), mimicry, 1);
    EXPECT_EQ(Lost(Monster(1)), 3000);
}

TEST_F(Skills, APowerUpStacksToItsCapBeyondEightBits)
{
    // The last number is how many times it stacks: 5 times 30 is 150, and a sixth cast adds
    // nothing. 150 is also more than a signed byte holds.
    const SkillData& stack = Define(Support(SINGLE, {{SKILL_POWER_UP, 99, 100, 30, 5}}));
    for (int expected : {30, 60, 90, 120, 150, 150}) {
        Cast(Unit(), stack);
        EXPECT_EQ(Unit().chara->skill.skillPowerUp, expected);
    }
}

TEST_F(Skills, HealsChooseAndGrow)
{
    // The healer's ability adds 10 percent, so 30 percent of 10,000 becomes 3300 and 30 points
    // become 33. Bonuses are added before that: (1000 + 500) x 1.1 = 1650, and (1000 + 300) x 1.1
    // = 1430 for the water unit.
    const struct {
        SkillData skill;
        std::array<int, 3> healed;
    } cases[] = {
        {Heal(SINGLE, 30), {0, 3300, 0}},
        {Heal(MULTI_FRONT, 30, {{HP_HEAL_POINT}}), {33, 33, 33}},
        {Heal(MULTI, 10, {{SINGLE_RECOVERY, 0, 0, 500}}), {0, 1650, 0}},
        {Heal(MULTI, 10, {{ELEMENT_HEAL, 0, 0, 300, 210000}}), {1100, 1100, 1430}},
        {Heal(WATER, 10), {0, 0, 1100}},
    };
    for (const auto& one : cases) {
        Reset();
        Give(Unit(5), HEAL, 10);
        Unit(0).element = Element::FIRE;
        Unit(2).element = Element::WATER;
        // Unit 1 is the weakest, so heals for a single ally must choose it.
        const std::array before{2000, 1000, 2000};
        for (int slot : {0, 1, 2})
            Unit(slot).chara->hp = before[slot];
        Cast(Unit(5), one.skill);
        for (int slot : {0, 1, 2})
            EXPECT_EQ(Unit(slot).chara->hp - before[slot], one.healed[slot]) << &one - cases << ", slot " << slot;
    }
}

TEST_F(Skills, ACounterSkillAnswersLaterUnlessItsUserFalls)
{
    const int answer = Define(Attack(MULTI)).id;
    for (int slot : {0, 1})
        Grant(Monster(slot), {SKILL_COUNTER, 99, 100, 0, answer});
    Cast(Unit(), Attack(MULTI));
    // Both monsters have been hit and owe an answer, but this one falls before it can give it. So
    // unit 3 loses 1000 and not 2000, and the fallen monster's pending skill has to be dropped as
    // well.
    Monster(1).chara->hp = 0;
    EXPECT_EQ(Lost(Unit(3)), 0);
    StepSeconds(6);
    EXPECT_EQ(Lost(Unit(3)), 1000);
    EXPECT_FALSE(Monster(0).chara->skill.entry || Monster(1).chara->skill.entry);
}

TEST_F(Skills, ATandemLandsAsOneIsNeverCriticalAndIsReflectedOnce)
{
    // With a certain critical, any roll for one would show as doubled damage below.
    Unit().chara->criticalPercent = 100;
    Grant(Unit(), TANDEM_POWER_UP, 30);
    Grant(Monster(1), TANDEM_REFLECTION, 10);
    SkillData tandem = Attack(SINGLE);
    tandem.damage_count = 3;
    Await(Fight().skill->Coroutine(Unit(), 1, Define(tandem).id));
    StepSeconds(4);
    const BattleLinkCutin& cutin = *Fight().cutin->linkCutin;
    // Each blow deals 1000 x 1.3 = 1300, of which a tenth is thrown back. That leaves 1170, or
    // 3510 for all three. The user gets 3 x 130 = 390 in return, once.
    EXPECT_THAT(cutin.amountDamage, ElementsAre(0, 3510, 0));
    EXPECT_THAT(cutin.damageList[1], ElementsAre(1170, 1170, 1170));
    EXPECT_EQ(Lost(Monster(1)), 3510);
    EXPECT_EQ(Lost(Unit()), 390);
}

TEST_F(Skills, BreakPointsAddUpAndARaidBossAsksForTwiceAsMany)
{
    breakable = *Monster().mdata;
    breakable.bb_flag = true;
    breakable.break_pt = 100;
    breakable.break_time = 8;
    // Each blow brings 50 of the 100 points needed, so a break comes with every second one. A raid
    // boss asks for 100, then 200, then 400, which takes 2, 4 and 8 blows and ends at 2, 6 and 14.
    // A union boss doesn't break.
    for (auto [type, breaksAt] :
        {std::pair{QuestType::MainNormal, "2 4 6 8 10 12 14 "}, {QuestType::Raid, "2 6 14 "}, {QuestType::Union, ""}}) {
        Reset();
        SaveQB().questType = type;
        Monster(1).mdata = &breakable;
        BattleClass::Mode& mode = Monster(1).chara->monster.breakMode;
        trace.clear();
        for (int blow = 1; blow <= 14; ++blow) {
            BattleCoSkill::BreakUp(Monster(1), 50);
            if (mode.state == BattleClass::Mode::State::REQUEST) {
                trace += std::to_string(blow) + " ";
                // Takes the request back, so that the next break can be told from this one.
                mode.Clear();
            }
        }
        EXPECT_EQ(trace, breaksAt);
    }
}

TEST_F(Skills, ASummonServesBothSidesAndNeedsNoTarget)
{
    const SummonListData row;
    SkillData skill =
        Attack(SINGLE, {{BUFF_ATTACK, 99, 100, 5}, {DEBUFF_DEFENSE, 99, 100, 5}, {SINGLE_RECOVERY, 0, 0, 100}});
    skill.heal_percent = 400;
    const SkillData& defined = Define(skill);
    // The skill's statuses come first and its damage and healing after them, as two separate
    // coroutines.
    auto summon = [&] {
        Await(Fight().skill->SummonCoSkill(&defined, 0));
        Await(
            Fight().skill->SummonCoSkillDamage({.baseAttack = 400, .baseHp = 900, .summon = &row, .skill = &defined}));
    };
    Cast(Unit(), Attack(SINGLE), 0); // which misses the other two
    // Makes unit 3 the weakest, so the buff and the healing for a single ally go to it. The debuff
    // and the damage follow the player's target, monster 2.
    Unit(3).chara->hp = 1;
    Fight().target->index = 2;
    summon();
    EXPECT_EQ(Holding(Fight().Units(), BUFF_ATTACK), "3");
    EXPECT_EQ(Holding(Fight().Monsters(), DEBUFF_DEFENSE), "2");
    EXPECT_EQ(Unit(3).chara->hp, 501);
    EXPECT_EQ(Lost(Monster(2)), 1000);

    for (BattleCharaObj* monster : Fight().Monsters())
        monster->chara->hp = 0;
    // With all monsters fallen and nobody aimed at, the party still gets its 500 points again.
    Fight().target->index = -1;
    summon();
    EXPECT_EQ(Unit(3).chara->hp, 1001);
}

TEST_F(Skills, AbilitiesFireOnTheirOccasions)
{
    Chara& chara = *Unit().chara;
    Give(Unit(), HP1, 60);
    // The first fatal blow leaves 1 hit point in spite of a roll of 99 against a chance of 60. The
    // second time the same roll lets the unit fall.
    for (int left : {1, 0}) {
        chara.hp = 0;
        Random::Script({99});
        BattleCoAbility::Hp1(Unit());
        EXPECT_EQ(chara.hp, left);
    }
    Give(Unit(), SHIELD, 100);
    // Half of 7, with the fraction dropped.
    EXPECT_EQ(BattleCoAbility::Shield(Unit(), 7), 3);

    Give(Unit(), SUMMON_GAUGE_SHORTENING, 3);
    // Three seconds of a gauge that takes 60 are 0.05. The second gauge has a time of 0 and must
    // stay at 0 instead of being divided by it.
    SaveQB().summon = {.timeArray = {60, 0}};
    BattleCoAbility::CheckSummonShortening(Unit());
    EXPECT_THAT(SaveQB().summon.gaugeArray, ElementsAre(0.05f, 0));

    Treaty(Unit(), FIRST_ATTACK, 10);
    // The ended case goes first, while the time is still 0, so that a time set by the other case
    // can't blur it.
    for (bool hasEnded : {true, false}) {
        chara.ability.isPreEmptiveEnd = hasEnded;
        BattleCoAbility::FirstAttack(Unit());
        EXPECT_EQ(chara.ability.preEmptiveTime, hasEnded ? 0 : 30);
    }
}

} // namespace
} // namespace game
