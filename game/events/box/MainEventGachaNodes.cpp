// The rows and cells of MainEventGacha.

#include "engine/ui/Text.h"
#include "game/core/rules/Rewards.h"
#include "game/data/records/events/PointEventData.h"
#include "game/events/PrizeIcon.h"
#include "game/events/box/MainEventGacha.h"
#include "game/model/CharaIconParam.h"
#include "game/present/RewardDetail.h"
#include "game/ui/icons/EquipIconParam.h"

namespace game {
namespace {

// Finds the rarity through the type of the prize's icon: characters, equipment and materials carry
// one, and anything else counts as N, which does not raise the reveal in EffectFor.
RarityParam::Rarity RarityOf(const PointGachaLineupData& prize)
{
    const std::shared_ptr<IconParam> icon = Utils::GetSimpleIconParam(prize.product_type, prize.product_mid);
    if (const auto* chara = dynamic_cast<CharaIconParam*>(icon.get()))
        return chara->rarity;
    if (const auto* equipment = dynamic_cast<EquipIconParam*>(icon.get()))
        return equipment->rarity;
    if (const auto* material = dynamic_cast<MaterialIconParam*>(icon.get()))
        return material->rarity;
    return RarityParam::Rarity::N;
}

} // namespace

REGISTER(MainEventGachaNode)
REGISTER(MainEventGachaGetNode)

void MainEventGachaNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // The row holds no data of its own: it looks up the page above it and takes its entry from the
    // page's box, so it must stand below a MainEventGacha.
    const PrizeBox::Prize* prize = ShowEntryOf(Host().FindAbove<MainEventGacha>()->box.listGacha);
    if (!prize)
        return;
    const PointGachaLineupData& row = *prize->dataLineup;
    rootIcon->Set(row.product_type, row.product_mid);
    number->text = std::to_string(row.product_num);
    textName->text = GetRewardName(row.product_type, row.product_mid);
    textDesc->text = row.desc;
    // Sets what is left against the full stock of the master row.
    textStock->text = StockText(prize->stockNow, row.stock);
}

void MainEventGachaGetNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Not const, because the rarity is written back into the page's list below.
    PrizeBox::Drawn* drawn = ShowEntryOf(Host().FindAbove<MainEventGacha>()->box.listGetNode);
    if (!drawn)
        return;
    const PointGachaLineupData& row = *drawn->dataLineup;
    iconRoot->Set(row.product_type, row.product_mid);
    // The amount in one prize is left out when it is 1, while the stack is always written: an
    // amount of 5 with a stack of 3 shows 5 and ×3.
    number->text = row.product_num >= 2 ? std::to_string(row.product_num) : "";
    textStack->text = fmt::format("×{}", drawn->stack);
    // CoDraw shows the result list before it calls EffectFor, so that this line has run by then.
    // Without it the choice of reveal would not see the new prizes' rarities.
    drawn->rarity = RarityOf(row);
}

} // namespace game
