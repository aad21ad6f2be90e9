// Buying AP back with diamonds or items.

#include "server/rules/Levels.h"
#include "server/rules/Records.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

Value RecoverWithDiamonds(Call& call)
{
    const int price = call.tables.Constant("STAMINA_DIAMOND_COST");
    const bool isPaid = PayDiamonds(call.player, price);
    // Restores a whole bar, or the fixed minimum if that is more: with 40 at most and a minimum of
    // 60 it gives 60. Unpaid, it gives 0, and the reply still carries an AP record.
    const int points = isPaid ? std::max(MaxAp(call), call.tables.Constant("STAMINA_DIAMOND_MIN_RECOVER")) : 0;
    AddAp(call, points);
    return List(isPaid ? SubResult::Success : SubResult::NoDiamond, ApRecord(call, points),
        List(call.player.paidDiamonds, call.player.freeDiamonds, isPaid ? price : 0));
}

Value RecoverWithItems(Call& call)
{
    const Goods items{Kind::Item, call.request[0].Int(), Amount(call.request[1])};
    const Row& row = call.tables.At(Master::Items, items.id);
    Require(row.Text("use_type") == "AP_RECOVERY", "the item restores no AP");

    // The amount used is 0 when payment fails, so it settles the points as well as the result: 3
    // items of number 10 restore 30, none restore 0.
    const int used = Pay(call.player, {items}) ? items.count : 0;
    const int points = used * row.Int("number");
    AddAp(call, points);
    return List(used > 0 ? SubResult::Success : SubResult::NoItem, ApRecord(call, points),
        List(items.id, Count(call.player, Kind::Item, items.id), used));
}

} // namespace

const Subject staminaRules({{"/stamina/diamond", RecoverWithDiamonds}, {"/stamina/item", RecoverWithItems}});

} // namespace server
