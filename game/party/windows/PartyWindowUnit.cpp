/*
 * Fills a party's slots from one of three sources: the player's stock, the labyrinth's units or a
 * list of another player's units. Each setter walks all the slots, hands Draw a default icon where
 * there is no unit, and returns the totals gathered on the way. Draw adds hit points and attack;
 * bonuses are added by the setters themselves, and the labyrinth's adds none. Taps go through
 * Tell, which asks the slot what it shows.
 */
#include "game/party/windows/PartyWindowUnit.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/model/CharaIconParam.h"
#include "game/model/OtherUnitInfo.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/party/windows/PartySlot.h"

namespace game {
namespace {

constexpr auto FORMAT_SORTIE_COUNT = "<size=16px>{0}</size>/{1}";

UnitIconParam IconOf(const UnitInfoBase& unit, bool isDark)
{
    UnitIconParam icon = unit.iconParam();
    icon.flagDark = isDark;
    return icon;
}

void ShowSorties(Object& marks, const Labyrinth::LabyrinthUnitInfo& unit)
{
    Show(marks);
    marks.At("Death").SetActive(!unit.IsSurvival());
    // With 2 sorties out of 3 the text is "<size=16px>2</size>/3", so the count is sized apart
    // from the maximum.
    marks.At<Text>("Text").text = Format(FORMAT_SORTIE_COUNT, unit.sortieCount, unit.maxSortieCount);
}

} // namespace

REGISTER(PartyWindowUnit)

PartyTotals PartyWindowUnit::SetMyParty(MainPoolManager& pool, const Party::Slots& ids)
{
    PartyTotals totals;
    for (int index = 0; index < Party::UNIT_SLOTS; ++index) {
        UnitIconParam icon;
        // An id that finds no unit leaves the icon at its defaults, and the slot is still drawn,
        // which clears what it showed before.
        if (const auto unit = Share::Get().param.GetStockUnitInfo(ids[index])) {
            icon.Set(*unit, false, true);
            totals.AddBonus(*unit);
        }
        Draw(pool, index, icon, totals);
    }
    return totals;
}

PartyTotals PartyWindowUnit::SetLabyrinthParty(MainPoolManager& pool, std::span<const int> masterIds)
{
    const Labyrinth::LabyrinthInfo& labyrinth = Share::Get().param.labyrinthInfo;
    PartyTotals totals;
    for (int index = 0; index < Party::UNIT_SLOTS; ++index) {
        // The list may be shorter than the party: with 4 ids, slots 4 and 5 get null and are drawn
        // empty.
        const auto unit = index < std::ssize(masterIds) ? labyrinth.GetUnitInfo(masterIds[index]) : nullptr;
        Draw(pool, index, unit ? IconOf(*unit, !unit->IsSurvival()) : UnitIconParam(), totals);
        // Has to follow Draw, which hides "LabyrinthOnly"; in the other order the marks would
        // never be seen.
        if (unit)
            ShowSorties(memberLayouts[index]->At("LabyrinthOnly"), *unit);
    }
    return totals;
}

PartyTotals PartyWindowUnit::SetOtherParty(MainPoolManager& pool, std::span<const OtherUnitInfo> units)
{
    PartyTotals totals;
    for (int index = 0; index < Party::UNIT_SLOTS; ++index) {
        // A master id of 0 marks a gap inside the list, so the units after it keep their own
        // slots.
        const bool isFilled = index < std::ssize(units) && units[index].masterId != 0;
        Draw(pool, index, isFilled ? IconOf(units[index], false) : UnitIconParam(), totals);
        if (isFilled)
            totals.AddBonus(units[index].masterId, units[index].weaponMId, units[index].accessoryMId);
    }
    return totals;
}

void PartyWindowUnit::Draw(MainPoolManager& pool, int index, const UnitIconParam& unit, PartyTotals& totals)
{
    PartySlot& slot = *memberLayouts.at(index);
    slot.Draw(pool, unit);
    // The same slots serve every kind of party, so marks left from a labyrinth party are taken
    // away on each drawing.
    Hide(slot.At("LabyrinthOnly"));
    totals.Add(unit.hp, unit.atk);
}

void PartyWindowUnit::Tell(const UnitEvent& event, int index) const
{
    if (const int masterId = memberLayouts.at(index)->MasterId())
        event(masterId, index);
}

} // namespace game
