/*
 * Presents the goods that came with a draw. Set takes the list, folds several clovers into one
 * entry and builds an icon button for each entry. CoOpen then goes through the announcements in
 * turn: the clover window if there was no SSR, the diamond window, and a dialog that lists the
 * gifts, before it shows the bar of icons. Set has to run before CoOpen, which works from the
 * stored list.
 */
#include "game/gacha/result/MainGachaResultBonus.h"

#include "engine/ui/Text.h"
#include "game/core/rules/KindParamExt.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/inventory/ItemEffectWindow.h"
#include "game/inventory/ItemGetWindow.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/framework/PageJumps.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/widgets/ButtonEx.h"

#include <fmt/format.h>

namespace game {

namespace {

using KindParam::Category;

// The smallest counts at which each picture of the diamond window appears, in ascending order.
// `diamonds` needs at least as many entries, in the same order.
constexpr int PRIZE_SIZES[] = {0, 50, 100, 200, 300};

template <class Icon>
void ShowStack(ItemIcon& icon, const GetItemParam& item, auto... more)
{
    Icon param;
    param.SetIcon(item.masterId, item.count, false, more...);
    icon.UpdateIcon(param);
}

// For goods without a count. The caller gives the leading values, since a weapon takes one more
// than an accessory.
template <class Icon>
void ShowPiece(ItemIcon& icon, auto... values)
{
    Icon param;
    param.SetIcon(values..., false, false, false, 0);
    icon.UpdateIcon(param);
}

void ShowItem(ItemIcon& icon, const GetItemParam& item)
{
    switch (item.category) {
    case Category::Weapon: return ShowPiece<WeaponIconParam>(icon, item.masterId, 0);
    case Category::Accessory: return ShowPiece<AccessoryIconParam>(icon, item.masterId);
    case Category::Material: return ShowStack<MaterialIconParam>(icon, item);
    case Category::Item: return ShowStack<OtherItemIconParam>(icon, item);
    // Money kinds share one icon type, so the category goes along to tell them apart.
    default: return ShowStack<MoneyItemIconParam>(icon, item, item.category);
    }
}

} // namespace

REGISTER(MainGachaClover)
REGISTER(MainGachaGetDiamond)
REGISTER(DiamondGetWindow)
REGISTER(MainGachaResultBonus)

void MainGachaClover::PlayGetClover()
{
    itemAnimator->Play("GetClover");
}

void MainGachaGetDiamond::PlayGetCloverDia()
{
    diaAnimator->Play("GetClover");
}

Task DiamondGetWindow::CoOpen(int count)
{
    text->text = fmt::format("ダイヤを{}個\n手に入れました", count);
    // Pictures add up rather than replace each other: 120 diamonds show those for 0, 50 and 100
    // and hide those for 200 and 300.
    for (size_t size = 0; size < std::size(PRIZE_SIZES); ++size)
        diamonds.at(size)->SetActive(count >= PRIZE_SIZES[size]);
    Hide(okButton);
    Show(obj);
    PlaySound("se_eff045");
    animWrapperDiamond->Play("Gacha_Daiya");
    co_await Until([this] { return animWrapperDiamond->IsEndAnim(); });
    Show(okButton);
    // The result phase keeps touches blocked until the whole bonus show has ended. Without this
    // release the player could not press OK, and the wait below would not end.
    BlockTouches(false);
    // Cleared first, so that a confirmation from an earlier opening does not end this wait at
    // once.
    confirmed = {};
    co_await confirmed;
    PlaySound("WindowClose");
    Hide(obj);
}

void MainGachaResultBonus::Set(MainManager& manager, std::vector<GetItemParam> items)
{
    // Kept for CoOpenDetail, which needs the manager when an icon is tapped long after this call.
    mainManager = &manager;
    bonusList = std::move(items);
    FoldClovers();
    Hide(bgObj);
    DestroyChildren(*bonusRoot);
    for (const GetItemParam& item : bonusList) {
        ButtonEx& button = Copy(*bonusItem, bonusRoot);
        Show(button.Host());
        ShowItem(button.At<ItemIcon>("Icon"), item);
        // A click and a press open the same detail. Each handler has its own copy of the item, so
        // a later Set can't change what it refers to.
        for (Event<>* event : {&button.onClick, &button.onPress})
            event->Add([this, item] { Run(CoOpenDetail(item)); });
    }
}

void MainGachaResultBonus::FoldClovers()
{
    sameFlag = std::ranges::count_if(bonusList, &GetItemParam::IsClover) > 1;
    if (!sameFlag)
        return;
    const auto first = std::ranges::find_if(bonusList, &GetItemParam::IsClover);
    // With clovers of 1 and 3, the first entry becomes 4, is marked for the gift dialog, and the
    // other is erased. Goods between them keep their order.
    for (auto later = first + 1; later != bonusList.end(); ++later)
        first->count += later->IsClover() ? later->count : 0;
    first->isPopupWindow = true;
    bonusList.erase(std::remove_if(first + 1, bonusList.end(), std::mem_fn(&GetItemParam::IsClover)), bonusList.end());
}

Task MainGachaResultBonus::CoOpen(std::string gachaName, bool getSSR)
{
    if (!getSSR && std::ranges::any_of(bonusList, &GetItemParam::IsClover)) {
        itemGetWindow->Open();
        co_await While([this] { return itemGetWindow->IsOpen(); });
    }
    if (const auto prize = std::ranges::find(bonusList, Category::Diamond, &GetItemParam::category);
        prize != bonusList.end())
        co_await diamondGetWindow->CoOpen(prize->count);
    if (const std::string gifts = Gifts(); !gifts.empty()) {
        // Not awaited: the icons appear and the result phase releases touches while this dialog is
        // still open.
        CommonDialog().PresetOpenOk(gachaName,
            "日頃の感謝の気持ちを込めて\nプレゼントいたします。\n\n" + gifts
                + "\n<color=red>※アイテムは直接付与されます。</color>\n");
    }
    SetActive(bgObj, !bonusList.empty());
}

std::string MainGachaResultBonus::Gifts() const
{
    std::string lines;
    for (const GetItemParam& item : bonusList) {
        if (!item.isPopupWindow)
            continue;
        const bool isPiece = item.category == Category::Weapon || item.category == Category::Accessory;
        // When clovers were folded, the flag counts as 1 in the subtraction: a folded entry of 4
        // is announced as 3. A lone clover keeps its full count.
        const int count = isPiece ? 1 : item.count - (sameFlag && item.IsClover()); // the first is the draw's own
        lines += fmt::format("{} {}{}\n", item.name, count,
            KindParamExt::NumName(item.category, item.category == Category::Item ? item.masterId : -1));
    }
    return lines;
}

Task MainGachaResultBonus::CoOpenDetail(GetItemParam item)
{
    // Holds touches while the two windows are being created, so that a second tap can't open
    // another detail.
    const TouchHold hold;
    const Ref<ItemDetailWindow> window = co_await mainManager->mainShare->CoCreate<ItemDetailWindow>();
    const Ref<ItemEffectWindow> useWindow = co_await mainManager->mainShare->CoCreate<ItemEffectWindow>();
    const auto onChange =
        Guard(this, [this](int id, ItemDetailType type) { Utils::TransPageByItemDetail(*mainManager, id, type); });
    switch (item.category) {
    // Weapons and accessories are single pieces, opened by their unique id. Materials and items
    // are stacks, for which the master id is enough.
    case Category::Weapon: window->OpenWeaponWindow(item.uniqueId, *mainManager); break;
    case Category::Accessory: window->OpenAccessoryWindow(item.uniqueId, *mainManager); break;
    case Category::Material: window->OpenMaterialWindow(item.masterId, *mainManager, onChange); break;
    case Category::Item: window->OpenItemWindow(item.masterId, *mainManager, useWindow, onChange); break;
    // Other kinds, such as diamonds, have no detail window, and a tap on them shows nothing.
    default: break;
    }
}

} // namespace game
