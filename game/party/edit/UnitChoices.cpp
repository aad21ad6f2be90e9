/*
 * Keeps all candidates in listBaseUnit and the filtered, ordered ones in listViewUnit; both point
 * to the same objects. After a Set method, Sort has to rebuild the view and Mark has to set the
 * flags of the new units. Mark works on the base list, so its flags also reach the view, where
 * LookOf turns them into what a cell shows.
 */
#include "game/party/edit/UnitChoices.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/ui/sorting/ListSort.h"

namespace game {
namespace {

using Unit = MainCharaEditUnitParam;

// The number of unit slots for one that isn't in the party.
int SlotOf(const Unit& unit, const Party::Slots& party)
{
    return static_cast<int>(std::find(party.begin(), party.begin() + Party::UNIT_SLOTS, unit.uniqueId) - party.begin());
}

} // namespace

void UnitChoices::SetPossessionUnit()
{
    listBaseUnit.clear();
    for (const auto& owned : Share::Get().param.stockUnitInfoList) {
        Unit& unit = *listBaseUnit.emplace_back(std::make_shared<Unit>());
        unit.Set(*owned, false, true);
        unit.uniqueId = owned->uniqueId;
        unit.charaId = Tables().GetUnitListDataTable().At(owned->masterId).chara_id;
    }
    UpdateFavorites();
}

void UnitChoices::SetCorpsUnit()
{
    listBaseUnit.clear();
    for (const auto& elected : Share::Get().param.labyrinthInfo.unitInfoList) {
        Unit& unit = *listBaseUnit.emplace_back(std::make_shared<Unit>());
        static_cast<UnitIconParam&>(unit) = elected->iconParam();
        unit.getUnixTime = elected->unixGetTime;
        // Here the master id serves as unique id, so the party given to Sort and Mark must hold
        // master ids too.
        unit.uniqueId = elected->masterId;
        unit.charaId = elected->charaId;
    }
}

void UnitChoices::UpdateFavorites()
{
    // Looks each unit up in the stock and uses the result unchecked, so it is meant for a list
    // from SetPossessionUnit whose units are still owned.
    for (const auto& unit : listBaseUnit)
        unit->flagFavaorite = Share::Get().param.GetStockUnitInfo(unit->uniqueId)->flagFavorite;
}

void UnitChoices::Sort(const UnitSort& settings, const Party::Slots& party)
{
    ListSort::Rows<UnitSort> rows;
    std::ranges::transform(listBaseUnit, std::back_inserter(rows), UnitSort::SortParam::Of);
    listViewUnit.clear();
    for (const UnitSort::SortParam& row : ListSort::SortUnit(rows, settings))
        listViewUnit.push_back(std::static_pointer_cast<Unit>(std::any_cast<std::shared_ptr<UnitIconParam>>(row.obj)));
    // Members get their slot as key and all others the same higher number; being stable, the sort
    // keeps the others in the order chosen above.
    std::ranges::stable_sort(listViewUnit, {}, [&](const auto& unit) { return SlotOf(*unit, party); });
}

void UnitChoices::Mark(const Party::Slots& party, std::optional<int> editedSlot)
{
    markedParty = party;
    isOneSlot = editedSlot.has_value();
    std::vector<const Unit*> members;
    // A slot whose id isn't in the list adds no member, so the party counts as full only if every
    // unit slot is found.
    for (int slot = 0; slot < Party::UNIT_SLOTS; ++slot) {
        if (const Unit* member = Find(party[slot]))
            members.push_back(member);
    }
    const Unit* replaced = editedSlot ? Find(party.at(*editedSlot)) : nullptr;
    for (const auto& unit : listBaseUnit) {
        unit->flagSelect = SlotOf(*unit, party) < Party::UNIT_SLOTS;
        unit->flagEdit = std::ranges::count(members, unit->masterId, &Unit::masterId) != 0;
        // The unit being replaced leaves the party, so its character doesn't block others. If it
        // is character 7, another unit of character 7 may take its place.
        unit->flagSameCharaId = std::ranges::count(members, unit->charaId, &Unit::charaId) != 0
            && !(replaced && replaced->charaId == unit->charaId);
        unit->flagFullSelect = members.size() == Party::UNIT_SLOTS;
    }
}

const Unit* UnitChoices::Find(int64_t uniqueId) const
{
    const auto found = std::ranges::find(listBaseUnit, uniqueId, &Unit::uniqueId);
    return found != listBaseUnit.end() ? found->get() : nullptr;
}

UnitChoices::Look UnitChoices::LookOf(int index) const
{
    using enum AtlasAccessor::IconFrontInfo;
    const auto refused = [](AtlasAccessor::IconFrontInfo badge) { return Look{false, true, badge}; };
    const Unit& unit = (*this)[index];
    // Comes first: with one slot to change, any unit sharing a master id with a member is refused,
    // even another copy of it.
    if (isOneSlot && unit.flagEdit)
        return refused(EDIT_PARTY);
    // Stays clickable. Slot 2 shows the number 3, and the icon is dark only until the party is
    // full.
    if (unit.flagSelect)
        return {.isDark = !unit.flagFullSelect, .slotNumber = SlotOf(unit, markedParty) + 1};
    if (!isOneSlot && unit.flagFullSelect)
        return refused(NONE);
    return unit.flagSameCharaId ? refused(EDIT_SAME) : Look();
}

} // namespace game
