/*
 * Checks how levels, abilities, equipment and evolution trees turn into the figures of units,
 * weapons, monsters and summons, using the small tables that Rules loads. Unit tests often go
 * through StatsOfOwned, which stocks a unit, runs SetParamChara into the fixture's chara and
 * returns four figures; further fields are then read from chara itself. Several tests swap a table
 * with SetTable in mid-run and ask again, so results kept from the earlier rows would show.
 */
#include "tests/game/core/RulesFixture.h"

#include "game/core/rules/EquipParameters.h"
#include "game/core/rules/Levels.h"
#include "game/core/rules/MonsterParameters.h"
#include "game/core/rules/SummonParameters.h"
#include "game/core/rules/UnitParameters.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/player/BattlePowerRankData.h"
#include "game/data/records/units/EvolTreeData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/model/OtherUnitInfo.h"
#include "game/model/Summon.h"
#include "game/model/Weapon.h"

namespace game {
namespace {

using namespace Utils;
using testing::ElementsAre;

class Parameters : public Rules {
protected:
    struct Stats {
        int64_t hp, hpMax;
        int attack, speed;

        bool operator==(const Stats&) const = default;
        friend void PrintTo(const Stats& stats, std::ostream* out)
        {
            *out << fmt::format("{}/{} {} {}", stats.hp, stats.hpMax, stats.attack, stats.speed);
        }
    };

    static Stats StatsOf(const Chara& chara) { return {chara.hp, chara.hpMax, chara.attack, chara.speed}; }

    // Own files the unit under its masterId, so a second call for the same master unit has to take
    // the place of the first.
    Stats StatsOfOwned(StockUnitInfo unit)
    {
        SetParamChara(chara, Own(unit));
        return StatsOf(chara);
    }

    // The flags in acquires belong to the icons of map lv, counted from its first one; maps below
    // lv count in full without flags.
    static std::shared_ptr<EvolTreeInfo> Tree(int lv, EvolTreeInfo::Acquires acquires)
    {
        return std::make_shared<EvolTreeInfo>(EvolTreeInfo{.lv = lv, .acquires = acquires});
    }

    Chara chara;
};

TEST_F(Parameters, ExperienceEqualToAThresholdHasReachedIt)
{
    for (auto [exp, rank] : {std::pair{-1, 0}, {0, 1}, {99, 1}, {100, 2}, {249, 2}, {250, 3}, {10000, 3}})
        EXPECT_EQ(GetPlayerLevel(exp), rank) << exp;
    EXPECT_EQ(GetPlayerNeedExp(3), 250);
    EXPECT_EQ(GetUnitNeedExp(101), 0);
    for (auto [rank, slots] : {std::pair{-1, 0}, {19, 0}, {20, 1}, {99, 4}, {250, 5}})
        EXPECT_EQ(GetLendLimit(rank), slots) << rank;
}

TEST_F(Parameters, ThePowerRankIsTheFirstOneReached)
{
    std::vector<BattlePowerRankData> ranks;
    for (int rank = 0; rank <= 8; ++rank)
        ranks.push_back({.rank = BattlePowerRank(rank), .nedd_power = 900 - 100 * rank});
    SetTable(&BattlePowerRankData::rank, ranks);
    EXPECT_EQ(GetBattlePowerRank(700), 2);
    EXPECT_EQ(GetBattlePowerRank(699), 3);
    // Rank 8 needs 100, yet a power of 0, which reaches no rank, still gets it.
    EXPECT_EQ(GetBattlePowerRank(0), 8);
}

TEST_F(Parameters, AUnitWithoutAnAbilityNeedsNoRowForIt)
{
    // 900 experience is level 10, nine steps up: 1000 + 9 × 12.5 = 1112.5 and 100 + 9 × 1.5 =
    // 113.5, both cut to whole numbers.
    EXPECT_EQ(StatsOfOwned({.masterId = plainUnit, .exp = 900}), (Stats{1112, 1112, 113, 10}));
    EXPECT_EQ(std::tuple(chara.lv, chara.skill.id, chara.defense, chara.criticalPercent), std::tuple(10, 51, 100, 5));
}

TEST_F(Parameters, GrowthStopsAtTheRaritysCaps)
{
    // A limit of 9 counts as the rarity's 4, which lifts the level cap from 40 to 80, and
    // experience is cut to the 7900 that level 80 takes.
    StatsOfOwned({.masterId = plainUnit, .exp = 1'000'000, .limit = 9, .technic = 99});
    EXPECT_EQ(std::tuple(chara.lv, chara.exp, chara.technic), std::tuple(80, 7900, 5));
    StatsOfOwned({.masterId = plainUnit, .exp = -5, .technic = -1});
    EXPECT_EQ(std::tuple(chara.lv, chara.exp, chara.technic), std::tuple(1, 0, 0));
}

TEST_F(Parameters, AbilitiesAndEquipmentRaiseHpButNotItsMaximum)
{
    Model().AddStockWeapon({.uniqueId = 1, .masterId = sword, .strVal = 2, .abilityNo = 8});
    Model().AddStockAccessory({.uniqueId = 2, .masterId = ring});
    Model().AddStockAccessory({.uniqueId = 3, .masterId = amulet});

    EXPECT_EQ(StatsOfOwned({.masterId = giftedUnit}), (Stats{1200, 1000, 100, 10}));
    // hp is 1000 + 200 + 60 (the sword's 40 × 1.5) + 30 from the ring, attack 100 + 375 + 30, and
    // speed 10 + 3 + 30, the 3 being ability number 8 of the sword.
    EXPECT_EQ(StatsOfOwned({.masterId = giftedUnit, .weaponUid = 1, .accessoryUid = 2}), (Stats{1290, 1000, 505, 43}));
    // HP_BUFF 10 takes 110% of the 1200 reached so far and adds it to them.
    EXPECT_EQ(StatsOfOwned({.masterId = giftedUnit, .accessoryUid = 3}), (Stats{1200 + 1320, 1000, 100, 10}));
}

TEST_F(Parameters, EquipmentThatWasSoldAddsNothing)
{
    Model().AddStockWeapon(1, sword, 0);
    Model().RemoveStockWeapon(1);
    EXPECT_EQ(StatsOfOwned({.masterId = plainUnit, .weaponUid = 1, .accessoryUid = 2}), (Stats{1000, 1000, 100, 10}));
}

TEST_F(Parameters, ATreeCountsEarlierMapsInFull)
{
    auto tree = Tree(2, {true, true});
    // Attack is 100 + 20 + 7, since ability 101 from map 1, at level 2, replaces the unit's own
    // ability 100, whose 200 hit points are therefore missing. The two flags on map 2 give skill
    // level 2 and 80 hit points.
    EXPECT_EQ(StatsOfOwned({.masterId = giftedUnit, .evoltree = tree}), (Stats{1130, 1130, 127, 18}));
    EXPECT_EQ(std::tuple(chara.abilityId, chara.skill.id), std::tuple(101, 52));
    EXPECT_EQ(std::tuple(tree->lvMax, tree->CurrentLevel(), tree->IsAllMapAcquire()), std::tuple(2, 1, false));
    EXPECT_THAT(tree->firstTreeIndexs, ElementsAre(11, 0));

    tree->AcquireAll();
    tree->Set(giftedUnit);
    EXPECT_EQ(std::tuple(tree->abilityIdCopy, tree->levelAbility), std::tuple(100, 2)); // the last, at the highest
    EXPECT_TRUE(tree->IsAllMapAcquire());
}

TEST_F(Parameters, ATreesTotalsFollowADataUpdate)
{
    EXPECT_EQ(EvolTreeInfo::Get(plainUnit, 2, {true, true}).hp, 80);
    EXPECT_EQ(EvolTreeInfo::GetAll(plainUnit, 2, {true, true}).hp, 50 + 80);
    std::vector<EvolTreeStatusData> statuses;
    for (int id = 1; id <= 4; ++id)
        statuses.push_back({.status_id = id, .iconStatus = EvolTree::Util::IconStatus::HP, .value = 1});
    SetTable(&EvolTreeStatusData::status_id, statuses);
    // With every status worth one hit point, map 1 gives 10 from its ten status icons, and the
    // flags on map 2 reach one more.
    EXPECT_EQ(EvolTreeInfo::GetAll(plainUnit, 2, {true, true}).hp, 10 + 1);
}

TEST_F(Parameters, ATreeLevelThatNoUnitCanHaveIsRefused)
{
    EXPECT_THROW(Tree(INT_MAX, {})->Set(plainUnit), Error);
    auto tree = Tree(-3, {});
    tree->Set(giftedUnit);
    EXPECT_EQ(std::tuple(tree->hp, tree->levelAbility, tree->firstTreeIndexs.size()), std::tuple(0, 1, 0u));
}

TEST_F(Parameters, AMapsCostsAreMergedAndGrouped)
{
    using enum KindParam::Category;
    // Ore comes to 2 + 8 × 1 = 10 over the nine icons that cost it, and the 500 gold of icon 2 is
    // left out.
    EXPECT_THAT(EvolTreeInfo::GetItems(plainUnit, 1),
        ElementsAre(ItemInfo{Item, potion, 1}, ItemInfo{Item, unitMedal, 7}, ItemInfo{Material, ore, 10}));
}

TEST_F(Parameters, AnotherPlayersUnitNeedsNoStock)
{
    OtherUnitInfo other;
    other.Set(plainUnit, 1, 0, 0, 0, sword, 0, 1, ring, {}, 9);
    EXPECT_EQ(StatsOf(other.chara), (Stats{1070, 1000, 380, 40}));
    EXPECT_EQ(other.PartyIndex(), 5);

    SetParamOtherChara(other.chara, nullptr);
    EXPECT_EQ(StatsOf(other.chara), (Stats{0, 1000, 0, 0}));
}

TEST_F(Parameters, ABattleTakesTheOwnedTreeWhenGivenNone)
{
    SetParamCharaBattle(chara, plainUnit, 0, 0, 0, nullptr);
    EXPECT_EQ(std::tuple(chara.hp, chara.skill.id), std::tuple(1000, 51));
    Own({.masterId = plainUnit, .evoltree = Tree(1, {true})});
    SetParamCharaBattle(chara, plainUnit, 0, 0, 0, nullptr);
    EXPECT_EQ(chara.hp, 1050);
}

TEST_F(Parameters, SkillRowsFollowADataUpdate)
{
    EXPECT_EQ(GetSkillMasterId(5, 0), 51);
    EXPECT_EQ(GetSkillMasterId(5, 7), 0);
    SetTable(&SkillData::id, {{.id = 57, .skill_id = 5, .level = 7}, {.id = 58, .skill_id = 5, .level = 7}});
    EXPECT_EQ(GetSkillMasterId(5, 7), 57);
}

TEST_F(Parameters, AWeaponGrowsInWholeThousandths)
{
    Weapon weapon;
    // Strength 99 counts as the maximum of 2, and ability number 12 lands on the same entry as
    // number 8.
    SetParamWeapon(weapon, sword, 99, 12);
    EXPECT_EQ(std::tuple(weapon.attack, weapon.ability1Value, weapon.tandemMId, weapon.ability2Value),
        std::tuple(375, 60, 92, 3));
    // 250 × 1.003 = 250.75 is cut to 250. Tandem rows must match the strength exactly: there is
    // one for 0 and one for 2, none for 1.
    SetParamWeapon(weapon, sword, 1, 0);
    EXPECT_EQ(std::tuple(weapon.attack, weapon.tandemMId, weapon.ability2), std::tuple(250, 0, StatusType::NONE));
}

TEST_F(Parameters, AMonsterGrowsInSinglePrecision)
{
    SetTable(&MonsterData::id,
        {{.id = 1, .hp = 2'000'000'001, .attack = 100, .coef_hp = 0.5f, .coef_attack = 0.1f, .gro_coef_attack = 2}});
    // A float can't hold 2,000,000,001 and rounds it to 2,000,000,000. Ten levels at 0.5 each make
    // that sixfold, which needs 64 bits, and the power is held at INT_MAX instead of overflowing.
    SetMonsterParam(chara, 1, 11);
    EXPECT_EQ(chara.attack, 400);
    EXPECT_EQ(chara.hp, 12'000'000'000);
    EXPECT_EQ(GetCharaPower(chara), INT_MAX);
    SetMonsterParam(chara, 1, 1);
    EXPECT_EQ(chara.hpMax, 2'000'000'000);
}

TEST_F(Parameters, ATreatyShowsItsValuesAtTheOwnedArousal)
{
    SetTable(
        &SkillData::id, {{.id = 1, .damage_percent = 100, .statuses = {{{.type = StatusType::HP_UP, .percent = 5}}}}});
    SetTable(&SummonListData::id,
        {{.id = 7,
            .summon_time = 30,
            .skills = {{{1, 2.5f, 1}}},
            .treaty_description = "{0}%と{1}と{2}",
            .treaties = {{{1, 10, 0.5f}, {1, 1, 1}}}}});
    Summon summon;
    SetParamSummon(summon, 7);
    EXPECT_EQ(summon.masterId, 0);

    Model().AddStockSummon(7, 3, 0);
    SetParamSummon(summon, 7);
    // Arousal 3 adds three steps: 100 + 3 × 2.5 = 107.5 and 5 + 3 × 1 = 8.
    EXPECT_EQ(std::tuple(summon.skill.damageAfterValue[0], summon.skill.statusAfterValue[0]), std::tuple(107.5f, 8));
    // 10 + 3 × 0.5 = 11.5 shows as 11, and the percent sign moves inside the colour. {2} has no
    // treaty behind it and stays as written, coloured all the same.
    EXPECT_EQ(summon.treaty.description, "<color=red>11%</color>と<color=red>4</color>と<color=red>{2}</color>");
    EXPECT_THAT(summon.WaitTimeText(), testing::HasSubstr(">30秒<"));
}

} // namespace
} // namespace game
