/*
 * Binds the campaigns and their gift sets, and lists the gifts of a set. The fixed array keeps its
 * ten slots for access by index.
 */
#include "game/data/records/shop/CampaignData.h"

#include "game/data/master/Columns.h"

namespace game {

void CampaignData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Strict("campaign_type", campaign_type);
    columns.Text("asset_name", asset_name);
}

void CampaignBonusData::Declare(Columns& columns)
{
    columns.Lenient("id", id);
    columns.Text("bonus_title", bonus_title);
    columns.Text("bonus_text", bonus_text);
    columns.Text("image", image);
    columns.Optional("count_down_day", count_down_day);
    columns.Items(items, "item{}_category_id", "item{}_id", "item{}_num");
}

std::vector<ItemInfo> CampaignBonusData::listItem() const
{
    // Copies up to the first slot of category None, or all ten if none is empty. With slots 1, 2
    // and 4 filled, the list has two gifts.
    return {items.begin(), std::ranges::find(items, KindParam::Category::None, &ItemInfo::category)};
}

} // namespace game
