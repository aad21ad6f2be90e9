/*
 * Fills a fixed row of slots with what a battle asks for and marks what the player is short of.
 * DrawItem fits the battle's list to the slots, and DrawItemCategory draws one slot and reports
 * whether it shows anything. The copied list and the manager are kept for OnClickItem, so a tap
 * relies on an earlier DrawItem.
 */
#include "game/labyrinth/map/MainLabyrinthMapQuestItem.h"

#include "engine/ui/Text.h"
#include "game/core/state/Stock.h"
#include "game/data/records/labyrinth/LabyrinthTypeData.h"
#include "game/inventory/GoodsDetail.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/icons/ItemIconParam.h"

namespace game {
namespace {

using KindParam::Category;

template <class Icon>
std::shared_ptr<IconParam> IconOf(const ItemInfo& toll)
{
    const auto icon = std::make_shared<Icon>();
    icon->SetIcon(toll.id, toll.num, false);
    return icon;
}

} // namespace

std::shared_ptr<IconParam> TollIcon(const ItemInfo& toll)
{
    if (toll.id != 0 && toll.category == Category::Item)
        return IconOf<OtherItemIconParam>(toll);
    return toll.id != 0 && toll.category == Category::Material ? IconOf<MaterialIconParam>(toll) : nullptr;
}

REGISTER(MainLabyrinthMapQuestItem)

void MainLabyrinthMapQuestItem::DrawItem(MainManager& manager, const LabyrinthTypeBattleData& battle)
{
    mainManager = &manager;
    items.assign(battle.items.begin(), battle.items.end());
    // Entries beyond the number of slots are dropped, and missing ones are filled with default
    // entries, so one index serves all three lists.
    items.resize(itemLayouts.size());
    itemIcons.resize(itemLayouts.size());
    bool showsAny = false;
    // The |= evaluates its right side even once showsAny is true, so later slots are still drawn
    // or hidden. A || would stop at the first hit.
    for (size_t index = 0; index < items.size(); ++index)
        showsAny |= DrawItemCategory(index);
    textObj->SetActive(battle.consume_type);
    Host().SetActive(showsAny);
}

bool MainLabyrinthMapQuestItem::DrawItemCategory(size_t index)
{
    Object& slot = *itemLayouts[index];
    const std::shared_ptr<IconParam> toll = TollIcon(items[index]);
    slot.SetActive(toll != nullptr);
    if (!toll)
        return false;
    const int owned = Utils::GetStockCount(items[index].category, items[index].id);
    // Holding exactly enough is not short: 5 of 5 stays bright, 4 of 5 goes dark.
    toll->flagDark = owned < items[index].num;
    ItemIcon& icon = mainManager->poolManager->Keep(itemIcons[index], slot.At("Root"));
    icon.UpdateAnyIcon(*toll);
    icon.SetFrontInfo(toll->flagDark ? ItemIcon::FrontInfo::LEES : ItemIcon::FrontInfo::NONE, true);
    Text& possession = slot.At<Text>("PossesssionText");
    possession.text = fmt::format("所持数 {}", owned);
    possession.color = toll->flagDark ? shortColor : enoughColor;
    return true;
}

void MainLabyrinthMapQuestItem::OnClickItem(int index)
{
    OpenNotHaveDetail(*mainManager, items.at(index).category, items.at(index).id);
}

} // namespace game
