/*
 * Keeps the goods picked for a joint sale as indices into the offers, in the order of picking.
 * Changes to the selection go through Select, which replaces it as a whole and brings the buttons,
 * the texts and the listener up to date. CoInit creates the windows, so it must finish before the
 * click tasks run. CoClickBulkSell gathers the player's consent and calls onSell; Complete needs
 * the selection still as it was sold, since it reads the sum and the sold offers from it.
 */
#include "game/inventory/BulkSell.h"

#include "engine/format/Format.h"
#include "engine/scene/Waits.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/inventory/SaleWindows.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/widgets/ButtonEx.h"
#include "game/ui/windows/IconListWindowB.h"

namespace game {

REGISTER(BulkSell)

using RarityParam::Rarity;

Task BulkSell::CoInit(Ref<MainManager> manager, std::function<bool(Rarity)> isListed)
{
    using Goods = IconListWindowB::IconType;
    mainManager = manager;
    this->isListed = std::move(isListed);
    windowAutoChoose = co_await manager->mainShare->CoCreate<AutoChooseWindow>();
    windowIconList = co_await manager->mainShare->CoCreate<IconListWindowB>();
    windowWarning = co_await manager->mainShare->CoCreate<LostWarningWindowB>();
    windowIconList->Init(*manager, sellsMaterials ? Goods::MATERIAL : Goods::EQUIP);
    windowWarning->Init(*manager);
    // Goes through Select and so calls onChange, which must be usable by now.
    SetOpen(false);
}

void BulkSell::ReleaseWindows()
{
    mainManager->mainShare->Release<AutoChooseWindow>();
    mainManager->mainShare->Release<IconListWindowB>();
    mainManager->mainShare->Release<LostWarningWindowB>();
}

bool BulkSell::IsOpen() const
{
    return objBulkSellUIs->IsActive();
}

void BulkSell::SetOpen(bool isOpen)
{
    objBulkSellUIs->SetActive(isOpen);
    objListUIs->SetActive(!isOpen);
    // There is one grid for both views, and it moves between them.
    grid->SetParent(isOpen ? salePlace : listPlace);
    // Entering and leaving both start from an empty selection.
    Select({});
}

void BulkSell::Toggle(int indexId)
{
    std::vector<int> changed = selection;
    // A picked index is taken out here. If the offer can't be sold or the selection is full,
    // neither branch applies: no sound is played and the selection stays the same.
    if (std::erase(changed, indexId) != 0) {
        PlaySound(soundDeselect);
    } else if (offers.at(indexId).isSaleable && !IsFull()) {
        PlaySound(soundSelect);
        changed.push_back(indexId);
    }
    Select(std::move(changed));
}

void BulkSell::SetSaleable(int indexId, bool isSaleable)
{
    offers.at(indexId).isSaleable = isSaleable;
    std::vector<int> changed = selection;
    // Drops the offer if it was picked and can't be sold any more. The others keep their order, so
    // their counters close the gap.
    std::erase_if(changed, [this](int each) { return !offers[each].isSaleable; });
    Select(std::move(changed));
}

// What can still be picked is bright; once the selection is full, that is bright instead.
void BulkSell::Mark(int indexId, ItemIcon& icon) const
{
    const Offer& offer = offers.at(indexId);
    const auto found = std::ranges::find(selection, indexId);
    const bool isSelected = found != selection.end();
    if (isSelected)
        icon.SetCounter(static_cast<int>(found - selection.begin()) + 1);
    else
        icon.SetCounter(false);
    // With a full selection a picked icon gives true != true and stays bright, an unpicked one
    // gives false != true and turns dark; with room left it is the other way round. Outside the
    // sale nothing is dark.
    offer.icon->flagDark = IsOpen() && (!offer.isSaleable || isSelected != IsFull());
}

void BulkSell::Complete(int gold)
{
    Share::Get().param.userInfo.SetGold(gold);
    PlaySound("Sell");
    // The sum must be taken before the selection is emptied below. It is what the sale brought in,
    // while `gold` is the player's new total.
    CommonDialog().PresetOpenOk("確認", Format("<color=green>{0:#,0}ゴールド</color>を入手しました", SumGold()));
    // Set directly, because SetSaleable would replace the selection while this loop is going over
    // it.
    for (const int indexId : selection)
        offers[indexId].isSaleable = false;
    Select({});
}

int64_t BulkSell::SumGold() const
{
    int64_t sum = 0;
    for (const int indexId : selection)
        sum += offers[indexId].sellGold;
    return sum;
}

IconParamList BulkSell::IconsFrom(Rarity lowest) const
{
    IconParamList icons;
    for (const int indexId : selection) {
        // Mark darkens picked icons while there is room for more, so the flag is cleared for the
        // lists in the windows.
        if (offers[indexId].rarity >= lowest)
            icons.emplace_back(offers[indexId].icon)->flagDark = false;
    }
    return icons;
}

void BulkSell::Select(std::vector<int> indexIds)
{
    selection = std::move(indexIds);
    buttonEXBulkSale->SetInteravtable(!selection.empty());
    buttonEXClear->SetInteravtable(!selection.empty());
    textSumSell->text = Format("{0}/{1}", selection.size(), MaxSell);
    textSumSell->color = IsFull() ? fullColor : countColor;
    textSumSellGold->text = FormatValue(SumGold(), goldFormat);
    // Comes last, so that the listener finds the new selection in place.
    onChange();
}

void BulkSell::OnClickBulkSelectReset()
{
    PlaySound(soundClear);
    Select({});
}

Task BulkSell::CoClickAuto()
{
    Signal<AutoChooseWindow::Data> answer;
    windowAutoChoose->Open("WindowOpen", answer);
    const AutoChooseWindow::Data choice = co_await answer;
    if (!choice.isOk)
        co_return;
    const Rarity rarity = choice.isNormal ? Rarity::N : Rarity::R;
    std::vector<int> candidates;
    // If isListed refuses the rarity, the loop doesn't run and Select gets an empty list, which
    // also clears earlier picks.
    for (int indexId = 0; isListed(rarity) && indexId < std::ssize(offers); ++indexId) {
        if (offers[indexId].isSaleable && offers[indexId].rarity == rarity)
            candidates.push_back(indexId);
    }
    // The lowest bulkPriority comes first, and equal ones keep the order of the offers.
    std::ranges::stable_sort(candidates, {}, [this](int indexId) { return offers[indexId].bulkPriority; });
    // Cut after sorting, so that the first in line stay. Without the minimum a short list would
    // grow by zeros, and 0 is a valid index.
    candidates.resize(std::min<size_t>(candidates.size(), MaxSell));
    Select(std::move(candidates));
}

Task BulkSell::CoClickBulkSell()
{
    if (selection.empty())
        co_return;
    // Summed up once, so that the window and the check of the gold work with the same number.
    const int64_t gold = SumGold();
    Signal<bool> agreed, warned, hasRoom;
    windowIconList->Open("売却確認", IconsFrom(Rarity::N), gold, agreed);
    if (!co_await agreed)
        co_return;
    // Goods of rarity R and above need a second consent. A refusal at either window ends the task
    // and leaves the selection as it is.
    if (const IconParamList precious = IconsFrom(Rarity::R); !precious.empty()) {
        windowWarning->Open(precious, windowIconList->Warning() + "\n本当に売却しますか?", warned);
        if (!co_await warned)
            co_return;
    }
    Utils::CheckGold(gold, hasRoom);
    if (co_await hasRoom)
        onSell();
}

} // namespace game
