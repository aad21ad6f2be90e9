/*
 * Checks the figures that the battle rules work out before the first blow, such as attack, hit
 * points, resists, gauges and hate. A case puts one or more sources of strength on unit 1 and then
 * has its figures built from them. The sources are planted in data tables, in the save and in the
 * records handed over to the battle, so they have to be in place before the building starts. The
 * expected numbers show the order in which sources are added and where fractions are dropped.
 */
#include "tests/game/battle/rules/Arena.h"

#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Parameters.h"
#include "game/core/state/Param.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

using namespace BattleUtils;
using enum StatusType;
using testing::ElementsAre;

// Builds unit 1, a fire warrior of rarity SR in the middle of the front row.
class BattleFigures : public Arena {
protected:
    // Both functions run inside Check, so a case written down early still acts on the arena as it
    // stands after Begin. Figures are compared as 64-bit numbers because hit points can exceed 32
    // bits.
    struct Case {
        const char* name;
        std::function<void()> arrange;
        std::function<int64_t()> figure;
        int64_t expected;
    };

    // Each case starts from Begin, so its sources don't add to those of the case before. A wrong
    // figure is reported with the name of its case and the remaining cases still run.
    void Check(const std::vector<Case>& cases)
    {
        for (const Case& one : cases) {
            Begin();
            one.arrange();
            Build();
            EXPECT_EQ(one.figure(), one.expected) << one.name;
        }
    }

    // Clears what the helpers leave behind outside the arena's actors: the records handed over,
    // with their stones, and the two summons. A summon left from an earlier Pact would go on
    // giving its treaty.
    void Begin()
    {
        Reset();
        handedOver = {};
        Model().mainToGame.userSummon.masterId = Model().mainToGame.friendSummon.masterId = 0;
        Unit(1).element = row.element;
        Unit(1).udata = &row;
        SaveQB().summon = {.timeArray = {60, 0}};
    }

    // Unit 1 first takes over its own record, then the whole party gets its battle figures.
    // Whatever a case wants counted must be set before this.
    void Build()
    {
        SetParamEx(Stats(), handedOver[1]);
        BaseUnitParam(Fight().Units(), handedOver);
    }

    Chara& Stats() { return *Unit(1).chara; }

    // Plants a one-level ability in the table and points unit 1 at it. The mask takes the place of
    // the level's second number, which some abilities read as a row of decimal digits, one for
    // each element, job or rarity.
    void Own(StatusType type, int value, int mask = 0)
    {
        SetTable(&AbilityData::id, {{}, {.id = 1, .ability_type = type, .levels = {{{value, mask}}}}});
        Stats().abilityId = handedOver[1].abilityLv = 1;
    }

    void Arm(StatusType type, int value) { Unit(1).weapon = {.ability1 = type, .ability1Value = value}; }

    // Uses the second ability of the accessory and leaves the first one empty.
    void Wear(StatusType type, int value)
    {
        SetTable(&AccessoryListData::id, {{.id = 1, .ability2 = type, .ability2_base = value}});
        Stats().accessoryMasterId = 1;
    }

    // Can be called several times, as each call adds another stone. It also turns the quest into a
    // labyrinth, so a case that wants another quest must set the type afterwards.
    void Stone(StatusType type, float value, int flag = 0)
    {
        SaveQB().questType = QuestType::Labyrinth;
        handedOver[1].abilities.push_back({ToInt(type), value, flag});
    }

    // Both summons have it.
    void Pact(TargetType target, StatusType type, float value)
    {
        // Worked out for ATTACK_UP at 5.9: each summon's value is cut to 5, together 10 percent.
        // With 100 points and 10 percent from elsewhere, 1000 becomes 1100, then 1210, then 1331.
        SetTable(&SummonListData::id, {{.id = 1, .treaties = {{{Define(Support(target, {{type}})).id, value}}}}});
        Model().mainToGame.userSummon.masterId = Model().mainToGame.friendSummon.masterId = 1;
    }

    // Unit 1 keeps a pointer to this row, so it has to live as long as the fixture.
    const UnitListData row{.id = 2,
        .element = ElementParam::Element::FIRE,
        .job = UnitParam::Job::Warrior,
        .rarity = RarityParam::Rarity::SR};
    // Indexed by slot, so entry 1 belongs to the unit under test.
    std::array<UserUnit, 6> handedOver;
};

TEST(BattleArithmetic, TruncatesAtEachStep)
{
    // -3.5 is cut towards zero, not down to -4. 16,777,217 is the first whole number that a float
    // can't hold, so even 100 percent of it loses one, while WidePercent keeps every digit of a
    // larger number.
    EXPECT_EQ(Percent(-7, 50), -3);
    EXPECT_EQ(Percent(16'777'217, 100), 16'777'216);
    EXPECT_EQ(WidePercent(int64_t{3'000'000'002}, 50), 1'500'000'001);
    // The time falls in steps: 13 seconds up to a speed of at least 11, 1 second at 750 and a
    // tenth from 751 on, even for the largest int.
    for (auto [speed, seconds] : {std::pair{-5, 13.f}, {11, 13}, {100, 5}, {750, 1}, {751, 0.1f}, {INT_MAX, 0.1f}})
        EXPECT_EQ(SpeedToActiveTime(speed), seconds) << speed;
}

TEST_F(BattleFigures, AUnitsSourcesAddUpInTheirOrder)
{
    auto attack = [&] { return Stats().attack; };
    auto hpMax = [&] { return Stats().hpMax; };
    // The mask names the job that counts. Each living knight in slots 0 and 2 brings 10 percent,
    // which gives 1200, or 1100 once one of them has no hit points.
    auto knights = [&] { Own(PROXIMATE_ATTACK_UP, 10, 100000), Unit(0).job = Unit(2).job = UnitParam::Job::Knight; };
    Check({
        {"points, then percent, then treaties",
            [&] { Wear(ATTACK_UP, 100), Arm(BUFF_ATTACK, 10), Pact(TargetType::MULTI, ATTACK_UP, 5.9f); }, attack,
            1331},
        {"the own ability is in the base already", [&] { Own(ATTACK_UP, 100); }, attack, 1000},
        {"the weapon's abilities come next to it", [&] { Own(GHOST_KILLER, 10), Arm(GHOST_KILLER, 20); },
            [&] { return CompareAbilityArrayAllAdd2(Unit(1), GHOST_KILLER); }, 30},
        {"its element", [&] { Own(ELEMENT_UNIT_ATTACK_UP, 10, 100000); }, attack, 1010},
        {"another element", [&] { Own(ELEMENT_UNIT_ATTACK_UP, 10, 200001); }, attack, 1000},
        {"a slot's rarities run from the left", [&] { Own(RARITY_UNIT_ATTACK_UP, 10, 10); }, attack, 1010},
        {"a stone's from the right, in percent",
            [&] { Stone(RARITY_UNIT_ATTACK_UP, 10.9f, 100), Stone(RARITY_UNIT_ATTACK_UP, 5, 10); }, attack, 1100},
        {"stones only in the labyrinth", [&] { Stone(ATTACK_UP, 10), SaveQB().questType = QuestType::Event; }, attack,
            1000},
        {"two knights beside it", knights, attack, 1200},
        {"one of them fallen", [&] { knights(), Unit(2).chara->hp = 0; }, attack, 1100},
        {"pure monsters", [&] { Arm(PURELY_MONSTER_ATTACK_UP, 5), Unit(3).chara->masterId = 296; }, attack, 1050},
        {"a treaty for another element", [&] { Pact(TargetType::WATER, ATTACK_UP, 10); }, attack, 1000},
        {"a treaty for the other sex", [&] { Pact(TargetType::FEMALE, HP_UP, 10); }, hpMax, 10'000},
        {"hit points have 64 bits",
            [&] { Stats().hp = 5'000'000'000, Arm(HP_BUFF, 10), Pact(TargetType::MALE, HP_UP, 5); }, hpMax,
            6'050'000'000},
        {"wounds last in the labyrinth",
            [&] { Stone(HP_UP, 10), handedOver[1].isDoneSortie = true, handedOver[1].hp = 77; },
            [&] { return Stats().hp; }, 77},
        {"the own defence is base, the rest rate", [&] { Own(BUFF_DEFENSE, 20), Arm(BUFF_DEFENSE, 50); },
            [&] { return Stats().defense; }, 180},
        {"element resists",
            [&] {
                // 5 against all elements, 7 against wind and 10 from each of the two treaties make
                // 32. The treaty's target says who profits, here a fire unit, and its status says
                // which element is resisted.
                Arm(ALL_ELEMENT_DEFENCE, 5), Wear(BUFF_WIND_RESIST, 7), Pact(TargetType::FIRE, CUT_DAMAGE_WIND, 10);
            },
            [&] { return Stats().status.summonWindResist; }, 32},
        {"ailment resists", [&] { Own(BUFF_SILENT_RESIST, 5), Pact(TargetType::MULTI, BUFF_SILENT_RESIST, 10); },
            [&] { return Stats().silentResist; }, 25},
        {"a healing treaty is a small one", [&] { Pact(TargetType::MULTI, HEAL, 4); },
            [&] { return CheckTreatyValue(Unit(1), HEAL_SMALL); }, 8},
        {"recast", [&] { Arm(SKILL_REUSE_TIME, 15), Pact(TargetType::MULTI, SKILL_REUSE_TIME, 5); },
            [&] { return Stats().ability.skillRecastIndex; }, 25},
        {"recast saturates", [&] { Arm(SKILL_REUSE_TIME, 100), Wear(SKILL_REUSE_TIME, 100); },
            [&] { return Stats().ability.skillRecastIndex; }, 127},
    });
}

TEST_F(BattleFigures, GaugesAndHateGetTheirStart)
{
    Begin();
    // 10 and 15 add up to 25 percent, so the first gauge starts at 0.25. The second has a time of
    // 0 and stays empty.
    Arm(SUMMON_GAUGE_BEGIN, 10);
    Wear(SUMMON_GAUGE_BEGIN, 15);
    Build();
    EXPECT_THAT(SaveQB().summon.gaugeArray, ElementsAre(0.25f, 0));
    EXPECT_FLOAT_EQ(Stats().atb.time, 5 * 0.33f);

    // A large negative value leaves a hate of 1, not zero or less.
    Unit(4).weapon = {.ability1 = HATE, .ability1Value = -30};
    for (auto [slot, hate] : {std::pair{0, 60}, {3, 10}, {4, 1}}) {
        InitHate(Unit(slot));
        EXPECT_THAT(Unit(slot).chara->hateArray, testing::Each(hate));
    }
}

TEST_F(BattleFigures, OnlyTheBestOfAMonstersAbilitiesCounts)
{
    // Two abilities of the same type give 30 here, not 10 + 30 = 40. The third is of another type
    // and so counts beside them.
    SetTable(&AbilityData::id,
        {{}, {.id = 1, .ability_type = ATTACK_UP, .levels = {{{10}}}},
            {.id = 2, .ability_type = ATTACK_UP, .levels = {{{30}}}},
            {.id = 3, .ability_type = ALL_ELEMENT_DEFENCE, .levels = {{{20}}}}});
    // The row below is local to this test, so the monster gets its former pointer back before the
    // row goes out of scope.
    const MonsterData* sample = Monster().mdata;
    const MonsterData gifted{.abilityIds = {1, 2, 3}};
    Monster().mdata = &gifted;
    SetMonsterAbility(Monster());
    Monster().mdata = sample;
    EXPECT_EQ(Monster().chara->attack, 1030);
    EXPECT_EQ(Monster().chara->status.summonDarknessResist, 20);
}

} // namespace
} // namespace game
