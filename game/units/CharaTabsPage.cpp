/*
 * Shows two lists, units and summons, in one grid, with typeProssession deciding which of them
 * drawing, taps and sorting refer to. CoLoadTabs loads the units and restores the tab and any
 * detail window from the given view; ShowTab fills the grid for the present tab. Unit cells and
 * taps go to UnitGridPage, while summons are handled here.
 */
#include "game/units/CharaTabsPage.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/party/edit/SummonChoices.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/sorting/CharaSorts.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/units/detail/SummonDetailWindow.h"

namespace game {

REGISTER(CharaTabsPage)

Task CharaTabsPage::CoLoadTabs(std::array<SortPageType, MAX> places, View view)
{
    sortPlaces = places;
    detailSummonId = 0;
    co_await CoLoadUnits({sortPlaces.begin(), sortPlaces.end()});
    windowSummonDetail = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();

    posScroll[typeProssession] = grid->GetScrollPosition();
    typeProssession = view.typeProssession;
    tabs->ChangeButtonFlag(typeProssession, false);
    ShowTab();
    if (view.detailUId != 0)
        OpenUnitDetail(view.detailUId);
    else if (view.detailSummonMId != 0)
        OpenSummonDetail(view.detailSummonMId);
}

void CharaTabsPage::ShowTab()
{
    const bool showsUnits = typeProssession == UNIT;
    sort->Select(sortPlaces[typeProssession]);
    if (!showsUnits)
        listScrollSummon = SummonChoices(sort->Settings<SummonSort>());
    grid->Replace(showsUnits ? listScrollUnit.size() : listScrollSummon.size(), posScroll[typeProssession]);
    // The message depends on the stock and not on the list, so it appears only if the player holds
    // no summon at all.
    grid->SayEmpty(!showsUnits && Share::Get().param.StockSummonListCount() == 0, NO_SUMMONS);
}

void CharaTabsPage::OpenSummonDetail(int masterId)
{
    const auto onChange = [this](int id, SummonDetailTransition type) {
        // The id is noted before the page changes, so that PresentView can hand it on when the
        // page is left.
        detailSummonId = id;
        Utils::TransPageBySummonDetail(*mainManager, id, type);
    };
    windowSummonDetail->OpenSummonDetailWindow(masterId, *mainManager, {}, Guard(this, onChange));
}

void CharaTabsPage::DrawCell(IconGridCell& cell)
{
    if (typeProssession == UNIT)
        return UnitGridPage::DrawCell(cell);
    cell.Chara().UpdateIcon(listScrollSummon[cell.itemIndex]);
}

void CharaTabsPage::OnPressNode(int index)
{
    if (typeProssession == UNIT)
        return UnitGridPage::OnPressNode(index);
    OpenSummonDetail(listScrollSummon[index].masterId);
}

void CharaTabsPage::CallBackSort()
{
    // Units need their list rebuilt here; ShowTab rebuilds the summon list itself.
    if (typeProssession == UNIT)
        UpdateUnitSort();
    posScroll[typeProssession] = 0;
    ShowTab();
}

void CharaTabsPage::OnTab()
{
    // Saved first, while the grid still shows the old tab and typeProssession still names it.
    posScroll[typeProssession] = grid->GetScrollPosition();
    typeProssession = static_cast<ProssessionType>(tabs->GetTrueNum());
    ShowTab();
}

} // namespace game
