/*
 * Fills the window for one boss in a single pass. DrawAll looks up the master row by `unionId`,
 * then draws the banner, the period in local time and the two items that the row names. Each item
 * carries the count that StockOf reads from the player's state at that moment, so a later change
 * of stock needs another DrawAll.
 */
#include "game/multiplayer/union/boss/UnionBossWindow.h"

#include "engine/base/Clock.h"
#include "engine/ui/Text.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/UnionData.h"
#include "game/multiplayer/union/UnionViews.h"

namespace game {
namespace {

constexpr int STOCK_OVER = 999;

std::string Moment(int64_t unixTime)
{
    const DateTime time = Clock::ToLocal(unixTime);
    return fmt::format("{:02}月{:02}日 {:02}:{:02}", time.month, time.day, time.hour, time.minute);
}

std::string StockOf(int itemId)
{
    const auto stack = Share::Get().param.GetStockItemInfo(itemId);
    const int count = stack ? stack->stockNum : 0;
    // At least three digits, capped at 999: a stock of 7 reads 007, 999 reads 999 and 1200 reads
    // 999+. An item without a stack counts as 0.
    return fmt::format("所持 {:03}{}", std::min(count, STOCK_OVER), count > STOCK_OVER ? "+" : "");
}

} // namespace

REGISTER(UnionBossWindow)

void UnionBossWindow::DrawAll(MainManager& manager, const UnionBattle::UnionReceiveScheduleInfo& boss)
{
    const UnionBattleBossListData& row = Tables().GetUnionBattleBossDataTable().At(boss.unionId);
    banner->Draw(boss.unionId);
    limitedText->text = fmt::format("開催期間 {} ~ {}", Moment(boss.startTime), Moment(boss.endTime));
    item->Draw(manager, row.use_item_id, StockOf(row.use_item_id));
    item2->Draw(manager, row.use_item_id2, StockOf(row.use_item_id2));
}

} // namespace game
