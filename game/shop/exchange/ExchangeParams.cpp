/*
 * Joins the server's entries for an exchange and its lines with their table rows, and works out
 * how many trades the player can pay for. The constructors copy the row and add the reply's
 * values. GetTradeMax reads the player's stock at each call, so its answer changes as goods are
 * spent.
 */
#include "game/shop/exchange/ExchangeParams.h"

#include "game/core/rules/KindParamExt.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/present/RewardDetail.h"

namespace game {

using KindParam::Category;

ExchangeEventParam::ExchangeEventParam(const ReceiveExchangeList::Param& entry)
    : row(Tables().GetExchangeEventDataTable().At(entry.id)), listProduct(entry.listProduct)
{
    // Otherwise daysReset stays at NO_COUNTDOWN.
    if (entry.typeDays != ReceiveExchangeList::DaysType::NONE)
        daysReset = entry.days;
    // The category is tested first, because currency_id is a key of the item table only for items.
    if (row.currency_type == Category::Item
        && Tables().GetItemListDataTable().At(row.currency_id).keyword == "starlight_ticket")
        unitTechnic = Common::EXCHANGE_STARLIGHT_GRANT_TECHNIC();
}

PictureAddress ExchangeEventParam::Banner() const
{
    // Summon banners go by an id of four digits, so 7 becomes "0007".
    if (row.tab_type != ExchangeParam::TabType::SUMMON)
        return PictureAddress::ExchangeBannerURL(row.banner_id);
    const std::string name = fmt::format("{:04}", row.banner_id);
    return PictureAddress::In("image/union_stage/" + name, name);
}

ExchangeLineupParam::ExchangeLineupParam(const ReceiveExchangeList::Param::ProductParam& entry)
    : row(Tables().GetExchangeLineupDataTable().At(entry.id)),
      name(GetRewardName(row.product_type, row.product_mid)),
      remaining(entry.stock)
{
}

// The scarcest part decides: 25 owned at 10 each and 9 owned at 3 each allow min(2, 3) = 2 trades.
int ExchangeLineupParam::GetTradeMax() const
{
    int most = UNLIMITED;
    for (const ItemInfo& price : row.listCurrency) {
        // Free parts set no limit, and skipping them keeps the division below from dividing by
        // zero.
        if (price.num <= 0)
            continue;
        const int affordable = Utils::GetStockCount(price.category, price.id) / price.num;
        // UNLIMITED is -1 and would win every min, so the first part with a price replaces it.
        most = most == UNLIMITED ? affordable : std::min(most, affordable);
    }
    return most;
}

std::string ExchangeLineupParam::Amount(int64_t count) const
{
    return std::to_string(count) + KindParamExt::NumName(row.product_type, row.product_mid);
}

} // namespace game
