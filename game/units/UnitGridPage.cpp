/*
 * Builds one icon parameter for each owned unit and shows them through a filtered, sorted view.
 * CoLoadUnits fills listUnit once; UpdateUnitSort then rebuilds listScrollUnit from it whenever
 * the sorting changes. Cell indices refer to listScrollUnit, so the grid's count must follow each
 * rebuild, as CallBackSort sees to. Both lists share the same objects, so what DrawCell changes in
 * a unit survives a new sort.
 */
#include "game/units/UnitGridPage.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/sorting/ListSort.h"
#include "game/units/detail/UnitDetailWindow.h"

namespace game {

REGISTER(UnitGridPage)

Task UnitGridPage::CoLoadUnits(std::vector<SortPageType> places)
{
    selectUId = detailUId = 0;
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { OnClickNode(index); },
            .onPress = [this](int index) { OnPressNode(index); }});
    // The sort must be ready before UpdateUnitSort reads its settings at the end.
    co_await sort->CoInit(mainManager, std::move(places));
    windowUnitDetail = co_await UnitDetailWindow::CoCreate(mainManager);

    listUnit.clear();
    for (const auto& owned : Share::Get().param.stockUnitInfoList) {
        EquipUnitParam& unit = *listUnit.emplace_back(std::make_shared<EquipUnitParam>());
        unit.Set(*owned, false, true);
        unit.uniqueId = owned->uniqueId;
    }
    UpdateUnitSort();
}

void UnitGridPage::UpdateUnitSort()
{
    ListSort::Rows<UnitSort> rows;
    std::ranges::transform(listUnit, std::back_inserter(rows), UnitSort::SortParam::Of);
    listScrollUnit.clear();
    for (const UnitSort::SortParam& row : ListSort::SortUnit(rows, sort->Settings<UnitSort>())) {
        // The cast must name exactly the pointer type stored in the row, or any_cast throws. The
        // step down to EquipUnitParam holds because listUnit contains nothing else.
        const auto& icon = std::any_cast<const std::shared_ptr<UnitIconParam>&>(row.obj);
        listScrollUnit.push_back(std::static_pointer_cast<EquipUnitParam>(icon));
    }
}

void UnitGridPage::CallBackSort()
{
    UpdateUnitSort();
    grid->SetCount(listScrollUnit.size());
}

void UnitGridPage::DrawCell(IconGridCell& cell)
{
    EquipUnitParam& unit = *listScrollUnit[cell.itemIndex];
    // The favourite mark is read afresh at each drawing, since the copy made at loading does not
    // follow the stock. The redraw after the detail window thus shows a changed mark.
    if (const auto owned = Share::Get().param.GetStockUnitInfo(unit.uniqueId))
        unit.flagFavaorite = owned->flagFavorite;
    unit.flagDark = unit.uniqueId == selectUId;

    CharaIcon& icon = cell.Chara();
    icon.SetFrontInfo(unit.flagDark ? CharaIcon::FrontInfo::SELECT : CharaIcon::FrontInfo::NONE);
    icon.UpdateIcon(unit);
    icon.ChangeUPUIUnit(sort->Settings<UnitSort>().status);
}

void UnitGridPage::OpenUnitDetail(int64_t uniqueId)
{
    const auto onChange = [this](int64_t id, UnitDetailTransition type) {
        // Noted before the page changes, while this page still knows which unit led away.
        detailUId = id;
        Utils::TransPageByUnitDetail(*mainManager, id, type);
    };
    windowUnitDetail->OpenUnitDetailWindow(
        uniqueId, Guard(this, [this](int64_t) { grid->Redraw(); }), Guard(this, onChange));
}

} // namespace game
