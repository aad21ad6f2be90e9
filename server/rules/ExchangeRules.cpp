// The exchange. A line's `stock` lasts until its exchange ends or, where that `resets`, for a month.

#include "server/base/Days.h"
#include "server/rules/Shop.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

// Sells the lines of each exchange against up to four currencies. The tables give the stock of a
// line and the player's purchases tell how much of it is used up, counted for a period that ends
// with the month or with the exchange. Listing, buying and the follow-up after a change of tables
// all get that period's end from the same function, so they agree on when the stock is full again.
// Goods that are bought go into the present box.
constexpr int CurrencySlots = 4;
constexpr int LinesPerExchange = 100; // a line's id begins with that of its exchange
constexpr int Unlimited = -1;

enum class Countdown { None, Reset, End };
enum class Response { Done, NotStarted, Ended, NotEnough, OverStock };

// 0 for never.
int64_t RefillOf(const Call& call, const Row& exchange)
{
    return exchange.Int("resets") != 0 ? EndOfMonth(call.now) : exchange.Long("end_time");
}

int StockOf(const Call& call, const Row& exchange, const Row& line)
{
    const auto& exchanged = call.player.purchases.exchanged;
    const int id = line.Int("id"), stock = line.Int("stock");
    // Unlimited passes through as -1, so callers must test for it before comparing. A line never
    // bought has its full stock.
    if (stock == Unlimited || !exchanged.contains(id))
        return stock;
    // The floor keeps a stock that is now smaller than what was bought from turning negative.
    return std::max(0, stock - exchanged.at(id).Within(RefillOf(call, exchange)));
}

Present::Source SourceOf(Call& call, const Row& exchange)
{
    const bool takesStarlight = exchange.KindAt("currency_type") == Kind::Item
        && exchange.Int("currency_id") == call.tables.ItemWith("EXCHANGE_ITEM", "starlight_ticket");
    return takesStarlight ? Present::Source::Starlight : Present::Source::Exchange;
}

Value ListExchanges(Call& call)
{
    Value exchanges = List();
    for (const auto& [id, exchange] : call.tables.Rows(Master::Exchanges)) {
        if (HasEnded(call, exchange))
            continue;
        Value lines = List();
        for (const auto& [lineId, line] : call.tables.Rows(Master::ExchangeLines)) {
            if (lineId / LinesPerExchange == id)
                lines.Add(List(lineId, StockOf(call, exchange, line)));
        }
        // Without a refill there is no countdown and 0 is sent. Otherwise the reply carries the
        // seconds left, not the moment itself.
        if (const int64_t refill = RefillOf(call, exchange); refill == 0)
            exchanges.Add(List(Countdown::None, id, 0, lines));
        else
            exchanges.Add(
                List(exchange.Int("resets") ? Countdown::Reset : Countdown::End, id, refill - call.now, lines));
    }
    return exchanges;
}

Value Exchange(Call& call)
{
    const int id = call.request[0].Int(), times = call.request[1].Int();
    // Keeps out 0 and negative counts, which would make a price of nothing or less.
    Require(times >= 1 && times <= MaxStack, "a count is out of range");
    const auto inAll = [times](int count) {
        // Multiplied in 64 bits and capped, since a product that wrapped round could turn a high
        // price into a small or negative one.
        return static_cast<int>(std::min<int64_t>(int64_t{count} * times, std::numeric_limits<int>::max()));
    };
    const Row& line = call.tables.At(Master::ExchangeLines, id);
    const Row& exchange = call.tables.At(Master::Exchanges, id / LinesPerExchange);
    if (HasEnded(call, exchange))
        return List(Response::Ended);
    // Unlimited has to be excluded, as its -1 would count as less than any request. With a stock
    // of 5 and 3 bought in this period, 2 are left, and asking for 3 is refused before anything is
    // paid.
    if (const int stock = StockOf(call, exchange, line); stock != Unlimited && stock < times)
        return List(Response::OverStock);
    auto price = line.Slots(CurrencySlots, "currency{}_category", "currency{}_id", "currency{}_num");
    for (Goods& currency : price)
        currency.count = inAll(currency.count);
    if (!Pay(call.player, price))
        return List(Response::NotEnough);

    // Booked under the same end that StockOf asks for, so that the reply below already shows the
    // reduced stock.
    call.player.purchases.exchanged[id].Add(RefillOf(call, exchange), times);
    SendPresent(call, {line.KindAt("product_type"), line.Int("product_mid"), inAll(line.Int("product_num"))}, "交換所",
        SourceOf(call, exchange));
    return List(Response::Done, StockOf(call, exchange, line));
}

} // namespace

bool HasEnded(const Call& call, const Row& sale)
{
    // An end of 0 means never. At the very second of its end a sale is already over.
    return sale.Long("end_time") != 0 && sale.Long("end_time") <= call.now;
}

void FollowExchanges(Call& call)
{
    for (auto& [id, exchanged] : call.player.purchases.exchanged) {
        const int exchange = id / LinesPerExchange;
        // Lines whose exchange has left the tables keep their count and period as they are.
        if (call.tables.Has(Master::Exchanges, exchange))
            MoveEnd(exchanged.periodEnd, RefillOf(call, call.tables.At(Master::Exchanges, exchange)), call.now);
    }
}

const Subject exchangeRules({{"/exchange/list", ListExchanges}, {"/exchange/execute", Exchange}});

} // namespace server
