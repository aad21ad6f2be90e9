/*
 * Splits the player's materials into stacks, shows them in a grid and sells the chosen ones. The
 * stacks and the bulk sale's offers are filled side by side, so one place number means the same
 * stack in both, and listScrollMaterial maps grid cells to those places. A sale asks the server
 * first, then lowers the local stock, empties the sold places and lists the rest again.
 */
#include "game/inventory/MainMaterialProssessionList.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/inventory/BulkSell.h"
#include "game/inventory/GoodsDetail.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/equipment/EquipmentMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/sorting/SortedPlaces.h"

namespace game {

REGISTER(MainMaterialProssessionList)

Task MainMaterialProssessionList::CoLoad(PageParam param)
{
    const auto onClick = [this](int index) {
        bulkSell->IsOpen() ? bulkSell->Toggle(listScrollMaterial[index]) : OpenDetail(listScrollMaterial[index]);
    };
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = onClick,
            .onPress = [this](int index) { OpenDetail(listScrollMaterial[index]); }});
    co_await sort->CoInit(mainManager, {SortPageType::ItemMaterialProssessionList_Material});
    co_await bulkSell->CoInit(mainManager,
        [this](RarityParam::Rarity rarity) { return sort->Settings<MaterialSort>().rarity.Shows(rarity); });
    SetProssessionMaterial();
    ShowList();
}

void MainMaterialProssessionList::Dispose()
{
    bulkSell->ReleaseWindows();
    LoadingPage::Dispose();
}

void MainMaterialProssessionList::SetProssessionMaterial()
{
    listMaterialProssession.clear();
    bulkSell->offers.clear();
    for (const auto& owned : Share::Get().param.stockMaterialInfoList) {
        // Held in 64 bits so that the price times the stack's count is also computed in that
        // width.
        const int64_t price = Tables().GetMaterialListDataTable().At(owned->masterId).sell_price;
        // Full stacks come first and the remainder last. If MAX_STACK were 99, 250 pieces would
        // give 99, 99 and 52; a count of 0 gives no stack.
        for (int rest = owned->stockNum; rest > 0; rest -= Param::MAX_STACK) {
            const auto stack = listMaterialProssession.emplace_back(std::make_shared<MaterialIconParam>());
            stack->SetIcon(owned->masterId, std::min(rest, Param::MAX_STACK), false);
            bulkSell->offers.push_back({.icon = stack, .rarity = stack->rarity, .sellGold = price * stack->stackNum});
        }
    }
}

void MainMaterialProssessionList::ShowList()
{
    const Param& model = Share::Get().param;
    ListSort::Rows<MaterialSort> rows;
    for (int index = 0; index < std::ssize(listMaterialProssession); ++index) {
        const auto& stack = listMaterialProssession[index];
        // A place emptied by a sale and a material without a stock record both end as null here
        // and get no row.
        if (const auto owned = stack ? model.GetStockMaterialInfo(stack->masterId) : nullptr) {
            const int category = ToInt(Tables().GetMaterialListDataTable().At(owned->masterId).category);
            // The row carries the material's total count, not that of the single stack; the index
            // is what tells stacks of one material apart.
            rows.push_back({index, owned->masterId, category, owned->unixAddTime, stack->rarity, owned->stockNum});
        }
    }
    listScrollMaterial = ListSort::PlacesOf(ListSort::SortMaterial(rows, sort->Settings<MaterialSort>()));
    grid->SetCount(listScrollMaterial.size());
    grid->SayEmpty(model.StockMaterialListCount() == 0, "所持している素材はありません");
}

void MainMaterialProssessionList::DrawCell(IconGridCell& cell)
{
    const int indexId = listScrollMaterial[cell.itemIndex];
    bulkSell->Mark(indexId, cell.Item());
    cell.Item().UpdateIcon(*listMaterialProssession[indexId]);
}

void MainMaterialProssessionList::OpenDetail(int indexId)
{
    OpenMaterialDetail(*mainManager, listMaterialProssession[indexId]->masterId);
}

void MainMaterialProssessionList::OnClickBulkSellButton()
{
    PlaySound("Swipe");
    // The title below reads the new state, so the switch has to come first.
    bulkSell->SetOpen(!bulkSell->IsOpen());
    mainManager->header->SetTitle(bulkSell->IsOpen() ? "素材売却" : "素材一覧");
}

void MainMaterialProssessionList::OnClickBack()
{
    // Leaving the sale goes through the button's own handler, which also restores the title.
    bulkSell->IsOpen() ? OnClickBulkSellButton() : LoadingPage::OnClickBack();
}

void MainMaterialProssessionList::OnSelectionChanged()
{
    grid->Redraw();
}

Task MainMaterialProssessionList::CoSell()
{
    SendMaterialSell request;
    for (const int indexId : bulkSell->Selection()) {
        const MaterialIconParam& stack = *listMaterialProssession[indexId];
        // Stacks of one material are merged into one entry: chosen stacks of 99 and 52 are sent as
        // 151.
        const auto same = std::ranges::find(request.sellMats, stack.masterId, &SendMaterialSell::Param::mId);
        if (same != request.sellMats.end())
            same->num += stack.stackNum;
        else
            request.sellMats.push_back({stack.masterId, stack.stackNum});
    }
    const auto reply = co_await AskServer(request);

    // The request still holds the merged totals, so they serve for the local stock too: 250 owned
    // less 151 sold leaves 99.
    for (const auto& [masterId, sold] : request.sellMats)
        Share::Get().param.SetStockMaterial(masterId, Utils::GetMaterialNum(masterId) - sold);
    // Gaps keep the other places valid. ShowList has to follow before cells are drawn again, since
    // DrawCell dereferences its stack.
    for (const int indexId : bulkSell->Selection())
        listMaterialProssession[indexId] = nullptr;
    ShowList();
    bulkSell->Complete(reply->nowGold);
}

} // namespace game
