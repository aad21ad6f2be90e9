/*
 * Binds an item's fields to their columns and maps an item's use type to the page where it is
 * used.
 */
#include "game/data/records/goods/ItemListData.h"

#include "game/data/master/Columns.h"

namespace game {

void ItemListData::Declare(Columns& columns)
{
    columns.Strict("id", id);
    columns.Text("name", name);
    columns.Text("flavor_text", flavor_text);
    columns.Text("atlas_name", atlas_name);
    columns.Strict("sort_rank", sort_rank);
    columns.Blankable("number", number);
    // The column is use_type although the field is typeUse.
    columns.Named("use_type", typeUse);
    columns.Text("keyword", keyword);
}

SubPage ItemParamExt::TransPage(ItemUseType useType)
{
    // Four use types share the target list page. A use type without a case here gets Empty, so a
    // new one that has a page needs its own line.
    switch (useType) {
    case ItemUseType::LIMIT_BREAK:
    case ItemUseType::TECHNIC_RISE:
    case ItemUseType::AROUSAL_RISE:
    case ItemUseType::EVOL_RESET: return SubPage::ItemTargetList;
    case ItemUseType::MEDAL: return SubPage::ExchangePage;
    case ItemUseType::GACHA_TICKET: return SubPage::GachaHome;
    case ItemUseType::WEEK_QUEST_KEY: return SubPage::QuestEvent;
    default: return SubPage::Empty;
    }
}

} // namespace game
