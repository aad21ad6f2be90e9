/*
 * Asks whether to use items that raise a unit's technic, and shows the unit's experience, the
 * number of items needed and the technic that would result. Open picks the item by the unit's
 * rarity; if there is none it tells the player and answers false at once. Otherwise the callback
 * goes to Ask, together with whether enough items are held.
 */
#include "game/growth/evoltree/EvolTreeUseTechnicItemWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/rules/Levels.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/growth/evoltree/EvolTreeUnitWindow.h"
#include "game/inventory/GoodsDetail.h"
#include "game/model/StockInfo.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/icons/ItemIconParam.h"

#include <fmt/format.h>

namespace game::EvolTree {

namespace {

const UnitListData& RowOf(const StockUnitInfo& unit)
{
    return Tables().GetUnitListDataTable().At(unit.masterId);
}

// The first item for raising technic whose keyword is the name of the unit's rarity, or null. The
// pointer leads into the table itself.
const ItemListData* TechnicItemFor(const StockUnitInfo& unit)
{
    for (const ItemListData& item : Tables().GetItemListDataTable()) {
        if (item.typeUse == ItemUseType::TECHNIC_RISE && item.keyword == NameOf(RowOf(unit).rarity))
            return &item;
    }
    return nullptr;
}

std::string Coloured(const auto& value, bool isEnough)
{
    return fmt::format("<color='#{}'>{}</color>", isEnough ? "00911fff" : "f50304ff", value);
}

} // namespace

REGISTER(EvolTreeUseTechnicItemWindow)

void EvolTreeUseTechnicItemWindow::Open(
    MainManager& manager, StockUnitInfo& unit, int needTechnic, Callback<bool> onUse)
{
    const ItemListData* item = TechnicItemFor(unit);
    if (!item) {
        Tell("使用できるアイテムがありません");
        onUse(false);
        return;
    }
    // Kept for OnDetailItem, which can run only after an Open that got this far.
    mainManager = &manager;
    itemMId = item->id;
    // One item counts as one point of technic: a unit with 3 that needs 10 requires 7.
    const int required = needTechnic - unit.technic, held = Utils::GetItemNum(itemMId);
    Ask(std::move(onUse), held >= required);
    unitPanel->SetUnitWindowUI(unit);
    SetExpUI(unit);
    SetItemUI(unit, *item, required, held);
}

void EvolTreeUseTechnicItemWindow::SetExpUI(const StockUnitInfo& unit)
{
    const int level = Utils::GetUnitLevel(unit.exp);
    const int64_t start = Utils::GetUnitNeedExp(level);
    // At the highest level the span is 0, which shows a full gauge and avoids dividing by zero.
    // Below it, a level from 100 to 150 with 120 gained fills 20 / 50, or 0.4.
    const int64_t span =
        level < Utils::GetUnitMaxLevel(RowOf(unit).rarity, unit.limit) ? Utils::GetUnitNeedExp(level + 1) - start : 0;
    textNextExp->text = std::to_string(span);
    imageGauge->SetAmount(span > 0 ? static_cast<float>(unit.exp - start) / static_cast<float>(span) : 1);
}

void EvolTreeUseTechnicItemWindow::SetItemUI(
    const StockUnitInfo& unit, const ItemListData& item, int required, int held)
{
    OtherItemIconParam param;
    param.SetIcon(item.id, 0, false);
    iconItem->UpdateIcon(param);
    iconItem->ChangeNumObj(false);

    const bool isEnough = held >= required;
    // With 7 required and 5 held, the count still reads x7, but the question names 5 and a technic
    // of 3 would become 8, both in red.
    const int usable = std::min(required, held);
    const std::string stock = fmt::format("所持数 {}", held);
    textUseItemNum->text = fmt::format("x{}", required);
    textHasItemNum->text = isEnough ? stock : Coloured(stock, false);
    textDescription->text =
        fmt::format("{} を {} 個\n{}に使用しますか？\n\n技量               \n\n※使用したアイテムは消費されます",
            item.name, Coloured(usable, isEnough), RowOf(unit).unit_name);
    textCurNum1->text = std::to_string(unit.technic);
    textAddNum->text = Coloured(unit.technic + usable, isEnough);
}

void EvolTreeUseTechnicItemWindow::OnDetailItem()
{
    OpenNotHaveDetail(*mainManager, KindParam::Category::Item, itemMId);
}

} // namespace game::EvolTree
