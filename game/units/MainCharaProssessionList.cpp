#include "game/units/MainCharaProssessionList.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/widgets/ToggleGroups.h"
#include "game/units/detail/SummonDetailWindow.h"

namespace game {

REGISTER(MainCharaProssessionList)

namespace {

// By tab.
constexpr std::array SORT_PLACES = {SortPageType::UnitProssessionList_Unit, SortPageType::UnitProssessionList_Summon};

} // namespace

Task MainCharaProssessionList::CoLoad(PageParam param)
{
    const Cookie cookie = param->pageState == PageState::BACK_PAGE ? Main::EditCookie<Cookie>() : Cookie{};
    detailSummonId = 0;
    co_await CoLoadUnits({SORT_PLACES.begin(), SORT_PLACES.end()});
    windowSummonDetail = co_await mainManager->mainShare->CoCreate<SummonDetailWindow>();

    posScroll[typeProssession] = grid->GetScrollPosition();
    typeProssession = cookie.typeProssession;
    tabs->ChangeButtonFlag(typeProssession, false);
    ShowTab();
    if (cookie.detailUId != 0)
        OpenUnitDetail(cookie.detailUId);
    else if (cookie.detailSummonMId != 0)
        OpenSummonDetail(cookie.detailSummonMId);
}

void MainCharaProssessionList::Exit(PageParam param)
{
    Main::SetCookie(Cookie{detailUId, detailSummonId, typeProssession});
    UnitGridPage::Exit(std::move(param));
}

void MainCharaProssessionList::ShowTab()
{
    const bool showsUnits = typeProssession == UNIT;
    sort->Select(SORT_PLACES[typeProssession]);
    if (!showsUnits)
        UpdateSummonSort();
    grid->Replace(showsUnits ? listScrollUnit.size() : listScrollSummon.size(), posScroll[typeProssession]);
    grid->SayEmpty(!showsUnits && Share::Get().param.StockSummonListCount() == 0, "まだ神獣に出会っていません");
}

void MainCharaProssessionList::UpdateSummonSort()
{
    ListSort::Rows<SummonSort> rows;
    for (const auto& owned : Share::Get().param.stockSummonInfoList) {
        const auto icon = std::make_shared<SummonIconParam>();
        icon->Set(*owned, false);
        rows.push_back(SummonSort::SortParam::Of(icon));
    }
    listScrollSummon.clear();
    for (const SummonSort::SortParam& row : ListSort::SortSummon(rows, sort->Settings<SummonSort>()))
        listScrollSummon.push_back(std::any_cast<std::shared_ptr<SummonIconParam>>(row.obj));
}

void MainCharaProssessionList::OpenSummonDetail(int masterId)
{
    const auto onChange = [this](int id, SummonDetailTransition type) {
        detailSummonId = id;
        Utils::TransPageBySummonDetail(*mainManager, id, type);
    };
    windowSummonDetail->OpenSummonDetailWindow(masterId, *mainManager, {}, Guard(this, onChange));
}

void MainCharaProssessionList::DrawCell(IconGridCell& cell)
{
    if (typeProssession == UNIT)
        return UnitGridPage::DrawCell(cell);
    cell.Chara().UpdateIcon(*listScrollSummon[cell.itemIndex]);
}

void MainCharaProssessionList::OnPressNode(int index)
{
    if (typeProssession == UNIT)
        return UnitGridPage::OnPressNode(index);
    OpenSummonDetail(listScrollSummon[index]->masterId);
}

void MainCharaProssessionList::CallBackSort()
{
    if (typeProssession == UNIT)
        UpdateUnitSort();
    posScroll[typeProssession] = 0;
    ShowTab();
}

void MainCharaProssessionList::OnTab()
{
    posScroll[typeProssession] = grid->GetScrollPosition();
    typeProssession = static_cast<ProssessionType>(tabs->GetTrueNum());
    ShowTab();
}

} // namespace game
