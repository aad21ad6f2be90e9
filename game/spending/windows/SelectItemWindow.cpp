/*
 * Lists recovery items with their effect and stock, and reports which one was pressed. The Open
 * that takes a type derives the ids and the message and passes them to the other Open, which
 * stores the callback, opens the window and fills the rows. The row, cancel, shop and close
 * buttons all end in Answer, which gives the callback away and so can report only once per
 * opening.
 */
#include "game/spending/windows/SelectItemWindow.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {

REGISTER(SelectItemWindow)

namespace {

constexpr int MOST_SHOWN = 9999;

std::string EffectOf(const ItemListData& item)
{
    // An item with number 50 reads "AP+50"; any type other than EP_RECOVERY is labelled AP.
    return fmt::format("{}+{}", item.typeUse == ItemUseType::EP_RECOVERY ? "EP" : "AP", item.number);
}

} // namespace

std::vector<int> SelectItemWindow::GetId(ItemTypeID typeId)
{
    const ItemUseType use = typeId == ItemTypeID::APITEM ? ItemUseType::AP_RECOVERY : ItemUseType::EP_RECOVERY;
    std::vector<int> ids;
    for (const ItemListData& item : Tables().GetItemListDataTable()) {
        if (item.typeUse == use)
            ids.push_back(item.id);
    }
    return ids;
}

std::string SelectItemWindow::GetMessage(ItemTypeID typeId, bool isLessMessage)
{
    const char* points = typeId == ItemTypeID::APITEM ? "AP" : "EP";
    const std::string shortage = isLessMessage ? Format("<color=#FF2E2EFF>{0}が不足しています</color>\n", points) : "";
    return shortage + Format("アイテムを使用して{0}回復することができます", points);
}

void SelectItemWindow::Open(ItemTypeID typeId, bool isLessMessage, std::string openSound, Callback<Result> onResult)
{
    Open(GetId(typeId), GetMessage(typeId, isLessMessage), std::move(openSound), std::move(onResult));
}

void SelectItemWindow::Open(std::vector<int> ids, std::string message, std::string openSound, Callback<Result> onResult)
{
    this->onResult = std::move(onResult);
    messageText->text = std::move(message);
    soundOpen = std::move(openSound);
    Host().MoveToFront();
    // An empty sound name opens the window silently.
    UIWindowBase::Open({}, !soundOpen.empty());

    bool hasAny = false;
    // The rows are fixed in the template: with three rows and two ids the third is hidden, and ids
    // beyond the last row are not shown.
    for (size_t i = 0; i < itemObjectList.size(); ++i) {
        if (i < ids.size())
            hasAny |= FillRow(*itemObjectList[i], ids[i]);
        else
            Hide(itemObjectList[i]);
    }
    SetActive(shopButton, !hasAny);
}

// Answers whether the player has the item.
bool SelectItemWindow::FillRow(Object& row, int id)
{
    const ItemListData* item = Tables().GetItemListDataTable().Find(id);
    row.SetActive(item != nullptr);
    if (!item) {
        Log::Error("Not Found ID. SelectItemWindow.CoOpen id={0}", id);
        return false;
    }
    const int stock = Utils::GetItemNum(id);
    row.At<Text>("NameText").text = item->name;
    row.At<Text>("EffectText").text = EffectOf(*item);
    // A stock of 12000 reads "9999+", while exactly 9999 has no plus sign.
    row.At<Text>("StockText").text =
        Format(stock > MOST_SHOWN ? "所持数 {0}+" : "所持数 {0}", std::min(stock, MOST_SHOWN));
    row.At<ButtonEx>("Button").SetInteractable(stock > 0);
    // Rows are reused between openings, so the handler is set again with the id that the row shows
    // now.
    row.At<ButtonEx>("Button").onClick.Set([this, id] { Answer({Result::Code::UseItem, id}); });
    OtherItemIconParam icon;
    icon.SetIcon(id, 0, stock == 0);
    row.At<ItemIcon>("Icon").UpdateIcon(icon);
    return stock > 0;
}

void SelectItemWindow::Answer(Result result)
{
    // Presses while the window is opening or closing are ignored.
    if (GetState() != State::SHOW)
        return;
    PlaySound(result.code == Result::Code::UseItem || result.code == Result::Code::Shop ? "OK2" : "WindowClose");
    Close([report = std::exchange(onResult, {}), result] { report(result); }, false);
}

} // namespace game
