/*
 * Fills a grid with the corps units, draws each by its state in the season, and opens a unit's
 * detail window on a click or a press. The list is filled once on loading; SortScroll then
 * reorders it in place, and the grid's indices refer to that order. Leaving through the detail
 * window stores the unit's id in the cookie, so that coming back can open the same window again.
 */
#include "game/labyrinth/election/MainLabyrinthElectionConfirm.h"

#include "game/labyrinth/CorpsMarks.h"
#include "game/labyrinth/Season.h"
#include "game/ui/framework/Main.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/CharaSorts.h"
#include "game/ui/sorting/PageSort.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(MainLabyrinthElectionConfirm)

Task MainLabyrinthElectionConfirm::CoLoad(PageParam param)
{
    const auto open = [this](int index) { OpenUnitDetail(units[index].masterId); };
    grid->Bind(
        *mainManager, {.draw = [this](IconGridCell& cell) { DrawCell(cell); }, .onClick = open, .onPress = open});
    co_await sort->CoInit(mainManager, {SortPageType::LabyrinthElectionConfirm_Unit});
    unitDetailWindow = co_await UnitDetailWindow::CoCreate(mainManager);
    units.SetCorpsUnit();
    SortScroll();

    // Taken and zeroed on each load, back page or not, so an id left behind by an earlier visit
    // can't open a window later.
    const int detailUnitId = std::exchange(Main::EditCookie<Cookie>().detailUnitId, 0);
    if (param->pageState == PageState::BACK_PAGE)
        OpenUnitDetail(detailUnitId);
}

void MainLabyrinthElectionConfirm::SortScroll()
{
    units.Sort(sort->Settings<UnitSort>(), {});
    grid->SetCount(units.Count(), 0);
}

void MainLabyrinthElectionConfirm::DrawCell(IconGridCell& cell) const
{
    // A copy, so the darkening stays out of the list. A unit that the season doesn't find is drawn
    // as dark as one that didn't survive.
    UnitIconParam shown = units[cell.itemIndex];
    const auto unit = Labyrinth::Season().GetUnitInfo(shown.masterId);
    shown.flagDark = !unit || !unit->IsSurvival();
    cell.Chara().UpdateIcon(shown);
    cell.Chara().ChangeUPUIUnit(sort->Settings<UnitSort>().status);
    cell.At<CorpsMarks>("Marks").Draw(unit.get());
}

void MainLabyrinthElectionConfirm::OpenUnitDetail(int masterId)
{
    const auto onChange = [this](int64_t id, UnitDetailTransition type) {
        Main::SetCookie(Cookie{static_cast<int>(id)});
        Utils::TransPageByUnitDetail(*mainManager, id, type);
    };
    if (const auto unit = Labyrinth::Season().GetUnitInfo(masterId))
        unitDetailWindow->OpenLabyrinthUnitDetailWindow(*unit, Guard(this, onChange));
}

} // namespace game
