/*
 * Fills the master tables with a handful of rows whose results can be worked out by hand, and
 * gives tests a quick way to own a unit. Start runs the BareGame start first, then sets the
 * ladders and trees, then the units, skills and goods. Rows refer to one another by id: a unit to
 * its maps, a map to its icons, an icon to a status or ability and to what it costs. A changed id
 * or value therefore has to be followed through the other tables and the figures the tests expect.
 */
#include "tests/game/core/RulesFixture.h"

#include "game/data/records/app/NotificationData.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/player/UserExpData.h"
#include "game/data/records/units/EvolTreeData.h"
#include "game/data/records/units/RarityData.h"
#include "game/data/records/units/UnitExpData.h"
#include "game/data/records/units/UnitListData.h"

namespace game {
namespace {

using EvolTree::Util::IconStatus;
using EvolTree::Util::IconType;
using KindParam::Category;

UnitListData Unit(int id, int charaId, int abilityId)
{
    return {.id = id,
        .base_hp = 1000,
        .base_atk = 100,
        .gro_hp = 12.5f,
        .gro_atk = 1.5f,
        .speed = 10,
        .skill1 = 5,
        .chara_id = charaId,
        .ability_id = abilityId,
        .identification_name = "ale"};
}

void SetLadders()
{
    std::vector<UnitExpData> levels;
    for (int level = 1; level <= 100; ++level)
        levels.push_back({.rank = level, .sum_str = std::to_string((level - 1) * 100)});
    BareGame::SetTable(&UnitExpData::rank, levels);
    BareGame::SetTable(&UserExpData::rank,
        {{.rank = 1, .friend_max = 10}, {.rank = 2, .sum = 100, .friend_max = 11},
            {.rank = 3, .sum = 250, .friend_max = 12}});
    // Four limits raise the level cap from 40 to 80. Neither this row nor the units name a rarity,
    // which is how they find each other.
    BareGame::SetTable(&RarityData::rarity, {{.max_lv = 40, .max_technic = 5, .max_limit = 4}});
}

// Map 1: +50 hit points, +20 attack, ability 101 at level 2, eight times +1 speed, and the way on.
// Map 2: skill level 2, +80 hit points, ability 100 at level 1, and +1 speed for the rest.
void SetTrees()
{
    BareGame::SetTable(&EvolTreeStatusData::status_id,
        {
            {.status_id = 1, .iconStatus = IconStatus::HP, .value = 50},
            {.status_id = 2, .iconStatus = IconStatus::ATTACK, .value = 20},
            {.status_id = 3, .iconStatus = IconStatus::AGI, .value = 1},
            {.status_id = 4, .iconStatus = IconStatus::HP, .value = 80},
        });
    // For a plain icon master_data_id is a status row, for an ABILITY icon an ability. The ids in
    // items are those of Rules: 30 is ore, 40 the potion and 41 the unit medal.
    BareGame::SetTable(&EvolTreeIconData::icon_id,
        {
            {.icon_id = 1, .master_data_id = 1, .items = {{{Category::Item, 40, 1}, {Category::Material, 30, 2}}}},
            {.icon_id = 2, .master_data_id = 2, .items = {{{Category::Gold, 1, 500}, {Category::Item, 41, 7}}}},
            {.icon_id = 3, .master_data_id = 3, .items = {{{Category::Material, 30, 1}}}},
            {.icon_id = 4, .master_data_id = 4},
            {.icon_id = 5, .icon_type = IconType::ABILITY, .master_data_id = 101, .next_level = 2},
            {.icon_id = 6, .icon_type = IconType::TREE, .next_level = 2},
            {.icon_id = 7, .icon_type = IconType::SKILL, .next_level = 2},
            {.icon_id = 8, .icon_type = IconType::ABILITY, .master_data_id = 100, .next_level = 1},
        });
    // The order counts, as acquired flags go by position: two flags on map 2 take icons 7 and 4.
    // Icon 6, the way on, stands at index 11 of map 1.
    BareGame::SetTable(&EvolTreeMapData::map_id,
        {
            {.map_id = 1, .icon_ids = {1, 2, 5, 3, 3, 3, 3, 3, 3, 3, 3, 6}},
            {.map_id = 2, .icon_ids = {7, 4, 8, 3, 3, 3, 3, 3, 3, 3, 3, 3}},
        });
    BareGame::SetTable(&EvolTreeUnitData::unit_id,
        {{.unit_id = 1, .map_ids = {1, 2}}, {.unit_id = 2, .map_ids = {1, 2}}, {.unit_id = 3, .map_ids = {1}}});
}

} // namespace

void Rules::Start()
{
    BareGame::Start();
    SetLadders();
    SetTrees();
    SetTable(&UnitListData::id, {Unit(plainUnit, 1, 0), Unit(giftedUnit, 2, 100), Unit(giftedUnitsTwin, 2, 100)});
    SetTable(&SkillData::id, {{.id = 51, .skill_id = 5, .level = 1}, {.id = 52, .skill_id = 5, .level = 2}});
    SetTable(&AbilityData::id,
        {
            {.id = 100, .ability_type = StatusType::HP_UP, .levels = {{{200}, {400}}}},
            {.id = 101, .ability_type = StatusType::ATTACK_UP, .levels = {{{5}, {7}}}},
        });

    WeaponListData weapon{.id = sword,
        .grow_type = WeaponParam::GrowType::Normal,
        .max_strval = 2,
        .attack = 250,
        .tandem_id = 9,
        .ability1 = StatusType::HP_SMALL,
        .ability1_base = 40};
    // Ability number 8 of a stock weapon reads this entry, as the numbers start at 1 and 0 means
    // no ability.
    weapon.abilityList[7] = {StatusType::SPEED_SMALL, 3};
    SetTable(&WeaponListData::id, {weapon});
    // Growth is in thousandths: attack 250 becomes 250 × 1003 / 1000 = 250 at strength 1, the
    // fraction cut off, and 375 at strength 2.
    SetTable(&WeaponStrengthData::str_val,
        {{.grow3_normal = 1000}, {.str_val = 1, .grow3_normal = 1003}, {.str_val = 2, .grow3_normal = 1500}});
    // No row has strength 1, so a sword of that strength finds no tandem skill.
    SetTable(&TandemSkillData::id, {{.id = 90, .tandem_id = 9}, {.id = 92, .tandem_id = 9, .weapon_strval = 2}});
    SetTable(&AccessoryListData::id,
        {
            {.id = ring, .ability1 = StatusType::ALL_STATUS_UP, .ability1_base = 30},
            {.id = amulet, .ability2 = StatusType::HP_BUFF, .ability2_base = 10},
        });

    SetTable(&MaterialListData::id, {{.id = ore}});
    SetTable(&ItemListData::id,
        {
            {.id = potion},
            {.id = unitMedal, .typeUse = ItemUseType::MEDAL, .keyword = "unit"},
            {.id = summonMedal, .typeUse = ItemUseType::MEDAL, .keyword = "summon"},
            {.id = gachaTicket, .typeUse = ItemUseType::GACHA_TICKET},
        });
    SetTable(&NotificationData::push_id, {{.push_id = 1, .message = "AP"}, {.push_id = 2, .message = "探索"}});
}

// The masterId doubles as the unique id, so a test can own one unit of each kind at a time. The
// reference leads to the entry in stock, not to the copy passed in, so changes through it reach
// the game.
StockUnitInfo& Rules::Own(StockUnitInfo unit)
{
    unit.uniqueId = unit.masterId;
    Model().AddStockUnit(unit);
    return *Model().GetStockUnitInfo(unit.uniqueId);
}

} // namespace game
