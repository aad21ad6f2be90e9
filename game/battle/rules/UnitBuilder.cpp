/*
 * Turns a unit's base values into its battle values by adding own ability, weapon, accessory,
 * stones, treaties and companions. Build runs the steps in order: figures first, then the ability
 * slots, then the status entries, and last the values that are read back from those entries. The
 * helpers in the middle each total some of the sources, and the setters decide which are points
 * and which percentages. Results overwrite the inputs in the same Chara, so Build may run only
 * once for a unit.
 */
#include "game/battle/rules/UnitBuilder.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Parameters.h"
#include "game/battle/rules/StatusFields.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/UserUnit.h"

namespace game {

using namespace BattleUtils;
using enum StatusType;

namespace {

constexpr int STONE_RARITIES = 5; // unlike a slot's mask, a stone's has N on the right and UR on the left
constexpr float GAUGE_AT_START = 0.33f;
constexpr int KNIGHT_DEFENSE = 150;

} // namespace

// The treaties are gathered here already, so the unit's Chara and master record and the summons in
// Share must be in place beforehand.
UnitBuilder::UnitBuilder(BattleCharaObj& unit, const UserUnit& handedOver)
    : unit(unit), chara(*unit.chara), handedOver(handedOver), treaty(unit)
{
}

// The figures come first: they are to see only the unit's own ability in the slots.
void UnitBuilder::Build()
{
    const AbilityData& own = FindAbility(chara.ability.type);
    chara.ability.type = ToInt(own.ability_type);
    chara.ability.skillId = own.status_id;

    SetAttack();
    SetDefense();
    SetHp();
    SetAgility();
    SetResists();
    AddWeaponAbility();
    SetElementResists();
    SetAbility();
    // Must follow SetAbility, so that a treaty's HP_DOWN_REGEN interval replaces the one from an
    // ability, and precede SetSkill, which looks for the treaty entries.
    treaty.SetAbilityTreaty(unit);
    SetSkill();
    if (IsQuest(QuestType::Labyrinth))
        SetLabyrinthBonuses();
    // Needs the final speed from SetAgility. The gauge opens at about a third: a maximum of 3
    // seconds starts at 0.99.
    chara.atb.timeMax = SpeedToActiveTime(chara.speed);
    chara.atb.time = chara.atb.timeMax * GAUGE_AT_START;
}

int UnitBuilder::AddSummonGauge() const
{
    // The best single source counts, not the sum: 10, 25 and 15 give 25. Negative values end at 0.
    return std::max({0, Own({SUMMON_GAUGE_BEGIN}), WeaponAbilityParam(unit.weapon, SUMMON_GAUGE_BEGIN),
        AccessoryParam(chara.accessoryMasterId, SUMMON_GAUGE_BEGIN)});
}

int UnitBuilder::Own(Types types) const
{
    // The percent counts in full or not at all, depending on whether the unit's own ability is one
    // of the types.
    return std::ranges::count(types, static_cast<StatusType>(chara.ability.type)) ? chara.ability.percent : 0;
}

int UnitBuilder::Equipment(Types types) const
{
    int sum = 0;
    for (StatusType type : types)
        sum = Sum(sum, WeaponAbilityParam(unit.weapon, type), AccessoryParam(chara.accessoryMasterId, type));
    return sum;
}

int UnitBuilder::Stones(Types types, StatusType byElement, StatusType byRarity) const
{
    // Outside the Labyrinth stones are worth nothing, so callers can add them without asking.
    if (!IsQuest(QuestType::Labyrinth))
        return 0;
    // Turns the rarity round to fit the mask: value 0 becomes position 4, and value 4 becomes
    // position 0.
    const int rarityFromLeft = STONE_RARITIES - 1 - ToInt(unit.udata->rarity);
    int sum = 0;
    for (const UserUnit::UserAbility& stone : handedOver.abilities) {
        const auto type = static_cast<StatusType>(stone.ability);
        // A stone counts once, even if it fits in more than one way. The element and rarity types
        // also need the unit's own kind in the stone's mask.
        const bool applies = std::ranges::count(types, type) > 0
            || (type == byElement && MaskHas(stone.flag, ToInt(unit.element), BattleClass::ELEMENT_COUNT))
            || (type == byRarity && MaskHas(stone.flag, rarityFromLeft, STONE_RARITIES));
        // Keeps an empty stone out even where a caller passes NONE as one of the types.
        if (applies && type != NONE)
            AddSaturated(sum, stone.Value());
    }
    return sum;
}

int UnitBuilder::EquipmentAndKind(Types types, StatusType byElement, StatusType byRarity) const
{
    return Sum(Equipment(types), CompareAbilityElement(unit, byElement), CompareAbilityRarity(unit, byRarity));
}

int UnitBuilder::AllPoints(Types types, StatusType byElement, StatusType byRarity) const
{
    // Leaves out what Own gives; setters that want it add it themselves.
    return Sum(EquipmentAndKind(types, byElement, byRarity), Stones(types, byElement, byRarity), treaty.Of(types));
}

int UnitBuilder::Company(StatusType byNeighbours, StatusType byPureMonsters) const
{
    // The neighbour bonus is added once, the other for each monster counted: 3 of them at 5 give
    // 15. The product is widened so that it cannot overflow before Sum takes it.
    return Sum(ProximateValue(unit, byNeighbours),
        int64_t{PurelyCount(unit)} * WeaponAbilityParam(unit.weapon, byPureMonsters));
}

// Weapon and accessory are truncated apart.
int64_t UnitBuilder::EquipmentShare(int64_t base, StatusType type) const
{
    // With a base of 150 and 1 percent from each, the shares are 1 and 1, where 2 percent at once
    // would give 3.
    return WidePercent(base, WeaponAbilityParam(unit.weapon, type))
        + WidePercent(base, AccessoryParam(chara.accessoryMasterId, type));
}

void UnitBuilder::SetAttack()
{
    const Types types{ATTACK_UP, ATTACK_SMALL};
    const int points = EquipmentAndKind(types, ELEMENT_UNIT_ATTACK_UP, RARITY_UNIT_ATTACK_UP);
    int attack = Percent(Sum(chara.attack, unit.weapon.attack, points), 100);
    attack = AddPercent(attack, Company(PROXIMATE_ATTACK_UP, PURELY_MONSTER_ATTACK_UP));
    // Stones and equipment both work on the attack as the company bonus left it, so neither raises
    // the other. The treaties come last and raise the whole.
    attack = Sum(AddPercent(attack, Stones(types, ELEMENT_UNIT_ATTACK_UP, RARITY_UNIT_ATTACK_UP)),
        EquipmentShare(attack, BUFF_ATTACK));
    chara.attack = AddPercent(attack, treaty.Of({BUFF_ATTACK, ATTACK_UP}));
}

void UnitBuilder::SetDefense()
{
    // All rates are added up and applied once, while the own ability goes in as points before
    // them. A defense of 200 with 10 of its own and bonuses of 50 becomes 210 at 150 percent,
    // which is 315.
    const int rate = Sum(100, AllPoints({BUFF_DEFENSE}, ELEMENT_UNIT_DAMAGE_DEFENSE_UP, RARITY_UNIT_DAMAGE_DEFENSE_UP),
        Stones({ALL_ELEMENT_DEFENCE}), Company(PROXIMATE_DEFENSE_UP, PURELY_MONSTER_DEFENSE_UP));
    const int defense = Percent(Sum(chara.defense, Own({BUFF_DEFENSE})), rate);
    chara.defense = AddKnightBonus(defense, unit, "KNIGHT_DEFENSE_UP", KNIGHT_DEFENSE);
}

void UnitBuilder::SetHp()
{
    const Types types{HP_UP, HP_SMALL};
    int64_t hp = chara.hp + EquipmentAndKind(types, ELEMENT_UNIT_HP_UP, RARITY_UNIT_HP_UP);
    // Both shares are taken from the value before this line. From 1000, equipment at 20 and stones
    // at 10 percent give 1300, and a treaty of 10 percent then makes 1430.
    hp += EquipmentShare(hp, HP_BUFF) + WidePercent(hp, Stones(types, ELEMENT_UNIT_HP_UP, RARITY_UNIT_HP_UP));
    chara.hpMax = hp + WidePercent(hp, treaty.Of({HP_UP, HP_BUFF}));
    // In the Labyrinth a unit that has already fought keeps the hit points it had left, though its
    // maximum is worked out anew. Otherwise it starts full.
    chara.hp = IsQuest(QuestType::Labyrinth) && handedOver.isDoneSortie ? handedOver.hp : chara.hpMax;
}

void UnitBuilder::SetAgility()
{
    // These three are plain sums of points; no percentage is applied to the base.
    chara.speed = Sum(chara.speed, AllPoints({BUFF_SPEED, SPEED_SMALL}, ELEMENT_UNIT_SPEED_UP, RARITY_UNIT_SPEED_UP),
        ProximateValue(unit, PROXIMATE_SPEED_UP));
    chara.criticalPercent = Sum(chara.criticalPercent, Own({BUFF_CRITICAL}),
        AllPoints({BUFF_CRITICAL}, ELEMENT_UNIT_CRITICAL_UP, RARITY_UNIT_CRITICAL_UP));
    chara.evasionPercent = Sum(chara.evasionPercent, Own({BUFF_EVASION}), AllPoints({BUFF_EVASION}));
}

void UnitBuilder::SetResists()
{
    const Types physical{PHYSICAL_RESIST_UP, PHYSICAL_DEFENSE_UP}, magic{MAGIC_RESIST_UP, MAGIC_DEFENSE_UP};
    chara.physicalResist = Sum(Common::DEFAULT_PHYSICAL_RESIST, Own(physical),
        AllPoints(physical, ELEMENT_UNIT_PHYSICAL_DEFENSE_UP, RARITY_UNIT_PHYSICAL_DEFENSE_UP),
        ProximateValue(unit, PROXIMATE_PHYSICAL_DEFENSE_UP));
    chara.magicResist = Sum(Common::DEFAULT_MAGIC_RESIST, Own(magic),
        AllPoints(magic, ELEMENT_UNIT_MAGIC_DEFENSE_UP, RARITY_UNIT_MAGIC_DEFENSE_UP),
        ProximateValue(unit, PROXIMATE_MAGIC_DEFENSE_UP));

    auto resist = [&](StatusType type) { return Sum(Own({type}), AllPoints({type})); };
    chara.ailmentResist = resist(BUFF_AILMENT_RESIST);
    // Pairs each ailment with its resistance by position, so both runs in StatusType must keep the
    // same order: POISON, at 0, takes BUFF_POISON_RESIST.
    for (StatusType ailment : {POISON, SLEEP, PARALYSIS, SILENT, PHANTOM})
        OwnResist(chara, ailment) = resist(Nth(BUFF_POISON_RESIST, PositionOf(ailment, POISON)));
}

void UnitBuilder::AddWeaponAbility()
{
    const AccessoryListData& accessory = AccessoryOf(chara.accessoryMasterId);
    // Counting starts past the unit's own ability. The weapon takes slots 1 and 2, the accessory 3
    // and 4, and each is written even when empty, so the places stay fixed.
    int slot = 1;
    for (auto [type, value] :
        {std::pair{unit.weapon.ability1, unit.weapon.ability1Value}, {unit.weapon.ability2, unit.weapon.ability2Value},
            {accessory.ability1, accessory.ability1_base}, {accessory.ability2, accessory.ability2_base}}) {
        chara.ability.SetType(slot, ToInt(type));
        chara.ability.SetPercent(slot, value);
        // The slot moves on in this last call, after all three values have gone to the same one.
        chara.ability.SetSkillId(slot++, FindWeaponAbility(type).status_id);
    }
}

void UnitBuilder::SetElementResists()
{
    // A treaty for all elements adds to each one: with 10 against fire and 5 against all, fire
    // gets 15 and the others 5.
    for (int element = 0; element < BattleClass::ELEMENT_COUNT; ++element) {
        SetSaturated(OwnElementResist(chara, element),
            Sum(AbilityElementResist(unit, element), treaty.Of({Nth(CUT_DAMAGE_FIRE, element), ALL_ELEMENT_DEFENCE})));
    }
}

void UnitBuilder::SetAbility()
{
    // The treaty bonuses already in the figures continue at the position where the unit's own
    // entries end.
    int position = SetAbilityEntries(unit);
    for (const SummonTreaty::Bonus& bonus : treaty.FigureBonuses())
        position = SetAbilityIcon(position, bonus.type, bonus.value, unit);
    if (HasAbility(unit, HP_DOWN_REGEN))
        chara.skill.hpDownAbilityInterval = AbilityLimit(unit, HP_DOWN_REGEN);
    // The countdown starts at a full interval, also when the interval was there before and no
    // ability has set it.
    chara.skill.hpDownAbilityTime = static_cast<float>(chara.skill.hpDownAbilityInterval);
}

void UnitBuilder::SetSkill()
{
    auto addRecast = [&](StatusType type, bool& isSet, int8_t& amount) {
        // A treaty's amount is read from its entry's statusIndex. The flag is set by the mere
        // presence of a treaty or ability, so it can be true with an amount of 0. The amount has
        // to fit in eight bits and is saturated.
        const BattleClass::BuffStatus* granted = FindTreatyEntry(unit, type);
        isSet = granted || HasAbility(unit, type);
        SetSaturated(amount, Sum(CompareAbilityArrayAllAdd2(unit, type), granted ? granted->statusIndex : 0));
    };
    addRecast(SKILL_REUSE_TIME, chara.ability.isSkillRecast, chara.ability.skillRecastIndex);
    addRecast(DAMAGE_SKILL_REUSE_TIME, chara.ability.isSkillRecastDamage, chara.ability.skillRecastDamage);
    SetSaturated(chara.skill.recast, FindSkill(chara.skill.id).recast_time);
    // Adds to the time already there instead of replacing it.
    chara.skill.gaugeTime += static_cast<float>(
        Sum(GetAbilitySuccessPercent(unit, SKILL_GAUGE_BEGIN), TreatyBonus(unit, SKILL_GAUGE_BEGIN)));
}

void UnitBuilder::SetLabyrinthBonuses()
{
    auto fill = [&](std::span<int> killers, StatusType type) {
        for (int& killer : killers)
            killer = Stones({std::exchange(type, Nth(type, 1))});
    };
    fill(chara.skill.labyrinthRaceKiller, BEAST_KILLER);
    fill(chara.skill.labyrinthJobKiller, WARRIOR_KILLER);
    fill(chara.skill.labyrinthElementKiller, FIRE_KILLER);
    chara.skill.labyrinthHealUp = Stones({HEAL, HEAL_SMALL, SKILL_HEAL_POINT_UP});
}

} // namespace game
