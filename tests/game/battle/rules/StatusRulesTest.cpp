/*
 * Checks the status rules: how grants compete, run out, are cleared, stolen and reported. Most
 * tests grant statuses to units and monsters of an arena, let a pass or an expiry follow, and then
 * compare two records that must agree: the entries in the actor's list and the values in its
 * chara. The two family tests need no battle and walk over raw status numbers instead. Tables of
 * cases call Reset before each case, because a status left from the one before would compete with
 * the next grant.
 */
#include "tests/game/battle/rules/Arena.h"

#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/rules/StatusFields.h"

namespace game {
namespace {

using namespace BattleUtils;
using namespace StatusRules;
using enum StatusType;
using testing::ElementsAre;

class Statuses : public Arena {
protected:
    // Drops NONE only from the end, so a gap between two entries still shows up in a comparison.
    // That is how a test can tell that the list has closed up.
    static std::vector<StatusType> Held(const BattleCharaObj& actor)
    {
        std::vector<StatusType> types;
        for (const auto& entry : EntriesOf(actor).status)
            types.push_back(entry.statusType);
        while (!types.empty() && types.back() == NONE)
            types.pop_back();
        return types;
    }

    // Takes the remaining time away and lets an ordinary pass notice it, so that the effects are
    // undone by the normal route. The actor must already hold the type.
    void Expire(BattleCharaObj& actor, StatusType type)
    {
        FindEntry(actor, type)->timeArray = 0;
        Pass(actor);
    }

    // The slot put through AddSummonIndex marks the giver as a summon, so the value goes into the
    // field for summons and not into the one for actors. The chance is 100, which leaves nothing
    // to luck.
    void FromSummon(int slot, int percent, StatusType type)
    {
        SetStatus(
            Monster(), {Define(Support(TargetType::SINGLE, {{type, 20, 100, percent}})), 0, AddSummonIndex(slot)});
        Pass(Monster());
    }
};

TEST(StatusFamilies, HaveTheirSizes)
{
    // The last family is negated: it counts the numbers for which IsAbilityIconInactive is false,
    // 23 of the 405 that are tried.
    const std::pair<bool (*)(StatusType), int> families[] = {{IsStatusBuffInverse, 22}, {IsStatusSelf, 159},
        {IsStatusBuffDebuff, 126}, {IsOnlySelf, 37}, {IsAbilityBuffDebuff, 80}, {IsIconInactive, 79},
        {[](StatusType type) { return !IsAbilityIconInactive(type); }, 23}};
    for (auto [isMember, size] : families) {
        int count = 0;
        // The range starts below zero and runs far up, so a predicate that also accepts numbers
        // outside its family gives too high a count.
        for (int number = -5; number < 400; ++number)
            count += isMember(StatusType{number});
        EXPECT_EQ(count, size);
    }
}

TEST(StatusFamilies, OnlyTypesThatMeanTheSameShareAField)
{
    Chara chara;
    int shared = 0;
    for (int number = 0; number < 400; ++number) {
        const auto [own, summon] = FieldsOf(chara, StatusType{number});
        for (const StatusField& field : {own, summon}) {
            // A field that an earlier number has already set reads 1 here. Two types with one
            // field thus add 1 to the sum, three types add 2.
            shared += field.Get();
            field.Set(1);
        }
    }
    EXPECT_EQ(shared, 5 + 2 + 2 + 1) << "assimilations, physical and magic defence, and gods with beasts";
}

TEST_F(Statuses, TheStrongerGrantHolds)
{
    // The first grant has a time of 20. A higher value replaces value and time even if its time is
    // shorter, a lower one is dropped together with its time, and an equal one leaves the longer
    // time. The last rows show the limits: 300 becomes 100 for attack but stays 300 for speed, and
    // 120 becomes 100 for the attack debuff but 99 for the defence debuff.
    const struct {
        StatusType type;
        int first, second, secondTime, value, timeLeft;
    } cases[] = {
        {BUFF_ATTACK, 20, 35, 5, 35, 5},
        {BUFF_ATTACK, 30, 20, 50, 30, 20},
        {BUFF_ATTACK, 30, 30, 10, 30, 20},
        {BUFF_ATTACK, 30, 30, 50, 30, 50},
        {BUFF_ATTACK, 30, 300, 20, 100, 20},
        {BUFF_SPEED, 30, 300, 20, 300, 20},
        {DEBUFF_ATTACK, 30, 120, 20, 100, 20},
        {DEBUFF_DEFENSE, 30, 120, 20, 99, 20},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(NameOf(one.type) + " " + std::to_string(one.second));
        Reset();
        Grant(Unit(), {one.type, 20, 100, one.first});
        Grant(Unit(), {one.type, one.secondTime, 100, one.second});
        EXPECT_THAT(Held(Unit()), ElementsAre(one.type));
        EXPECT_EQ(FieldsOf(*Unit().chara, one.type).Total(), one.value);
        EXPECT_NEAR(FindEntry(Unit(), one.type)->timeArray, one.timeLeft, 0.1);
    }
}

TEST_F(Statuses, TheGiversAbilitiesStrengthenAndLengthen)
{
    // Ability and treaty are added to the granted value: 20 + 10 + 5 = 35, not 20 raised by 15
    // percent. BUFF_UP leaves the debuff at 20, and the longer time is a sum as well, 20 + 7 = 27.
    Give(Unit(1), BUFF_UP, 10);
    Treaty(Unit(1), BUFF_UP, 5);
    Give(Unit(1), BUFF_TIME_EXTEND, 7);
    Grant(Unit(), {BUFF_ATTACK, 20, 100, 20}, &Unit(1));
    Grant(Unit(), {DEBUFF_SPEED, 20, 100, 20}, &Unit(1));
    Grant(Unit(), {PROTECT_ALLY, 20, 100, 20}, &Unit(1));
    EXPECT_EQ(Unit().chara->buffParam.attack, 35);
    EXPECT_EQ(Unit().chara->debuffParam.speed, 20);
    EXPECT_NEAR(FindEntry(Unit(), BUFF_ATTACK)->timeArray, 27, 0.2);
    EXPECT_FALSE(CheckBuffStatus(Unit(), PROTECT_ALLY)) << "only for oneself";
}

TEST_F(Statuses, SummonsCompeteWithEachOtherBesideTheActors)
{
    // This 10 comes from no summon and must survive beside the stronger 30. Among summons the
    // slots share one field: 20 gives way to 30, and the later 25 is refused although slot 0 had
    // granted before.
    Grant(Monster(), DEBUFF_ATTACK, 10);
    FromSummon(0, 20, DEBUFF_ATTACK);
    FromSummon(1, 30, DEBUFF_ATTACK);
    FromSummon(0, 25, DEBUFF_ATTACK);
    EXPECT_THAT(Held(Monster()), ElementsAre(DEBUFF_ATTACK, DEBUFF_ATTACK));
    EXPECT_EQ(Monster().chara->debuffParam.attack, 10);
    EXPECT_EQ(Monster().chara->debuffParam.attackSummon, 30);
}

TEST_F(Statuses, ResistancesLowerTheChance)
{
    const struct {
        Status status;
        int highestRoll;
    } cases[] = {
        {{POISON, 20, 60}, 29}, {{DEBUFF_ATTACK, 20, 80}, 49}, {{BURN, 1, 80}, 64}, {{BUFF_ATTACK, 20, 50, 9, 1}, 19}};
    // A roll succeeds while it is below the chance that the resistances leave. Poison falls from
    // 60 to 30, so 29 hits and 30 misses; burn falls from 80 to 65 by BURN_RESIST.
    for (const auto& one : cases) {
        for (int roll : {one.highestRoll, one.highestRoll + 1}) {
            Reset();
            Monster().chara->poisonResist = 20;
            Monster().chara->ailmentResist = 10;
            Give(Monster(), BURN_RESIST, 15);
            Grant(Monster(), DEBUFF_RESIST, 30);
            // Scripted after the resistances are in place, so that the roll is left for the grant
            // under test.
            Random::Script({static_cast<double>(roll)});
            Grant(Monster(), one.status, &Unit());
            EXPECT_EQ(CheckBuffStatus(Monster(), one.status.type), roll == one.highestRoll) << NameOf(one.status.type);
        }
    }
}

TEST_F(Statuses, OneThatRunsOutEndsInTheNextPassAndTheRestCloseUp)
{
    for (auto [type, time] : {std::pair{BUFF_ATTACK, 60}, {BUFF_DEFENSE, 20}, {BUFF_SPEED, 60}})
        Grant(Unit(), {type, time, 100, 10});
    // Defence had 20 and has run out after 30, yet it stays listed, because it is the pass that
    // removes ended entries and moves speed up into the gap.
    SuspendTime(Unit(), 30);
    EXPECT_THAT(Held(Unit()), ElementsAre(BUFF_ATTACK, BUFF_DEFENSE, BUFF_SPEED));
    Pass(Unit());
    EXPECT_THAT(Held(Unit()), ElementsAre(BUFF_ATTACK, BUFF_SPEED));
    EXPECT_EQ(Unit().chara->buffParam.defense, 0);
}

TEST_F(Statuses, AFullListTakesNoMore)
{
    // Positions 0 to 35 are filled and answer with the next free one. From 36 on the list is full
    // and the position comes back unchanged.
    for (int position = 0; position < 40; ++position)
        EXPECT_EQ(SetAbilityIcon(position, HATE, 1, Unit()), position < 36 ? position + 1 : position);
    // A refused status must not leave its effect behind in the chara either, which the stack count
    // of BURN shows.
    for (StatusType type : {BUFF_ATTACK, POISON, BURN})
        Grant(Unit(), type, 10);
    EXPECT_THAT(Held(Unit()), testing::Each(HATE));
    EXPECT_EQ(StackCount(*Unit().chara, BURN), 0);
}

TEST_F(Statuses, ClearsSpareWhatIsProtected)
{
    // BUFF_CLEAR_DISABLE is never set as a status itself. Being part of the skill, it protects the
    // attack buff that comes from the same skill, but not the poison.
    const SkillData& sealed =
        Define(Support(TargetType::SINGLE, {{BUFF_ATTACK, 20, 100, 10}, {POISON, 20, 100, 1}, {BUFF_CLEAR_DISABLE}}));
    for (int index : {0, 1})
        SetStatus(Monster(), {sealed, index, 0, &Unit()});
    Grant(Monster(), BUFF_DEFENSE, 10);
    FromSummon(0, 10, BUFF_SPEED);
    FromSummon(0, 10, DEBUFF_SPEED);
    BuffStatusClear(Monster());
    DebuffStatusClear(Monster());
    AilmentClear(Monster());
    // The speed buff survives because a summon gave it, while the summon's debuff is cleared like
    // others.
    EXPECT_THAT(Held(Monster()), ElementsAre(BUFF_ATTACK, BUFF_SPEED));
}

TEST_F(Statuses, StacksHaveTheirOwnRules)
{
    // Stacks add up to a limit: 4 + 2 would be 6 and is held at 5.
    Grant(Unit(), {BURN, 4, 100, 1});
    Grant(Unit(), {BURN, 2, 100, 3});
    EXPECT_EQ(Unit().chara->status.burnStackCnt, 5);
    EXPECT_EQ(Unit().chara->status.burnDamage, 3);

    // After both grants only unit 2 is cursed, and its count is its own 1, with nothing added from
    // the 3 of the other grant.
    Grant(Unit(4), {CURSE, 3, 100});
    Grant(Unit(2), {CURSE, 1, 100});
    EXPECT_THAT(Held(Unit(4)), ElementsAre());
    EXPECT_EQ(Unit(2).chara->status.curseStackCnt, 1);

    // Bleeding takes hold on the monster that already carries a debuff; a buff does not open the
    // way for it.
    Grant(Monster(0), BUFF_ATTACK, 10);
    Grant(Monster(1), DEBUFF_ATTACK, 10);
    for (int slot : {0, 1}) {
        Grant(Monster(slot), {BLEEDING, 1, 100, 2});
        EXPECT_EQ(CheckBuffStatus(Monster(slot), BLEEDING), slot == 1);
    }
}

TEST_F(Statuses, TheMaximumHpComesBackWhicheverEndsFirst)
{
    const std::function<void()> raise = [&] { Grant(Unit(), HP_UP, 20); }, endRaise = [&] { Expire(Unit(), HP_UP); },
                                weaken = [&] { Grant(Unit(), {WEAKNESS, 3, 100, 10}); },
                                ease = [&] { Grant(Unit(), WEAKNESS_CLEAR, 1); },
                                cure = [&] { Grant(Unit(), WEAKNESS_CLEAR, 5); },
                                crush = [&] { Grant(Unit(), {WEAKNESS, 5, 100, 30}); };
    using Story = std::vector<std::pair<std::function<void()>, int>>;
    // The maximum starts at 10,000. Raises add up on that base, 12,000 and then 14,000, while
    // three stacks of weakness at 10 take 30 percent off the raised value: 12,000 becomes 8400.
    // Either may end first without leaving a remainder. Five stacks at 30 would take 150 percent,
    // so the maximum stops at 1.
    for (const Story& story : {
             Story{{raise, 12'000}, {raise, 14'000}, {endRaise, 10'000}},
             Story{{weaken, 7000}, {ease, 8000}, {cure, 10'000}},
             Story{{raise, 12'000}, {weaken, 8400}, {endRaise, 7000}, {cure, 10'000}},
             Story{{weaken, 7000}, {raise, 8400}, {cure, 12'000}, {endRaise, 10'000}},
             Story{{crush, 1}, {cure, 10'000}},
         }) {
        Reset();
        for (const auto& [step, hpMax] : story) {
            step();
            EXPECT_EQ(Unit().chara->hpMax, hpMax);
            EXPECT_LE(Unit().chara->hp, hpMax);
        }
    }

    // The summon's 10 percent has its own place and outlasts the actor's 20.
    Grant(Monster(), HP_UP, 20);
    FromSummon(0, 10, HP_UP);
    Expire(Monster(), HP_UP);
    EXPECT_EQ(Monster().chara->hpMax, 11'000);
}

TEST_F(Statuses, AContinueClearsAllAndKeepsAMaximumThatWasNotRecorded)
{
    // Slot 0 has a recorded maximum to go back to. The 0 of slot 1 means that none was recorded
    // and must not be taken for a maximum.
    SaveQB().unitHpMaxArray = {9000, 0};
    for (auto [slot, hpMax] : {std::pair{0, 9000}, {1, 10'000}}) {
        for (StatusType type : {HP_UP, DEBUFF_ATTACK, SLEEP, WEAKNESS, CONTINUE_DAMAGE})
            Grant(Unit(slot), type, 10);
        RestartClear(Unit(slot));
        EXPECT_THAT(Held(Unit(slot)), ElementsAre());
        EXPECT_EQ(Unit(slot).chara->hpMax, hpMax);
    }
}

TEST_F(Statuses, ASecondEnchantmentKeepsTheTrueElement)
{
    Unit().element = ElementParam::Element::EARTH;
    Grant(Unit(), {ELEMENT_ENCHANT, 20, 100, 1, 0});
    // Granted while the first enchantment still runs. If the element of that moment were
    // remembered as the true one, the unit would not return to EARTH.
    Grant(Unit(), {ELEMENT_ENCHANT, 20, 100, 2, 5});
    EXPECT_EQ(Unit().element, ElementParam::Element::DARK);
    Expire(Unit(), ELEMENT_ENCHANT);
    EXPECT_EQ(Unit().element, ElementParam::Element::EARTH);
}

TEST_F(Statuses, AThiefTakesBuffsOnce)
{
    for (StatusType type : {HP_UP, DEBUFF_ATTACK, BUFF_SPEED, PROTECT_ALLY})
        Grant(Monster(), type, 20);
    // Debuffs stay behind, and so does PROTECT_ALLY. The maximum moves along with HP_UP: the thief
    // rises to 12,000 and the monster returns to 10,000.
    BuffSteal(Unit(), Monster());
    EXPECT_THAT(Held(Unit()), ElementsAre(HP_UP, BUFF_SPEED));
    EXPECT_THAT(Held(Monster()), ElementsAre(DEBUFF_ATTACK, PROTECT_ALLY));
    EXPECT_EQ(Unit().chara->hpMax, 12'000);
    EXPECT_EQ(Monster().chara->hpMax, 10'000);
}

TEST_F(Statuses, DamageOverTimeIsWorkedOutOnceAndSplit)
{
    Unit().chara->attack = 1003;
    Monster().chara->skill.shieldCount = 5;
    // The full attack of 1003 is split over four ticks, 250.75 each, and cut to 250. Although two
    // statuses are set from the skill, only one shield is spent.
    const SkillData& skill =
        Define(Attack(TargetType::SINGLE, {{DEBUFF_SPEED, 9, 100, 5}, {CONTINUE_ATTACK_DAMAGE, 3, 100, 100, 4}}));
    for (int index : {0, 1})
        SetStatus(Monster(), {skill, index, 0, &Unit()});
    const BattleClass::CharaStatus& status = Monster().chara->status;
    EXPECT_EQ(status.continueAttackDamage[0], 250);
    EXPECT_EQ(status.continueAttackDamageCount[0], 4);
    EXPECT_EQ(FindEntry(Monster(), CONTINUE_ATTACK_DAMAGE)->timeArray, 13);
    EXPECT_EQ(Monster().chara->skill.shieldCount, 4);

    // Zero ticks must not end in a division by zero; the second place simply gets no damage.
    Grant(Monster(), {CONTINUE_ATTACK_DAMAGE, 3, 100, 100, 0}, &Unit());
    EXPECT_EQ(status.continueAttackDamage[1], 0) << "no ticks";
}

TEST_F(Statuses, ACoopBossesStatusesAreReported)
{
    const auto& reports = Fight().coUnion->bossStatusList;
    Give(Unit(2), DEBUFF_UP, 10);
    // Neither this debuff, set outside a Union quest, nor the unit's own debuff inside one may be
    // reported.
    Grant(Monster(), {DEBUFF_SPEED, 20, 100, 30}, &Unit(2));
    SaveQB().questType = QuestType::Union;
    Grant(Unit(), DEBUFF_ATTACK, 10);
    EXPECT_TRUE(reports.empty());

    // The report carries the strengthened value, 30 + 10 = 40, with the giver's slot 2. Poison
    // goes into the damage list instead, and the clear sends a removal with zeros.
    Grant(Monster(1), {DEBUFF_DEFENSE, 20, 100, 30}, &Unit(2));
    Grant(Monster(1), {POISON, 25, 100, 4}, &Unit(2));
    DebuffClear(Monster(1));
    using Flag = SendCoopUpdate::Status::StateFlag;
    using testing::_, testing::FieldsAre;
    EXPECT_THAT(reports, ElementsAre(FieldsAre(Flag::Add, 19, _, 20, 2, 40), FieldsAre(Flag::Remove, 19, _, 0, 0, 0)));
    EXPECT_THAT(Fight().coUnion->bossDamageOverList, ElementsAre(FieldsAre(1, _, 10, 25, 4)));
}

TEST_F(Statuses, WhatACoopServerSendsIsChecked)
{
    SaveQB().questType = QuestType::Union;
    const int id = Define(Attack(TargetType::SINGLE, {{DEBUFF_ATTACK, 20, 100, 10}, {SLEEP, 8, 100}})).id;
    // None of these givers is an ordinary slot. Each must still be handled without harm, negative
    // ones as summons, and a value of 300 ends at 127.
    for (int giver : {6, 99, 103, 5000, -103, INT_MIN}) {
        UnionStatusUpdateClear(Monster());
        UnionRecieveStatus(Monster(), DEBUFF_ATTACK, id, 300, 5, giver);
        UnionRecieveStatus(Monster(), StatusType{giver + 1000}, id, 1, 5, giver);
        Pass(Monster());
        EXPECT_EQ(FieldsOf(*Monster().chara, DEBUFF_ATTACK).For(giver < 0).Get(), 127) << giver;
    }
    UnionRecieveStatus(Monster(), SLEEP, id, 0, 3, 0);
    // The time is the 8 of the skill's own row and not a number from the message. What was
    // received is not reported back either, or it would go round in circles.
    EXPECT_EQ(FindEntry(Monster(), SLEEP)->timeArray, 8);
    EXPECT_TRUE(Fight().coUnion->bossStatusList.empty());
}

} // namespace
} // namespace game
