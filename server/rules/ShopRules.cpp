// The shop and purchases from the store. What is bought goes to the present box.
//
// The gold shop is filled anew each day, a weekly pack on its day, a limited one each season. Of a daily pack's two
// items the first comes at once and the second day by day. There is no store to ask, so any receipt is believed, once.

#include "server/base/Crypto.h"
#include "server/base/Days.h"
#include "server/rules/Shop.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

constexpr int PackSlots = 10;
constexpr int Unlimited = -1;
constexpr int DaysOfAPack = 30;

// These are the numbers in the tables' sale_type column, so their order must stay: Sunday is 3 and
// Saturday 9, with the unnamed days between, then StartDash 10, Monthly 11 and Gold 12.
enum class SaleType { Limited, Daily, Regular, Sunday, Saturday = 9, StartDash, Monthly, Gold };

SaleType SaleTypeOf(const Row& pack)
{
    return static_cast<SaleType>(pack.Int("sale_type"));
}

// The packs' own, which begins at 4:00.
int64_t PackDay(const Call& call)
{
    return DayOf(call.now - 4 * Hour);
}

bool IsDaily(const Row& pack)
{
    return SaleTypeOf(pack) == SaleType::Daily || SaleTypeOf(pack) == SaleType::Monthly;
}

std::optional<int> WeekdayOf(const Row& pack)
{
    // Sunday counts as 0, so a sale_type of 5 gives 2, a Tuesday. Types outside 3 to 9 are tied to
    // no weekday.
    if (SaleTypeOf(pack) < SaleType::Sunday || SaleTypeOf(pack) > SaleType::Saturday)
        return std::nullopt;
    return pack.Int("sale_type") - static_cast<int>(SaleType::Sunday);
}

int64_t EndOf(const Call& call, const Row& pack)
{
    return SaleTypeOf(pack) == SaleType::Gold || WeekdayOf(pack) ? EndOfDay(call.now) : pack.Long("end_time");
}

bool IsOnSale(const Call& call, const Row& pack)
{
    // Without the qualifier the name would find the function above, which takes a pack.
    const int64_t today = server::WeekdayOf(call.now);
    return pack.Long("start_time") <= call.now && !HasEnded(call, pack) && WeekdayOf(pack).value_or(today) == today;
}

// The period that a purchase is booked under and looked up by, so CountAsBought and Left must both
// take it from here. A start-dash pack has the constant 0, which stays put when its end_time
// moves.
int64_t RefillOf(const Call& call, const Row& pack)
{
    return SaleTypeOf(pack) == SaleType::StartDash ? 0 : EndOf(call, pack);
}

// A daily pack ignores the stock: one can be had when no days are left, which includes its last
// day. Elsewhere the count stops at 0, as a receipt is delivered beyond the stock and the tables
// may lower it: 3 in stock and 4 bought leave 0.
int Left(const Call& call, const Row& pack, int stock)
{
    const int id = pack.Int("id");
    if (IsDaily(pack))
        return DaysLeft(call, id) > 0 ? 0 : 1;
    const auto& bought = call.player.purchases.packs;
    return std::max(0, stock - (bought.contains(id) ? bought.at(id).Within(RefillOf(call, pack)) : 0));
}

void CountAsBought(Call& call, const Row& pack, int count)
{
    call.player.purchases.packs[pack.Int("id")].Add(RefillOf(call, pack), count);
}

// The n-th gold row of the shop sells the n-th product of the line-up.
std::map<int, int> GoldProductsByPack(Call& call)
{
    // Both tables are walked once in step, so a row added or taken out in either shifts the pairs
    // after it. Gold rows beyond the last product get no entry, and ListShop leaves them out.
    std::map<int, int> products;
    const auto& lineup = call.tables.Rows(Master::GoldProducts);
    auto product = lineup.begin();
    for (const auto& [id, pack] : call.tables.Rows(Master::Packs)) {
        if (SaleTypeOf(pack) == SaleType::Gold && product != lineup.end())
            products[id] = (product++)->first;
    }
    return products;
}

Value GoldRecord(Call& call, const Row& pack, int productId)
{
    const Row& product = call.tables.At(Master::GoldProducts, productId);
    return List(pack.Int("id"), productId, Left(call, pack, product.Int("product_stock")), EndOf(call, pack),
        Count(call.player, product.KindAt("product_type"), product.Int("product_mid")));
}

Value ListShop(Call& call)
{
    const std::map<int, int> goldProducts = GoldProductsByPack(call);
    Value packs = List(), gold = List(), daily = List();
    for (const auto& [id, pack] : call.tables.Rows(Master::Packs)) {
        const int left = Left(call, pack, pack.Int("num"));
        if (!IsOnSale(call, pack))
            continue;
        if (goldProducts.contains(id))
            gold.Add(GoldRecord(call, pack, goldProducts.at(id)));
        else if (IsDaily(pack))
            daily.Add(List(id, left, DaysLeft(call, id)));
        else if (SaleTypeOf(pack) != SaleType::Gold)
            packs.Add(List(id, left, EndOf(call, pack)));
    }
    return List(packs, gold, daily, true);
}

std::vector<Goods> ContentsOf(const Row& pack)
{
    return pack.Slots(PackSlots, "item{}_category_id", "item{}_masterId", "item{}_num");
}

// What comes at once is the first day's of the diamonds, and an extra of the others.
void BeginDailyPack(Call& call, const Row& pack)
{
    SendPresent(call, ContentsOf(pack).at(0), pack.Text("name"), Present::Source::Shop);
    // The day of purchase is the first of a Daily pack's thirty, so 29 follow; a Monthly one has
    // its thirty still to come.
    const int days = SaleTypeOf(pack) == SaleType::Daily ? DaysOfAPack - 1 : DaysOfAPack;
    const int id = pack.Int("id");
    // Days still running are kept: with 10 left on day 100, a Daily pack now ends on day 139. That
    // happens with receipts, which are honoured while a pack runs; Buy refuses it.
    call.player.mornings.dailyPacks[id] = PackDay(call) + DaysLeft(call, id) + days;
    // Marks today as served, so the second item starts tomorrow. A pack already running keeps its
    // mark, or today's share would be lost if it had not gone out yet.
    call.player.mornings.packBatches.try_emplace(id, PackDay(call));
}

// A daily pack takes no count and is not booked as bought: its remaining days tell Left all it
// needs.
void SendPack(Call& call, const Row& pack, int count)
{
    if (IsDaily(pack))
        return BeginDailyPack(call, pack);
    for (Goods goods : ContentsOf(pack)) {
        goods.count *= count;
        SendPresent(call, goods, pack.Text("name"), Present::Source::Shop);
    }
    CountAsBought(call, pack, count);
}

void BuyWithGold(Call& call, const Row& pack, const Row& product, int count)
{
    Require(count <= Left(call, pack, product.Int("product_stock")), "it is sold out");
    Require(Pay(call.player, {{Kind::Gold, 0, product.Int("price") * count}}), "the gold does not suffice");
    SendPresent(call, {product.KindAt("product_type"), product.Int("product_mid"), count}, "ゴールドショップ",
        Present::Source::Shop);
    CountAsBought(call, pack, count);
}

void BuyWithDiamonds(Call& call, const Row& pack, int count)
{
    const auto sellsIt = [&](const auto& product) { return product.second.Int("shop_id") == pack.Int("id"); };
    Require(std::ranges::none_of(call.tables.Rows(Master::StoreProducts), sellsIt), "it is sold by the store only");
    Require(count <= Left(call, pack, pack.Int("num")), "it is sold out");
    Require(PayDiamonds(call.player, pack.Int("price") * count, pack.Int("is_compensation") == 1),
        "the diamonds do not suffice");
    SendPack(call, pack, count);
}

Value Buy(Call& call)
{
    const int id = call.request[0].Int(), count = Amount(call.request[1]);
    const Row& pack = call.tables.At(Master::Packs, id);
    Require(IsOnSale(call, pack), "it is not on sale");
    if (SaleTypeOf(pack) == SaleType::Gold)
        BuyWithGold(call, pack, call.tables.At(Master::GoldProducts, GoldProductsByPack(call)[id]), count);
    else
        BuyWithDiamonds(call, pack, count);
    return List(call.player.freeDiamonds, call.player.paidDiamonds, call.player.gold);
}

// Under 16 a month's purchases may come to 5,000 yen, under 20 to 20,000.
int YenLeft(const Call& call)
{
    // Both months count from year 0. Born in May 2008, which is 24100, a player is 191 months or
    // 15 years old in April 2024 and turns 16 with the first of May. An unset birth month of 0
    // gives an age far above 20.
    const int age = (MonthOf(call.now) - call.player.preferences.birthMonth) / 12;
    if (age >= 20)
        return Unlimited;
    // Receipts are honoured over the limit, so the rest may fall below zero. It must stop at 0:
    // with 5,001 yen spent of 5,000 it would be -1, which means Unlimited.
    return std::max(0, (age < 16 ? 5'000 : 20'000) - call.player.purchases.yen.Within(EndOfMonth(call.now)));
}

// A product that stands for a pack shares the pack's stock and period. One without a pack has a
// plain count with no period, and stops at 0 since -1 would again mean no limit.
int PurchasesLeft(Call& call, const Row& product)
{
    if (product.Int("shop_id") > 0) {
        const Row& pack = call.tables.At(Master::Packs, product.Int("shop_id"));
        return Left(call, pack, pack.Int("num"));
    }
    const auto& bought = call.player.purchases.store;
    const int id = product.Int("id"), stock = product.Int("stock");
    return stock == Unlimited ? Unlimited : std::max(0, stock - (bought.contains(id) ? bought.at(id) : 0));
}

constexpr int SoldOut = 80002;

int StatusOf(Call& call, const Row& product)
{
    constexpr int MayBuy = 0, OverTheMonthsLimit = 80000, TooManyDiamonds = 80001;
    if (PurchasesLeft(call, product) == 0)
        return SoldOut;
    if (YenLeft(call) != Unlimited && product.Int("price") > YenLeft(call))
        return OverTheMonthsLimit;
    return Count(call.player, Kind::Diamond) + product.Int("total_diamond") > MaxDiamonds ? TooManyDiamonds : MayBuy;
}

// The tables may have lost the product, or the pack that it is.
bool IsKnown(Call& call, int productId)
{
    // Must be asked before StatusOf, PurchasesLeft or a delivery, which take the rows for granted.
    // A shop_id of 0 or less means a product without a pack.
    if (!call.tables.Has(Master::StoreProducts, productId))
        return false;
    const int packId = call.tables.At(Master::StoreProducts, productId).Int("shop_id");
    return packId <= 0 || call.tables.Has(Master::Packs, packId);
}

// The home page goes on showing a pack that the store no longer sells.
Value CheckPurchases(Call& call)
{
    return ListOf(call.request[0].Items(), [&](const Value& id) {
        if (!IsKnown(call, id.Int()))
            return List(id, SoldOut, 0);
        const Row& product = call.tables.At(Master::StoreProducts, id.Int());
        return List(id, StatusOf(call, product), PurchasesLeft(call, product));
    });
}

// What has been paid for is delivered, whatever the limits say by now. The device keeps the receipt of what is lost to
// the tables, and sends it again.
Value RedeemReceipt(Call& call)
{
    constexpr int Redeemed = 10000, AlreadyDone = 20000, TryLater = 30000, BadReceipt = 40002;
    Player& player = call.player;
    // Holds the player by reference, so a verdict shows the balances of the moment: unchanged
    // after a refusal, with the new diamonds after Redeemed.
    const auto verdict = [&](int code) { return List(code, "", player.paidDiamonds, player.freeDiamonds); };
    if (call.request[1].Text().empty())
        return verdict(BadReceipt);
    // This stands before the receipt is noted, so the same receipt can still be redeemed once the
    // tables know the product.
    if (!IsKnown(call, call.request[0].Int()))
        return verdict(TryLater);
    const Row& product = call.tables.At(Master::StoreProducts, call.request[0].Int());
    const std::string receipt = Fingerprint(call.request[1].Text());
    const auto hasRedeemed = [&](const auto& entry) { return entry.second.purchases.receipts.contains(receipt); };
    if (std::ranges::any_of(call.commons.AllPlayers(), hasRedeemed)) // the device may have changed its account since
        return verdict(AlreadyDone);

    player.purchases.receipts.insert(receipt);
    ++player.purchases.store[product.Int("id")];
    player.purchases.yen.Add(EndOfMonth(call.now), product.Int("price"));
    player.paidDiamonds += product.Int("pay_diamond");
    Give(call, {Kind::Diamond, 0, product.Int("free_diamond")});
    if (product.Int("shop_id") > 0)
        SendPack(call, call.tables.At(Master::Packs, product.Int("shop_id")), 1);
    return verdict(Redeemed);
}

Value GetMonthlyLimit(Call& call)
{
    constexpr int NeedsBirthday = -2;
    return List(call.player.preferences.birthMonth != 0 ? YenLeft(call) : NeedsBirthday);
}

// It can be given once.
Value SetBirthday(Call& call)
{
    const int year = call.request[0].Int(), month = call.request[1].Int();
    int& known = call.player.preferences.birthMonth;
    if (known != 0 || year < 1900 || year > MonthOf(call.now) / 12 || month < 1 || month > 12)
        return List(false);
    // Months from year 0, with January as 0: May 2008 becomes 2008 * 12 + 4 = 24100.
    known = year * 12 + month - 1;
    return List(true);
}

} // namespace

int DaysLeft(const Call& call, int packId)
{
    // The entry holds the last day of delivery: with 129 stored, day 127 has 2 left, and day 129
    // has 0 though its share may still be due.
    const auto& packs = call.player.mornings.dailyPacks;
    return packs.contains(packId) ? static_cast<int>(std::max<int64_t>(0, packs.at(packId) - PackDay(call))) : 0;
}

std::set<int> DeliverDailyPacks(Call& call)
{
    std::set<int> ended;
    Mornings& mornings = call.player.mornings;
    for (const auto& [id, lastDay] : mornings.dailyPacks) {
        if (!call.tables.Has(Master::Packs, id))
            continue;
        const Row& pack = call.tables.At(Master::Packs, id);
        // The mark moves to today while its old value is compared, so a second call on the same
        // day sends nothing. Missed days are not made up: last served on day 100 and called on
        // 103, the pack sends one share. After its last day it sends none.
        if (std::exchange(mornings.packBatches[id], PackDay(call)) < PackDay(call) && PackDay(call) <= lastDay)
            SendPresent(call, ContentsOf(pack).back(), pack.Text("name"), Present::Source::Shop);
        // Equality ends it too, as the last day's share has gone out by now.
        if (PackDay(call) >= lastDay)
            ended.insert(id);
    }
    // Erased after the loop above, since that one still walks dailyPacks.
    for (const int id : ended) {
        mornings.dailyPacks.erase(id);
        mornings.packBatches.erase(id);
    }
    return ended;
}

bool IsStartDashOnOffer(Call& call)
{
    return std::ranges::any_of(call.tables.Rows(Master::Packs), [&](const auto& entry) {
        const Row& pack = entry.second;
        return SaleTypeOf(pack) == SaleType::StartDash && IsOnSale(call, pack) && Left(call, pack, pack.Int("num")) > 0;
    });
}

void FollowSales(Call& call)
{
    // Left looks purchases up by RefillOf, so the stored end has to follow a changed table. Packs
    // that are gone from the tables keep theirs.
    for (auto& [id, bought] : call.player.purchases.packs) {
        if (call.tables.Has(Master::Packs, id))
            MoveEnd(bought.periodEnd, RefillOf(call, call.tables.At(Master::Packs, id)), call.now);
    }
}

const Subject shopRules({
    {"/shop/list", ListShop},
    {"/shop/buy", Buy},
    {"/purchase/executeCheck", CheckPurchases},
    {"/purchase/execute", RedeemReceipt},
    {"/purchase/getLimit", GetMonthlyLimit},
    {"/purchase/setBirthday", SetBirthday},
});

} // namespace server
