/*
 * Checks a party against a battle's conditions before it sets out. ObjectionToSortie tests the
 * members' state first, then the battle's restriction through Admits, then the items, and returns
 * at the first failure, so the order of the tests decides which message the player sees. IsUnarmed
 * is a separate test that does not enter into the objection.
 */
#include "game/labyrinth/map/Sortie.h"

#include "game/core/rules/BitFlags.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/labyrinth/LabyrinthRestrictionData.h"
#include "game/data/records/labyrinth/LabyrinthTypeData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/labyrinth/LabyrinthUtils.h"
#include "game/labyrinth/Season.h"

namespace game::Labyrinth {
namespace {

bool Admits(const LabyrinthRestrictionData& restriction, const LabyrinthUnitInfo& unit)
{
    const UnitListData& row = Tables().GetUnitListDataTable().At(unit.masterId);
    if (restriction.condition_type == RestrictionType::Element)
        return std::ranges::count(game::Utils::GetBitFlagElements(restriction.value), row.element) != 0;
    if (restriction.condition_type == RestrictionType::Rarity)
        return std::ranges::count(game::Utils::GetBitFlagRarities(restriction.value), row.rarity) != 0;
    // A restriction of another type than these two admits any unit.
    return true;
}

} // namespace

std::string ObjectionToSortie(const Party& party, const LabyrinthTypeBattleData& battle)
{
    using namespace std::ranges;
    const auto members = MembersOf(party);
    // none_of holds for an empty party, so it is turned away here. The all_of tests below would
    // let it through.
    if (none_of(members, &LabyrinthUnitInfo::IsBattle) || none_of(members, &LabyrinthUnitInfo::IsSurvival))
        return Utils::MESSAGE_CONFIRM_NO_UNIT;
    if (!all_of(members, &LabyrinthUnitInfo::IsPossibleSortie))
        return Utils::MESSAGE_CONFIRM_NO_UNIT_2;

    const auto& restriction = Tables().GetTable<LabyrinthRestrictionData>().At(battle.restriction_id);
    if (!all_of(members, [&](const auto& unit) { return Admits(restriction, *unit); })) {
        return fmt::format(
            "{}\n\n<size=24px><color=red>{}</color></size>", Utils::MESSAGE_CONFRIM_NO_RESTRICTION, restriction.name);
    }
    return game::Utils::HasItem(battle.items) ? "" : Utils::MESSAGE_CONFIRM_NO_ITEM;
}

// One weapon or accessory on a single member makes this false; a party without members counts as
// unarmed.
bool IsUnarmed(const Party& party)
{
    return std::ranges::all_of(
        MembersOf(party), [](const auto& unit) { return unit->weaponUId == 0 && unit->accessoryUId == 0; });
}

} // namespace game::Labyrinth
