/*
 * Keeps one list of the player's weapons and accessories and shows it through three views, one of
 * which sells. SetProssessionEquo builds the list and, in the same order, the offers of the bulk
 * sale; ShowList then sorts it into listScroll, which holds places in the list, not entries.
 * Clicks and drawing go from a grid index through listScroll to such a place, and the sale's
 * selection uses the same numbers. That is why a sold entry is emptied and not erased: the other
 * places must not shift.
 */
#include "game/inventory/MainEquipProssessionList.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/inventory/BulkSell.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/equipment/EquipmentMessages.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/gauges/CountObject.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/ItemSorts.h"
#include "game/ui/sorting/PageSort.h"
#include "game/ui/widgets/ToggleGroups.h"

namespace game {

REGISTER(MainEquipProssessionList)

namespace {

// By view.
constexpr std::array SORT_PLACES = {SortPageType::ItemEquipProssessionList_Weapon,
    SortPageType::ItemEquipProssessionList_Accessory, SortPageType::ItemEquipProssessionList_Equip};

constexpr auto IN_THE_LABYRINTH = "売却装備の中に古代迷宮で装備中の装備品が含まれるため\n売却することができません。";

// The icon's actual type decides the table that gives the price. Only a weapon brings its strength
// value as bulk priority; an accessory gets 0.
BulkSell::Offer OfferOf(const std::shared_ptr<EquipEntry>& entry)
{
    const EquipIconParam& icon = entry->Icon();
    const auto* weapon = dynamic_cast<const WeaponIconParam*>(&icon);
    // This pointer shares ownership of the entry while pointing at the icon inside it, so the icon
    // lives as long as the offer.
    return {.icon = {entry, &entry->Icon()},
        .rarity = icon.rarity,
        .sellGold = weapon ? Tables().GetWeaponListDataTable().At(icon.masterId).sell_price
                           : Tables().GetAccessoryListDataTable().At(icon.masterId).sell_price,
        .bulkPriority = weapon ? weapon->strengthValue : 0,
        .isSaleable = entry->IsSpare()};
}

} // namespace

Task MainEquipProssessionList::CoLoad(PageParam param)
{
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick =
                [this](int index) {
                    // In the sale a click selects, so a press is the way left to reach the
                    // details.
                    bulkSell->IsOpen() ? bulkSell->Toggle(listScroll[index]) : OpenDetail(listScroll[index]);
                },
            .onPress = [this](int index) { OpenDetail(listScroll[index]); }});
    co_await sort->CoInit(mainManager, {SORT_PLACES.begin(), SORT_PLACES.end()});
    co_await bulkSell->CoInit(
        mainManager, [this](RarityParam::Rarity rarity) { return sort->Settings<EquipSort>().rarity.Shows(rarity); });
    // The list has to be filled before SetView, which sorts and shows it at once.
    SetProssessionEquo();
    tabs->ChangeButtonFlag(WEAPON, false);
    SetView(WEAPON);
}

void MainEquipProssessionList::Dispose()
{
    bulkSell->ReleaseWindows();
    LoadingPage::Dispose();
}

void MainEquipProssessionList::SetProssessionEquo()
{
    listEquipProssession = ListOwnedEquipment(EquipType::WEAPON);
    std::ranges::move(ListOwnedEquipment(EquipType::ACCESSORY), std::back_inserter(listEquipProssession));
    bulkSell->offers.clear();
    std::ranges::transform(listEquipProssession, std::back_inserter(bulkSell->offers), OfferOf);
}

void MainEquipProssessionList::SetView(ProssessionType view)
{
    if (view != SELL)
        posScroll[typeProssession] = grid->GetScrollPosition();
    typeProssession = view;
    // Sorting and sale state are set before ShowList, because it reads the current sort settings
    // and DrawCell asks whether the sale is open.
    sort->Select(SORT_PLACES[view]);
    bulkSell->SetOpen(view == SELL);
    mainManager->header->SetTitle(view == SELL ? "装備売却" : "装備一覧");
    ShowList();
    grid->Replace(listScroll.size(), posScroll[view]);
}

void MainEquipProssessionList::ShowList()
{
    const Param& model = Share::Get().param;
    listScroll = SortEquipment(listEquipProssession, sort->Settings());
    grid->SetCount(listScroll.size());
    stockCountObject->Set(static_cast<int>(listScroll.size()), model.stockEquipMax);
    // Emptiness is judged by the stock and not by listScroll: with five weapons that the settings
    // all hide, the page does not claim that the player has none.
    if (typeProssession == WEAPON)
        grid->SayEmpty(model.StockWeaponListCount() == 0, NotHaveText(EquipType::WEAPON));
    else if (typeProssession == ACCESSORY)
        grid->SayEmpty(model.StockAccessoryListCount() == 0, NotHaveText(EquipType::ACCESSORY));
    else
        grid->SayEmpty(model.StockEquipListCount() == 0, "所持している装備はありません");
}

void MainEquipProssessionList::DrawCell(IconGridCell& cell)
{
    using enum ItemIcon::FrontInfo;
    const int indexId = listScroll[cell.itemIndex];
    EquipEntry& entry = *listEquipProssession[indexId];
    ItemIcon& icon = cell.Item();
    const bool isKept = bulkSell->IsOpen() && !entry.IsSpare();
    // Only the sale marks entries that cannot be sold. The favourite test comes first, so an entry
    // that is both favourite and equipped shows PROTECT.
    icon.SetFrontInfo(!isKept ? NONE : entry.Icon().flagFavorite ? PROTECT : EQUIP_ITEM, true);
    bulkSell->Mark(indexId, icon);
    entry.Draw(icon, &sort->Settings());
}

void MainEquipProssessionList::OpenDetail(int indexId)
{
    const std::shared_ptr<EquipEntry> entry = listEquipProssession[indexId];
    // The details may change whether the entry is spare, so its offer is updated by place. The
    // lambda holds its own shared pointer to the entry until then.
    OpenOwnedDetail(*mainManager, entry, Guard(this, [=, this] { bulkSell->SetSaleable(indexId, entry->IsSpare()); }));
}

void MainEquipProssessionList::OnTab()
{
    SetView(static_cast<ProssessionType>(tabs->GetTrueNum()));
}

void MainEquipProssessionList::OnClickBulkSellButton()
{
    PlaySound("OK2");
    SetView(SELL);
}

void MainEquipProssessionList::OnClickBack()
{
    if (typeProssession != SELL)
        return LoadingPage::OnClickBack();
    PlaySound("WindowClose");
    // Opening the sale leaves the tabs alone, so the selected tab still names the view to return
    // to.
    OnTab();
}

void MainEquipProssessionList::OnSelectionChanged()
{
    grid->Redraw();
}

Task MainEquipProssessionList::CoSell()
{
    SendEquipmentSell request;
    for (const int indexId : bulkSell->Selection())
        request.sellUIds.push_back(listEquipProssession[indexId]->uniqueId);
    const auto reply = co_await AskServer(request);
    // A refused sale ends here, before the local stock or the list is touched.
    if (!co_await CoJudge(reply->subResult, {{SubResult::LABYRINTH_EQUIP, "確認", IN_THE_LABYRINTH}}))
        co_return;

    Param& model = Share::Get().param;
    for (const int indexId : bulkSell->Selection()) {
        // Moving the pointer out empties the place, while the local one keeps the entry alive for
        // its type and id. Selling place 2 of 0 to 4 leaves 3 and 4 where they were.
        const std::shared_ptr<EquipEntry> sold = std::move(listEquipProssession[indexId]);
        if (sold->Type() == EquipType::WEAPON)
            model.RemoveStockWeapon(sold->uniqueId);
        else
            model.RemoveStockAccessory(sold->uniqueId);
    }
    // Until this runs, listScroll still names the emptied places, which DrawCell would
    // dereference.
    ShowList();
    bulkSell->Complete(reply->gold);
}

} // namespace game
