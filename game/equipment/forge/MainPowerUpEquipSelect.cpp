/*
 * Lists the player's weapons, marks those that can be powered up at once, and opens the confirm
 * page for the one clicked. CoLoad builds the list and the marks together, place by place. Sorting
 * leaves both alone and only makes a new scrollList of places, so every cell or click index has to
 * go through scrollList first.
 */
#include "game/equipment/forge/MainPowerUpEquipSelect.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/RarityData.h"
#include "game/equipment/forge/MainPowerUpEquipConfirm.h"
#include "game/equipment/forge/Needs.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialPopup.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/IconGrid.h"
#include "game/ui/sorting/PageSort.h"

namespace game {

REGISTER(MainPowerUpEquipSelect)

namespace {

// Needs a next step, enough gold for it and enough materials, with the gold tested first as the
// cheaper check.
bool CanPowerUp(int masterId, int strVal, const StockCounts& stock)
{
    const WeaponListData& row = Tables().GetWeaponListDataTable().At(masterId);
    const std::optional<PowerUpStep> step = NextPowerUp(row, strVal);
    if (!step || Share::Get().param.userInfo.Gold() < step->gold)
        return false;
    std::vector<ItemInfo> needs;
    // A step that asks for an accessory is never marked. An entry with master id 0 is an empty one
    // and doesn't count as such.
    for (const WeaponListData::Material& material : step->materials) {
        if (material.masterId != 0 && material.category == KindParam::Category::Accessory)
            return false;
        needs.push_back({material.category, material.masterId, material.cnt});
    }
    // The weapon itself can't be used up, so one piece of its kind is set aside: a step that takes
    // one more of the same weapon needs two in stock.
    return stock.Covers(needs, masterId);
}

} // namespace

Task MainPowerUpEquipSelect::CoLoad(PageParam param)
{
    grid->Bind(*mainManager,
        {.draw = [this](IconGridCell& cell) { DrawCell(cell); },
            .onClick = [this](int index) { OnClickNode(index); },
            .onPress = [this](int index) { OnPressNode(index); }});
    co_await sort->CoInit(mainManager, {SortPageType::ItemSyntheticEquip_Weapon});

    // Counted once, ahead of the loop, rather than again for each weapon.
    const StockCounts stock;
    itemList = ListOwnedEquipment(EquipType::WEAPON);
    // Gets exactly one entry per item, in the order of itemList, since DrawCell uses one index for
    // both.
    isPowup.clear();
    for (const auto& entry : itemList) {
        auto& weapon = static_cast<EquipWeaponParam&>(*entry);
        weapon.flagEquipIn = false;
        isPowup.push_back(CanPowerUp(weapon.masterId, weapon.strengthValue, stock));
    }
    grid->SayEmpty(itemList.empty(), NotHaveText(EquipType::WEAPON));
    // Keeps the scroll position on entry, whereas a change of the sorting goes back to the top.
    SortScrollData(grid->GetScrollPosition());
}

Task MainPowerUpEquipSelect::CoEntered()
{
    co_return TutorialPopup::Open(TutorialPopupID::EQUIPMENT_ENHANCE, *mainManager);
}

void MainPowerUpEquipSelect::SortScrollData(float position)
{
    scrollList = SortEquipment(itemList, sort->Settings());
    grid->SetCount(scrollList.size(), position);
}

void MainPowerUpEquipSelect::DrawCell(IconGridCell& cell)
{
    // The cell's index is a position on show; the mark belongs to the place in itemList.
    const int place = scrollList[cell.itemIndex];
    itemList[place]->Draw(cell.Item(), &sort->Settings());
    cell.At("PowerupMark").SetActive(isPowup[place]);
}

void MainPowerUpEquipSelect::OnClickNode(int index)
{
    PlaySound("OK2");
    // Leaves the tab at its default, so the confirm page opens on the power-up.
    Main::SetCookie(PowerUpEquipConfirmParam{itemList[scrollList[index]]->uniqueId});
    mainManager->main->SetPage(SubPage::PowerUpEquipConfirm);
}

void MainPowerUpEquipSelect::OnPressNode(int index)
{
    OpenOwnedDetail(*mainManager, itemList[scrollList[index]], Guard(this, [this] { grid->Redraw(); }));
}

} // namespace game
