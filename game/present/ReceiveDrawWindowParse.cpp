/*
 * Walks the groups once in the order of the reply and merges like things into rows keyed by
 * category and id. Items used at once are only collected during the walk and become rows after it,
 * because they go above everything else and the AP of all groups shares one row.
 */
#include "game/present/ReceiveDrawWindowParse.h"

#include "engine/format/Strings.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/present/PresentLocal.h"
#include "game/present/RewardDetail.h"

namespace game {
namespace {

using KindParam::Category;
using Present::Object::ReceiveObject;
using Present::Object::PresentLocal::EntriesOf;
using Rows = std::vector<ReceiveDrawWindowParam>;

// Money comes with id 0, so all gold falls into one row: 300 and then 200 make 500. The name is
// looked up only when a row is new.
void AddRow(Rows& rows, Category category, int id, int num)
{
    // Stamps and magic stones never merge and each counts as 1, whatever `num` says; two equal
    // stones give two rows.
    const bool standsAlone = category == Category::Stamp || category == Category::MagicStone;
    const auto same = std::ranges::find_if(
        rows, [&](const ReceiveDrawWindowParam& row) { return row.category == category && row.objectId == id; });
    if (standsAlone || same == rows.end())
        rows.push_back({category, id, GetRewardName(category, id), standsAlone ? 1 : num});
    else
        same->objectNum += num;
}

// Each goes on top of those before it. All AP makes one row, the topmost.
void AddAutoItems(Rows& rows, const std::vector<int>& itemIds)
{
    // The last AP item's id is enough, since the row shows the player's present AP and not what
    // was added.
    std::optional<int> apItem;
    for (const int id : itemIds) {
        const ItemListData& item = Tables().GetItemListDataTable().At(id);
        if (Contains(item.name, "AP"))
            apItem = id;
        else
            rows.insert(rows.begin(), {Category::AutoItem, id, item.name, item.number});
    }
    const UserInfo& user = Share::Get().param.userInfo;
    // Inserted after the loop to end up on top: items A, AP, B give the rows AP, B, A, followed by
    // the rest.
    if (apItem)
        rows.insert(rows.begin(),
            {Category::AutoItem, *apItem, fmt::format("AP <color=green>{}</color>/{}", user.ap, user.apMax)});
}

} // namespace

Rows ReceiveDrawWindowParse(const SharedList<ReceiveObject>& groups)
{
    Rows rows;
    std::vector<int> autoItems;
    for (const auto& group : groups) {
        for (const auto& piece : EntriesOf<ReceiveObject::Equipment>(*group))
            AddRow(rows, group->objectType, piece.masterId, 1);
        for (const auto& stack : EntriesOf<ReceiveObject::Item>(*group))
            AddRow(rows, group->objectType, stack.masterId, stack.num);
        for (const auto& money : EntriesOf<ReceiveObject::Money>(*group))
            AddRow(rows, group->objectType, 0, money.num);
        for (const auto& stone : EntriesOf<ReceiveObject::MagicStone>(*group))
            AddRow(rows, group->objectType, stone.masterId, 1);
        for (const auto& item : EntriesOf<ReceiveObject::AutoUseItem>(*group))
            autoItems.push_back(item.itemMId);
    }
    AddAutoItems(rows, autoItems);
    return rows;
}

} // namespace game
