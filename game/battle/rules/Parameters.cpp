/*
 * Prepares the figures with which units and monsters enter a battle. Units are built one by one
 * from their equipment and abilities, and only then is the best head start among them charged to
 * the summons. Monsters get their figures by level, then their abilities in slots, and the length
 * of their gauge last, from the final speed. Starting hate is set separately, and the small
 * lookups at the end read one ability type from a weapon or accessory.
 */
#include "game/battle/rules/Parameters.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/StatusFields.h"
#include "game/battle/rules/UnitBuilder.h"
#include "game/core/rules/MonsterParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/model/UserUnit.h"

namespace game::BattleUtils {
namespace {

using enum StatusType;

constexpr int FRONT_ROW_HATE = 60, BACK_ROW_HATE = 10, MONSTER_HATE = 50;

void FillMonsterSlots(BattleCharaObj& monster)
{
    BattleClass::Ability& ability = monster.chara->ability;
    for (int slot = 0; slot < BattleClass::Ability::SLOT_COUNT; ++slot) {
        // Monsters use the values of ability level 1, whatever their own level is.
        const AbilityData& row = FindAbility(monster.mdata->GetAbilityId(slot));
        ability.SetType(slot, ToInt(row.ability_type));
        ability.SetPercent(slot, row.GetMinValue(1));
        ability.SetPercentMax(slot, static_cast<int16_t>(row.GetMaxValue(1)));
    }
}

// Unlike a unit's, a monster's abilities add points, and only the best of each type counts.
void AddMonsterBonuses(BattleCharaObj& monster)
{
    auto add = [&](auto& figure, auto... types) {
        // Types listed together add up: a best ATTACK_UP of 30 and a best ATTACK_SMALL of 10 raise
        // the attack by 40.
        AddSaturated(figure, (GetAbilitySuccessPercent(monster, types) + ...));
    };
    Chara& chara = *monster.chara;
    add(chara.attack, ATTACK_UP, ATTACK_SMALL);
    add(chara.defense, BUFF_DEFENSE);
    // Both hit point figures get the same points; raising only the maximum would let the monster
    // start wounded.
    add(chara.hp, HP_UP, HP_SMALL);
    add(chara.hpMax, HP_UP, HP_SMALL);
    add(chara.speed, BUFF_SPEED, SPEED_SMALL);
    add(chara.criticalPercent, BUFF_CRITICAL);
    add(chara.evasionPercent, BUFF_EVASION);
    add(chara.physicalResist, PHYSICAL_RESIST_UP, PHYSICAL_DEFENSE_UP);
    add(chara.magicResist, MAGIC_RESIST_UP, MAGIC_DEFENSE_UP);
    add(chara.ailmentResist, BUFF_AILMENT_RESIST);
    // Finds the resistance by the ailment's position, so the resist types must follow the same
    // order as the ailments.
    for (StatusType ailment : {POISON, SLEEP, PARALYSIS, SILENT, PHANTOM})
        add(OwnResist(chara, ailment), Nth(BUFF_POISON_RESIST, PositionOf(ailment, POISON)));
}

} // namespace

void SetParamEx(Chara& chara, const UserUnit& userUnit)
{
    // Needs `abilityId` to be filled in already.
    const AbilityData& row = FindAbility(chara.abilityId);
    chara.ability.SetPercent(0, row.GetMinValue(userUnit.abilityLv));
    chara.ability.SetPercentMax(0, row.GetMaxValue(userUnit.abilityLv));
    chara.ability.SetType(0, chara.abilityId); // BaseUnitParam puts the row's type in its place
}

void BaseUnitParam(Side units, std::span<const UserUnit> userUnits)
{
    // Head starts don't add up: 10, 30 and 20 charge the summons with 30, once, after all units
    // are built.
    int headStart = 0;
    // The two lists are matched by slot, so they must be in the same order; a surplus in either is
    // ignored.
    for (size_t slot = 0; slot < std::min(units.size(), userUnits.size()); ++slot) {
        if (units[slot]->chara->masterId == 0)
            continue;
        UnitBuilder builder(*units[slot], userUnits[slot]);
        builder.Build();
        headStart = std::max(headStart, builder.AddSummonGauge());
    }
    BattleCoAbility::ChargeSummons(headStart);
}

void BaseMonsterParam(Side monsters)
{
    for (BattleCharaObj* monster : monsters) {
        if (monster->chara->masterId != 0)
            BaseMonsterParam(*monster);
    }
}

void BaseMonsterParam(BattleCharaObj& monster)
{
    Chara& chara = *monster.chara;
    // The order matters: this sets the figures that the abilities add to, the row supplies the
    // ability ids, and the gauge comes last because abilities may change the speed.
    Utils::SetMonsterParam(chara, chara.masterId, chara.lv);
    monster.mdata = &Tables().GetMonsterDataTable().At(chara.masterId);
    SetMonsterAbility(monster);
    chara.atb.timeMax = SpeedToActiveTime(chara.speed);
}

void SetMonsterAbility(BattleCharaObj& monster)
{
    // The slots come first, as the later steps look up abilities by type.
    FillMonsterSlots(monster);
    SetAbilityEntries(monster);
    // Resistances by element are replaced, while the bonuses below are added on top and would
    // count twice on a second call.
    for (int element = 0; element < BattleClass::ELEMENT_COUNT; ++element)
        SetSaturated(OwnElementResist(*monster.chara, element), AbilityElementResist(monster, element));
    AddMonsterBonuses(monster);
}

void InitHate(BattleCharaObj& unit)
{
    Chara& chara = *unit.chara;
    int hate = unit.selfIndex < PARTY_DIV_LINE ? FRONT_ROW_HATE : BACK_ROW_HATE;
    // Both types count, from weapon, accessory and own ability. A front unit with 10, 5 and 15
    // starts at 60 + 30 = 90.
    for (StatusType type : {HATE, HATE_SMALL}) {
        hate = Sum(hate, WeaponAbilityParam(unit.weapon, type), AccessoryParam(chara.accessoryMasterId, type),
            chara.ability.GetPercent(CompareAbility(chara.ability, type, AbilityGroup::Own)));
    }
    // The same value goes towards all monsters. Reductions can't bring it below 1.
    chara.hateArray.fill(std::max(hate, 1));
}

void InitHateMonster(BattleCharaObj& monster)
{
    monster.chara->hateArray.fill(MONSTER_HATE);
}

const AccessoryListData& AccessoryOf(int masterId)
{
    // Static because a reference to it is returned and must outlive the call.
    static const AccessoryListData none;
    return masterId < 1 ? none : Tables().GetAccessoryListDataTable().At(masterId);
}

int WeaponAbilityParam(const Weapon& weapon, StatusType type)
{
    // Without this, a weapon slot whose type is NONE would match and give its value.
    if (type == NONE)
        return 0;
    // Two abilities of the same type add up: 5 and 3 give 8.
    return Sum(weapon.ability1 == type ? weapon.ability1Value : 0, weapon.ability2 == type ? weapon.ability2Value : 0);
}

int AccessoryParam(int masterId, StatusType type)
{
    const AccessoryListData& row = AccessoryOf(masterId);
    return Sum(row.ability1 == type ? row.ability1_base : 0, row.ability2 == type ? row.ability2_base : 0);
}

} // namespace game::BattleUtils
