/*
 * Lists the items in stock and opens the detail window on a click or a press. SetItem rebuilds the
 * list from the stock, sorts it and sets the grid's count. It runs on loading and again from the
 * last callback given to the detail window, so that the cells follow the stock.
 */
#include "game/inventory/MainItemProssessionList.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/inventory/ItemEffectWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/IconGrid.h"

namespace game {

REGISTER(MainItemProssessionList)

Task MainItemProssessionList::CoLoad(PageParam param)
{
    const auto open = [this](int index) { OpenDetail(index); };
    grid->Bind(
        *mainManager, {[this](IconGridCell& cell) { cell.Item().UpdateIcon(listItem[cell.itemIndex]); }, open, open});
    // Both windows are created before the list is filled, because OpenDetail needs them as soon as
    // there is a cell to click.
    windowItemDetail = co_await mainManager->mainShare->CoCreate<ItemDetailWindow>();
    windowItemEffect = co_await mainManager->mainShare->CoCreate<ItemEffectWindow>();
    SetItem();
}

void MainItemProssessionList::Dispose()
{
    mainManager->mainShare->Release<ItemEffectWindow>();
    LoadingPage::Dispose();
}

void MainItemProssessionList::SetItem()
{
    const Param& model = Share::Get().param;
    listItem.clear();
    for (const auto& owned : model.stockItemInfoList) {
        // A stock record whose count is zero gets no cell.
        if (owned->stockNum > 0)
            listItem.emplace_back().SetIcon(owned->masterId, owned->stockNum, false);
    }
    // Equal ranks fall back to the id, which fixes the order: ids 7 and 3 of one rank come as 3,
    // 7.
    std::ranges::sort(listItem, {}, [](const OtherItemIconParam& item) {
        return std::pair(Tables().GetItemListDataTable().At(item.masterId).sort_rank, item.masterId);
    });
    grid->SetCount(listItem.size());
    grid->SayEmpty(model.StockItemListCount() == 0, "所持しているアイテムはありません");
}

void MainItemProssessionList::OpenDetail(int index)
{
    const auto onChange = [this](int id, ItemDetailType type) { Utils::TransPageByItemDetail(*mainManager, id, type); };
    windowItemDetail->OpenItemWindow(listItem[index].masterId, *mainManager, windowItemEffect, Guard(this, onChange),
        Guard(this, [this](int64_t) { SetItem(); }));
}

} // namespace game
