// The shop, the exchange and purchases from the store. What is bought goes to the present box.
//
// There is no store to ask here, so any receipt is believed, once.

#include "server/base/Crypto.h"
#include "server/base/Days.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

constexpr int PackSlots = 10;
constexpr int CurrencySlots = 4;
constexpr int LinesPerExchange = 100; // a line's id begins with that of its exchange
constexpr int Unlimited = -1;

enum class SaleType { Daily = 1, Gold = 12 };

int Left(const std::map<int, int>& bought, int id, int stock)
{
    return std::max(0, stock - (bought.contains(id) ? bought.at(id) : 0));
}

int64_t EndOf(const Call& call, const Row& pack)
{
    return pack.Long("end_time") > 0 ? pack.Long("end_time") : call.now + 365 * Day;
}

bool IsOnSale(const Call& call, const Row& pack)
{
    return pack.Long("start_time") <= call.now && call.now < EndOf(call, pack);
}

SaleType SaleTypeOf(const Row& pack)
{
    return static_cast<SaleType>(pack.Int("sale_type"));
}

// The n-th gold row of the shop sells the n-th product of the line-up.
std::map<int, int> GoldProductsByPack(Call& call)
{
    std::map<int, int> products;
    const auto& lineup = call.tables.Rows(Master::GoldProducts);
    auto product = lineup.begin();
    for (const auto& [id, pack] : call.tables.Rows(Master::Packs)) {
        if (SaleTypeOf(pack) == SaleType::Gold && product != lineup.end())
            products[id] = (product++)->first;
    }
    return products;
}

Value GoldRecord(Call& call, int packId, int productId)
{
    const Row& product = call.tables.At(Master::GoldProducts, productId);
    return List(packId, productId, Left(call.player.purchases.shop, packId, product.Int("product_stock")),
        EndOf(call, call.tables.At(Master::Packs, packId)),
        Count(call.player, product.KindAt("product_type"), product.Int("product_mid")));
}

Value ListShop(Call& call)
{
    const std::map<int, int> goldProducts = GoldProductsByPack(call);
    Value packs = List(), gold = List(), daily = List();
    for (const auto& [id, pack] : call.tables.Rows(Master::Packs)) {
        const int left = Left(call.player.purchases.shop, id, pack.Int("num"));
        if (!IsOnSale(call, pack))
            continue;
        if (goldProducts.contains(id))
            gold.Add(GoldRecord(call, id, goldProducts.at(id)));
        else if (SaleTypeOf(pack) == SaleType::Daily)
            daily.Add(List(id, left, 0));
        else if (SaleTypeOf(pack) != SaleType::Gold)
            packs.Add(List(id, left, EndOf(call, pack)));
    }
    return List(packs, gold, daily, true);
}

void SendPack(Call& call, int id, int count)
{
    const Row& pack = call.tables.At(Master::Packs, id);
    for (Goods goods : pack.Slots(PackSlots, "item{}_category_id", "item{}_masterId", "item{}_num")) {
        goods.count *= count;
        SendPresent(call, goods, pack.Text("name"), Present::Source::Shop);
    }
    call.player.purchases.shop[id] += count;
}

void BuyWithGold(Call& call, int packId, const Row& product, int count)
{
    Require(count <= Left(call.player.purchases.shop, packId, product.Int("product_stock")), "it is sold out");
    Require(Pay(call.player, {{Kind::Gold, 0, product.Int("price") * count}}), "the gold does not suffice");
    SendPresent(call, {product.KindAt("product_type"), product.Int("product_mid"), count}, "ゴールドショップ",
        Present::Source::Shop);
    call.player.purchases.shop[packId] += count;
}

void BuyWithDiamonds(Call& call, int id, const Row& pack, int count)
{
    const auto sellsIt = [id](const auto& product) { return product.second.Int("shop_id") == id; };
    Require(std::ranges::none_of(call.tables.Rows(Master::StoreProducts), sellsIt), "it is sold by the store only");
    Require(count <= Left(call.player.purchases.shop, id, pack.Int("num")), "it is sold out");
    Require(PayDiamonds(call.player, pack.Int("price") * count, pack.Int("is_compensation") == 1),
        "the diamonds do not suffice");
    SendPack(call, id, count);
}

Value Buy(Call& call)
{
    const int id = call.request[0].Int();
    const Row& pack = call.tables.At(Master::Packs, id);
    Require(IsOnSale(call, pack), "it is not on sale");
    if (SaleTypeOf(pack) == SaleType::Gold)
        BuyWithGold(
            call, id, call.tables.At(Master::GoldProducts, GoldProductsByPack(call)[id]), Amount(call.request[1]));
    else
        BuyWithDiamonds(call, id, pack, Amount(call.request[1]));
    return List(call.player.freeDiamonds, call.player.paidDiamonds, call.player.gold);
}

Value ListExchanges(Call& call)
{
    constexpr int NoCountdown = 0, CountdownToEnd = 2;
    Value exchanges = List();
    for (const auto& [id, exchange] : call.tables.Rows(Master::Exchanges)) {
        Value lines = List();
        for (const auto& [lineId, line] : call.tables.Rows(Master::ExchangeLines)) {
            if (lineId / LinesPerExchange == id)
                lines.Add(List(lineId, Unlimited));
        }
        const int64_t secondsLeft = exchange.Long("end_time") - call.now;
        if (exchange.Long("end_time") == 0 || secondsLeft > 365 * Day)
            exchanges.Add(List(NoCountdown, id, 0, lines));
        else if (secondsLeft > 0)
            exchanges.Add(List(CountdownToEnd, id, secondsLeft, lines));
    }
    return exchanges;
}

Value Exchange(Call& call)
{
    constexpr int Done = 0, NotEnough = 3;
    const Row& line = call.tables.At(Master::ExchangeLines, call.request[0].Int());
    const int times = Amount(call.request[1]);
    auto price = line.Slots(CurrencySlots, "currency{}_category", "currency{}_id", "currency{}_num");
    for (Goods& currency : price)
        currency.count *= times;
    if (!Pay(call.player, price))
        return List(NotEnough);

    SendPresent(call, {line.KindAt("product_type"), line.Int("product_mid"), line.Int("product_num") * times}, "交換所",
        Present::Source::Exchange);
    return List(Done, Unlimited);
}

int PurchasesLeft(Call& call, int id)
{
    const int stock = call.tables.At(Master::StoreProducts, id).Int("stock");
    return stock == Unlimited ? Unlimited : Left(call.player.purchases.store, id, stock);
}

Value CheckPurchases(Call& call)
{
    constexpr int MayBuy = 0, LimitReached = 80002;
    return ListOf(call.request[0].Items(), [&](const Value& id) {
        const int left = PurchasesLeft(call, id.Int());
        return List(id, left == 0 ? LimitReached : MayBuy, left);
    });
}

Value RedeemReceipt(Call& call)
{
    constexpr int Redeemed = 10000, AlreadyDone = 20000, BadReceipt = 40002;
    Player& player = call.player;
    const auto verdict = [&](int code) { return List(code, "", player.paidDiamonds, player.freeDiamonds); };
    const Row& product = call.tables.At(Master::StoreProducts, call.request[0].Int());
    if (call.request[1].Text().empty())
        return verdict(BadReceipt);
    if (!player.purchases.receipts.insert(Fingerprint(call.request[1].Text())).second)
        return verdict(AlreadyDone);

    ++player.purchases.store[product.Int("id")];
    player.paidDiamonds += product.Int("pay_diamond");
    Give(call, {Kind::Diamond, 0, product.Int("free_diamond")});
    if (product.Int("shop_id") > 0)
        SendPack(call, product.Int("shop_id"), 1);
    return verdict(Redeemed);
}

Value GetMonthlyLimit(Call& call)
{
    constexpr int NeedsBirthday = -2;
    return List(call.player.preferences.hasBirthday ? Unlimited : NeedsBirthday);
}

// Everybody is taken for an adult, so the date itself is not kept.
Value SetBirthday(Call& call)
{
    const bool isDate = call.request[0].Int() >= 1900 && call.request[1].Int() >= 1 && call.request[1].Int() <= 12;
    call.player.preferences.hasBirthday |= isDate;
    return List(isDate);
}

} // namespace

const Subject shopRules({
    {"/shop/list", ListShop},
    {"/shop/buy", Buy},
    {"/exchange/list", ListExchanges},
    {"/exchange/execute", Exchange},
    {"/purchase/executeCheck", CheckPurchases},
    {"/purchase/execute", RedeemReceipt},
    {"/purchase/getLimit", GetMonthlyLimit},
    {"/purchase/setBirthday", SetBirthday},
});

} // namespace server
