/*
 * Works out what a character's abilities are worth and enters them in its status list. Each
 * ability slot has a type, a percent and a second value, GetPercentMax, which some callers read as
 * a mask of elements, rarities or jobs. Lookups either pick the best slot through CompareAbility,
 * where -1 means none, or add up all fitting slots through SumOfSlots. The treaty functions read
 * entries of the status list, and the last functions write such entries.
 */
#include "game/battle/rules/AbilitySlots.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/Targets.h"
#include "game/core/utils/CrashReport.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/battle/AbilityData.h"
#include "game/data/records/units/UnitListData.h"

namespace game::BattleUtils {
namespace {

using BattleClass::Ability;

constexpr float ABILITY_ENTRY_TIME = 999;
constexpr int SLOT_RARITIES = 4; // N to SSR

// A search for NONE finds nothing, even in a slot whose stored type is NONE.
bool Holds(const Ability& ability, int slot, StatusType type)
{
    return type != StatusType::NONE && ability.GetType(slot) == ToInt(type);
}

// Slot 0 is the character's own, 1 and 2 belong to the weapon, and 3 and above to accessories.
AbilityGroup GroupOfSlot(int slot)
{
    return slot == 0 ? AbilityGroup::Own : slot <= 2 ? AbilityGroup::Weapon : AbilityGroup::Accessory;
}

// Slots of the same type add up: 10 and 15 give 25. The filter is handed the slot's GetPercentMax,
// and it is up to the caller what that value means.
int SumOfSlots(const BattleCharaObj& actor, StatusType type, auto acceptsMask)
{
    const Ability& ability = actor.chara->ability;
    int sum = 0;
    for (int slot = 0; slot < Ability::SLOT_COUNT; ++slot) {
        if (Holds(ability, slot, type) && acceptsMask(ability.GetPercentMax(slot)))
            sum += ability.GetPercent(slot);
    }
    return sum;
}

} // namespace

// An unknown id is reported and answered with the first row, so the caller gets a valid reference
// as long as the table is not empty.
const AbilityData& FindAbility(int masterId)
{
    if (const AbilityData* row = Tables().GetAbilityDataTable().Find(masterId))
        return *row;
    Utils::CrashReport("FindAbility()", "id=" + std::to_string(masterId));
    return Tables().GetAbilityDataTable().At(0);
}

const AbilityData& FindWeaponAbility(StatusType type)
{
    const auto& table = Tables().GetAbilityDataTable();
    // The first row of this type in table order wins. Without one the first row of the table is
    // returned, here without a report.
    const AbilityData* row = table.FindFirst([&](const AbilityData& ability) { return ability.ability_type == type; });
    return row ? *row : table.At(0);
}

// Answers with a slot, not a percent, and with -1 if nothing fits. Own looks at ability.type alone
// and can only give slot 0.
int CompareAbility(const Ability& ability, StatusType type, AbilityGroup group)
{
    if (group == AbilityGroup::Own)
        return ability.type == ToInt(type) ? 0 : -1;
    int best = -1;
    for (int slot = 0; slot < Ability::SLOT_COUNT; ++slot) {
        const bool counts = Holds(ability, slot, type) && (group == AbilityGroup::All || group == GroupOfSlot(slot));
        // The strict comparison leaves a tie with the lower slot: 10, 20 and 20 in slots 1, 2 and
        // 3 give slot 2.
        if (counts && (best < 0 || ability.GetPercent(slot) > ability.GetPercent(best)))
            best = slot;
    }
    return best;
}

int CompareAbility(const BattleCharaObj& actor, StatusType type)
{
    return CompareAbility(actor.chara->ability, type);
}

bool HasAbility(const BattleCharaObj& actor, StatusType type)
{
    return CompareAbility(actor, type) >= 0;
}

bool HasStanceAbility(const BattleCharaObj& actor, StatusType type)
{
    return actor.IsUnit() && HasAbility(actor, type) && CheckBuffStatus(actor, StatusType::COUNTER);
}

// The percent of the best slot, or the caller's own value when the ability is missing, so that a
// missing ability can be told from one of 0 percent.
int CompareAbilityArray(const BattleCharaObj& actor, int otherwise, StatusType type)
{
    const int slot = CompareAbility(actor, type);
    return slot < 0 ? otherwise : actor.chara->ability.GetPercent(slot);
}

int GetAbilitySuccessPercent(const BattleCharaObj& actor, StatusType type)
{
    return CompareAbilityArray(actor, 0, type);
}

int AbilityLimit(const BattleCharaObj& actor, StatusType type)
{
    return actor.chara->ability.GetPercentMax(CompareAbility(actor, type));
}

// Adds the best slot of each group, not all slots. With 10 in the own slot, 5 and 8 on the weapon
// and 3 on an accessory this gives 21, where CompareAbilityArrayAllAdd2 gives 26.
int CompareAbilityArrayAllAdd(const Chara& chara, StatusType type)
{
    int sum = 0;
    for (AbilityGroup group : {AbilityGroup::Own, AbilityGroup::Weapon, AbilityGroup::Accessory})
        sum += chara.ability.GetPercent(CompareAbility(chara.ability, type, group));
    return sum;
}

int CompareAbilityArrayAllAdd2(const BattleCharaObj& actor, StatusType type)
{
    return SumOfSlots(actor, type, [](int) { return true; });
}

int CompareAbilityElement(const BattleCharaObj& actor, StatusType type)
{
    return SumOfSlots(
        actor, type, [&](int mask) { return MaskHas(mask, ToInt(actor.element), BattleClass::ELEMENT_COUNT); });
}

int CompareAbilityRarity(const BattleCharaObj& actor, StatusType type)
{
    // Without udata there is no rarity to test, so no slot is accepted and the sum is 0.
    return SumOfSlots(
        actor, type, [&](int mask) { return actor.udata && MaskHas(mask, ToInt(actor.udata->rarity), SLOT_RARITIES); });
}

int ProximateValue(const BattleCharaObj& actor, StatusType type)
{
    // Asking HasAbility first also makes sure that AbilityLimit below has a real slot to read.
    if (actor.IsMonster() || !HasAbility(actor, type))
        return 0;
    // The jobs come from the best slot only, while the percents of all slots are added. With slots
    // of 10 and 5 and two living neighbours of a fitting job, the result is 15 * 2 = 30.
    const int jobs = AbilityLimit(actor, type);
    const auto count = std::ranges::count_if(
        ApproximateCheck(actor, SkillParam::TargetType::APPROXIMATE), [&](const BattleCharaObj* neighbour) {
            return neighbour->IsAlive() && MaskHas(jobs, ToInt(neighbour->job), ToInt(UnitParam::Job::MAX));
        });
    return CompareAbilityArrayAllAdd2(actor, type) * static_cast<int>(count);
}

int AbilityElementResist(const BattleCharaObj& actor, int element)
{
    // Nth counts on from the fire resistance, so the resistance types must stand in StatusType in
    // the order of the elements.
    return CompareAbilityArrayAllAdd2(actor, Nth(StatusType::BUFF_FIRE_RESIST, element))
        + CompareAbilityArrayAllAdd2(actor, StatusType::ALL_ELEMENT_DEFENCE);
}

int PurelyCount(const BattleCharaObj& actor)
{
    return static_cast<int>(std::ranges::count_if(actor.Allies(), [&](const BattleCharaObj* ally) {
        const int id = ally->chara->masterId;
        // Allies with the actor's own id are left out, which also excludes the actor itself. Two
        // allies that share another listed id count as two.
        return id != actor.chara->masterId && std::ranges::count(Common::PURELY_IDS, id) > 0;
    }));
}

int CheckTreatyValue(const BattleCharaObj& actor, StatusType type)
{
    const auto* entry = FindTreatyEntry(actor, type);
    return entry ? entry->statusIndex : -1;
}

// Turns the -1 for a missing treaty into 0, so that the result can be added.
int TreatyBonus(const BattleCharaObj& actor, StatusType type)
{
    return std::max(CheckTreatyValue(actor, type), 0);
}

int CompareAbilityTreatyValue(const BattleCharaObj& actor, int slot, int treatyValue)
{
    const int percent = actor.chara->ability.GetPercent(slot);
    // The two values do not add up, the larger one counts: 20 percent with a treaty of 30 gives
    // 30. A treaty value below 1 leaves the percent as it is.
    return treatyValue < 1 ? percent : std::max(percent, treatyValue);
}

int AbilityPlusTreaty(const BattleCharaObj& actor, StatusType type)
{
    return Sum(CompareAbilityArrayAllAdd2(actor, type), TreatyBonus(actor, type));
}

// Writes one entry and returns the position for the next. An unknown type or a position outside
// the list writes nothing and returns the position unchanged, so calls can be chained without
// checks.
int SetAbilityIcon(
    int position, StatusType type, int value, BattleCharaObj& actor, bool isSummonTreaty, int treatySkillId)
{
    const bool isKnown = ToInt(type) > 0 && ToInt(type) < STATUS_TYPE_COUNT;
    if (!isKnown || position < 0 || position >= BattleClass::BuffStatusArray::SLOT_COUNT)
        return position;
    // Emptied first, so that nothing of an earlier entry at this position remains in the fields
    // not set below.
    BattleClass::BuffStatus& entry = EntriesOf(actor).Get(position) = {};
    entry.statusType = type;
    entry.timeArray = ABILITY_ENTRY_TIME;
    entry.skillId = treatySkillId;
    entry.statusIndex = value;
    entry.charaIndex = static_cast<int8_t>(actor.selfIndex);
    entry.isAbility = true;
    entry.isSummonTreaty = isSummonTreaty;
    entry.isIconInactive = IsAbilityIconInactive(type);
    return position + 1;
}

int SetAbilityEntries(BattleCharaObj& actor)
{
    const Ability& ability = actor.chara->ability;
    int position = 0;
    // Slots without a known type do not advance the position, so the entries stand without gaps:
    // with slots 0 and 2 filled and 1 empty, they land at 0 and 1.
    for (int slot = 0; slot < Ability::SLOT_COUNT; ++slot)
        position = SetAbilityIcon(position, StatusType{ability.GetType(slot)}, ability.GetPercent(slot), actor);
    return position;
}

void AddAbilityIcon(BattleCharaObj& actor, StatusType type, int value, bool isSummonTreaty, int treatySkillId)
{
    // If FindFree answers with a negative number, the entry at position 0 is overwritten.
    SetAbilityIcon(std::max(EntriesOf(actor).FindFree(), 0), type, value, actor, isSummonTreaty, treatySkillId);
}

} // namespace game::BattleUtils
