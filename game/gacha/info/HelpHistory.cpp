/*
 * Fills the history page from the server's reply and draws its rows. CoFill turns the reply into
 * the page's list and then sets the item count. Each row finds the page above itself and reads its
 * entry from that list, so the list has to be complete before the count is set.
 */
#include "game/gacha/info/HelpHistory.h"

#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/Date.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/gacha/LotteryMessages.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/ShowBadge.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {

REGISTER(HelpHistory)
REGISTER(MainGachaHistoryNode)

Task HelpHistory::CoFill()
{
    const auto reply = co_await AskServer(SendLotteryHistory{});
    // Cleared only once the reply is here, so the old entries stay while the request runs.
    dataList.clear();
    // Unknown units are skipped before the limit is tested and take up no place: of 120 entries
    // with 5 unknown, the first 100 known ones stay.
    for (const auto& entry : reply->historyList) {
        const UnitListData* unit = Tables().GetUnitListDataTable().Find(entry->unitId);
        if (!unit)
            Log::Warning("###ユニット情報の取得に失敗しました");
        else if (dataList.size() < NODE_COUNT_MAX)
            dataList.push_back({entry->time, unit->unit_name, unit->rarity, entry->gachaName});
    }
    content->SetItemCount(static_cast<int>(dataList.size()), 0);
}

void MainGachaHistoryNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    HelpHistory& page = *Host().FindAbove<HelpHistory>();
    const GachaHistoryData* draw = ShowEntryOf(page.dataList);
    // Without an entry the texts and the badge are left as they are.
    if (!draw)
        return;
    gachaName->text = draw->gacha_name;
    unitName->text = draw->unit_name;
    time->text = Kro::Date::GetDateTime(draw->time) + ":00";
    ShowBadge(*rarityIcon, page.mainManager->main->atlasAccessor->GetAtlasRare(draw->rarity));
}

} // namespace game
