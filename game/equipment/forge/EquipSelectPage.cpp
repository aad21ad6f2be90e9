/*
 * Lists the owned pieces that may fill one material slot and writes the chosen one into the cookie
 * of MainEquipMaterials. CoLoad copies the request from its own cookie and builds itemList;
 * SortScrollData then fills scrollList with places in itemList, so a cell's index has to go
 * through both. Drawing and tapping ask the same ObstacleOf, which keeps a darkened piece from
 * being picked.
 */
#include "game/equipment/forge/EquipSelectPage.h"

#include "game/equipment/forge/MainEquipMaterials.h"
#include "game/equipment/forge/MaterialSlot.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/PageSort.h"

#include <numeric>

namespace game {

REGISTER(EquipSelectPage)

namespace {

using Picks = MainEquipMaterials::Cookie;
using FrontInfo = ItemIcon::FrontInfo;

// NONE for a piece that can be picked.
FrontInfo ObstacleOf(EquipEntry& entry)
{
    // The first obstacle found is the one shown, so a piece that is both locked and worn carries
    // the lock.
    if (entry.Icon().flagFavorite)
        return FrontInfo::PROTECT;
    if (entry.unitUId != 0)
        return FrontInfo::EQUIP_ITEM;
    return std::ranges::count(Main::EditCookie<Picks>().materialIds, entry.uniqueId) ? FrontInfo::SELECT
                                                                                     : FrontInfo::NONE;
}

} // namespace

Task EquipSelectPage::CoLoad(PageParam param)
{
    parameter = Main::EditCookie<EquipSelectPageParam>();
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { OnClickNode(index); },
            .onPress = [this](int index) { OnPressNode(index); }});
    SetActive(sort, IsSorted());
    if (IsSorted())
        co_await sort->CoInit(mainManager, {SortPageType::EquipSelectPage_Weapon});

    itemList.clear();
    if (IsEquipment(parameter.kind)) {
        const EquipType type = parameter.kind == KindParam::Category::Weapon ? EquipType::WEAPON : EquipType::ACCESSORY;
        itemList = ListOwnedEquipment(type, Outfit::Everyday, parameter.buildMasterId);
    }
    std::erase_if(itemList, [this](const auto& entry) { return entry->uniqueId == parameter.selectUId; });
    grid->SayEmpty(itemList.empty(), "素材にできる装備はありません");
    SortScrollData();
}

void EquipSelectPage::Exit(PageParam param)
{
    // A pick may have been locked or put on since it was made; such a pick goes back to 0 before
    // the forge page reads the cookie again.
    Main::EditCookie<Picks>().DropUnusable();
    LoadingPage::Exit(std::move(param));
}

void EquipSelectPage::SortScrollData()
{
    if (IsSorted()) {
        scrollList = SortEquipment(itemList, sort->Settings());
    } else {
        scrollList.resize(itemList.size());
        // Without sorting the places are simply counted up: three accessories give 0, 1, 2.
        std::iota(scrollList.begin(), scrollList.end(), 0);
    }
    grid->Replace(scrollList.size(), 0);
}

void EquipSelectPage::DrawCell(IconGridCell& cell)
{
    EquipEntry& entry = *itemList[scrollList[cell.itemIndex]];
    const FrontInfo obstacle = ObstacleOf(entry);
    entry.Icon().flagDark = obstacle != FrontInfo::NONE;
    cell.Item().SetFrontInfo(obstacle, true);
    entry.Draw(cell.Item(), IsSorted() ? &sort->Settings() : nullptr);
}

void EquipSelectPage::OnClickNode(int index)
{
    EquipEntry& entry = *itemList[scrollList[index]];
    if (ObstacleOf(entry) != FrontInfo::NONE)
        return;
    PlaySound("OK2");
    // Overwrites what the slot held, so the earlier pick becomes free for another slot.
    Main::EditCookie<Picks>().materialIds.at(parameter.buildIndex) = entry.uniqueId;
    mainManager->main->SetPageBefore();
}

void EquipSelectPage::OnPressNode(int index)
{
    // DrawCell asks ObstacleOf afresh, so the redraw brings a changed lock or wearer into view.
    OpenOwnedDetail(*mainManager, itemList[scrollList[index]], Guard(this, [this] { grid->Redraw(); }));
}

} // namespace game
