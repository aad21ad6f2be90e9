/*
 * Counts what the player owns, tests lists of needs against it, and words abilities for the
 * forge's pages. Equipment is counted when a StockCounts is made, so one object should serve one
 * pass over a list and not be kept across changes of the stock.
 */
#include "game/equipment/forge/Needs.h"

#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/equipment/AbilityExt.h"
#include "game/equipment/forge/MaterialSlot.h"
#include "game/model/Weapon.h"

namespace game {
namespace {

using KindParam::Category;

// Takes the value as int or float, so that both overloads of AbilityText share it. A type without
// data gives an empty text.
std::string TextOf(SkillParam::StatusType type, auto value)
{
    if (type == SkillParam::StatusType::NONE)
        return "なし";
    const AbilityData* data = Utils::GetAbilityData(type);
    return data ? AbilityExt::ToName(*data, value) : "";
}

} // namespace

StockCounts::StockCounts()
{
    for (const auto& weapon : Share::Get().param.stockWeaponInfoList)
        ++pieces[{Category::Weapon, weapon->masterId}];
    for (const auto& accessory : Share::Get().param.stockAccessoryInfoList)
        ++pieces[{Category::Accessory, accessory->masterId}];
}

// Equipment comes from the counts taken at construction, 0 if there is none; everything else is
// looked up at the time of the call.
int StockCounts::Of(Category category, int masterId) const
{
    if (!IsEquipment(category))
        return Utils::GetStockCount(category, masterId);
    const auto found = pieces.find({category, masterId});
    return found == pieces.end() ? 0 : found->second;
}

// For each need, adds up what all needs together take of that piece. Two slots that take one each
// of the weapon that is also set aside make 1 + 1 + 1, so three must be owned. An empty list is
// covered.
bool StockCounts::Covers(std::span<const ItemInfo> needs, int withoutWeapon) const
{
    return std::ranges::all_of(needs, [&](const ItemInfo& need) {
        int needed = need.category == Category::Weapon && need.id == withoutWeapon ? 1 : 0;
        for (const ItemInfo& other : needs) {
            // The need itself is recognised by its address, so it counts once; others join only if
            // they are the same equipment.
            if (&other == &need
                || (IsEquipment(need.category) && other.category == need.category && other.id == need.id))
                needed += other.num;
        }
        // Master id 0 marks an empty slot, which asks for nothing.
        return need.id == 0 || Of(need.category, need.id) >= needed;
    });
}

std::string AbilityText(SkillParam::StatusType type, int value)
{
    return TextOf(type, value);
}

std::string AbilityText(SkillParam::StatusType type, float value)
{
    return TextOf(type, value);
}

std::string TandemName(const Weapon& weapon)
{
    const TandemSkillData* row =
        weapon.tandemMId != 0 ? Tables().GetTandemSkillDataTable().Find(weapon.tandemMId) : nullptr;
    return row ? row->name : "";
}

} // namespace game
