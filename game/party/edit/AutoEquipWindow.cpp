/*
 * Drives one window with two views: a choice of what to equip for, and the party's totals before
 * and after. Open keeps the caller's action; the OK and close buttons both lead to Answer, which
 * closes the window and then passes on the chosen index and whether it was confirmed. OpenResult
 * gets its totals by dressing temporary copies of the current party's units in the given pieces.
 */
#include "game/party/edit/AutoEquipWindow.h"

#include "engine/ui/Text.h"
#include "game/core/rules/UnitParameters.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/party/windows/PartyTotals.h"
#include "game/party/windows/PartyWindowStatus.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {
namespace {

using namespace EditEquip;

constexpr auto TITLE_SORT = "おまかせ装備", TITLE_RESULT = "装備変更";

// The unit in that slot of the current party, if it wore those pieces. All 0 for an empty slot.
Chara UnitWearing(size_t slot, const Equipment& pieces, Type editType)
{
    Param& param = Share::Get().param;
    // The labyrinth has its own current party and its own unit records, so both the look-up and
    // the dressing differ from those of the ordinary party.
    if (editType == Type::Labyrinth) {
        Labyrinth::LabyrinthUnitInfo unit;
        if (const auto elected =
                param.labyrinthInfo.GetUnitInfo(param.labyrinthInfo.partyInfo.Current().units.at(slot)))
            unit.Set(*elected, pieces[Slot::Weapon], pieces[Slot::Accessory]);
        return unit.chara;
    }
    Chara chara;
    if (const auto owned = param.GetStockUnitInfo(param.party.edit[param.party.Current()].at(slot))) {
        // The bare figures come first and the given pieces go on top. What the unit really wears
        // plays no part, so the two totals differ by the pieces alone.
        Utils::SetParamCharaNonEquip(chara, *owned);
        Utils::SetParamCharaEquip(chara, pieces[Slot::Weapon], pieces[Slot::Accessory]);
    }
    return chara;
}

PartyTotals CalcUnitStatus(std::span<const Equipment> equipment, Type editType)
{
    PartyTotals totals;
    // The position in the span is the slot in the current party, so callers must pass the pieces
    // in slot order.
    for (size_t slot = 0; slot < equipment.size(); ++slot) {
        const Chara chara = UnitWearing(slot, equipment[slot], editType);
        totals.Add(chara.hp, chara.attack);
    }
    return totals;
}

} // namespace

REGISTER(AutoEquipWindow)

void AutoEquipWindow::Open(ResultAction action)
{
    resultAction = std::move(action);
    // Shows the last confirmed choice again: currentIndex outlives the closing of the window until
    // Init resets it to 0.
    buttonExToggleGroup->ChangeButtonFlag(currentIndex, false);
    OpenView(false);
}

void AutoEquipWindow::OpenResult(
    std::span<const Equipment> before, std::span<const Equipment> after, EditEquip::Type editType)
{
    // Drops the action left from the choice, so that closing the result doesn't report to the page
    // a second time.
    resultAction = {};
    statusBefore->Set(CalcUnitStatus(before, editType));
    statusAfter->Set(CalcUnitStatus(after, editType));
    OpenView(true);
}

void AutoEquipWindow::OpenView(bool isResult)
{
    titleText->text = isResult ? TITLE_RESULT : TITLE_SORT;
    // Both are set each time, as the window may last have shown the other view.
    SetActive(sortObject, !isResult);
    SetActive(resultObject, isResult);
    UIWindowBase::Open();
}

void AutoEquipWindow::OnClickOkButton()
{
    PlaySound("OK2");
    // Read only on OK. Closing the window leaves the earlier index in place and passes that on
    // with isConfirmed false.
    currentIndex = buttonExToggleGroup->GetTrueNum();
    Answer(true);
}

void AutoEquipWindow::Answer(bool isConfirmed)
{
    // The action runs from Close's callback and not at once, so it may open a window of its own.
    Close([this, isConfirmed] { resultAction(static_cast<IndexType>(currentIndex), isConfirmed); }, !isConfirmed);
}

} // namespace game
