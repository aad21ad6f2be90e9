/*
 * Files the server's shop list into one list for each kind of pack and shows the tab that is
 * chosen. CoInit asks the server, lets File fill the lists, sets the line count and last follows
 * the cookie, which may ask for a certain pack. shownTab tells LineCount which list to measure, so
 * it must be set before the count is taken. The diamond packs are not held here but in the
 * ListParam of shopHome.
 */
#include "game/shop/MainShopContensScroll.h"

#include "game/core/utils/HasTable.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/LimitedShopData.h"
#include "game/data/records/shop/PurchaseProductData.h"
#include "game/data/records/shop/ShopProductLineup.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/shop/ShopMessages.h"
#include "game/present/RewardDetail.h"
#include "game/shop/LimitedShopWindow.h"
#include "game/shop/MainShopContentScrollNode.h"
#include "game/shop/MainShopHome.h"
#include "game/shop/Packs.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/lists/InfiniteContent.h"

namespace game {
namespace {

constexpr int COLUMN_COUNT = 2;

template <class Entry>
void Sort(std::vector<Entry>& entries)
{
    // False sorts before true, so a pack in stock with sortNum 9 comes before a sold out one with
    // sortNum 1. The sort is stable: entries with equal keys keep the server's order.
    std::ranges::stable_sort(
        entries, {}, [](const Entry& entry) { return std::pair(entry.isSoldOut(), entry.sortNum); });
}

std::optional<SaleCategory> TabOf(SaleType type)
{
    // Asked first, so that a daily type goes to its own tab whatever its place among the values.
    // The range test below relies on the order of the SaleType values.
    if (IsDailyPack(type))
        return SaleCategory::Daily;
    if (type == SaleType::Regular)
        return SaleCategory::Regular;
    if (type >= SaleType::Limited && type <= SaleType::StartDash)
        return SaleCategory::Limited;
    return std::nullopt;
}

} // namespace

REGISTER(MainShopContensScroll)

Task MainShopContensScroll::CoInit()
{
    const auto reply = co_await AskServer(SendShopList{});
    File(*reply);
    shownTab = shopHome->saleTabCategory;
    contentScroll->SetItemCount(LineCount());
    batchObj->SetActive(reply->diaSaleFlag);
    // Comes last, because it searches the lists just filed and may switch the tab.
    FollowCookie();
}

void MainShopContensScroll::File(const ReceiveShopList& reply)
{
    // Emptied before the tables are checked, so a missing table leaves empty lists and not those
    // of an earlier reply. If just the product table is missing, the other packs are still filed.
    listLimited = listDaily = listRegular = {};
    listGold.clear();
    if (!Utils::HasTable<LimitedShopData>("ショップデータがない"))
        return;
    for (const auto& entry : reply.shopParamList)
        SetContents(entry->id, entry->num, entry->endTime, false);
    // For these entries endTime holds the days left and not a point in time.
    for (const auto& entry : reply.dailyShopParamList)
        SetContents(entry->id, entry->num, entry->daysLeft, true);
    for (auto* packs : {&listLimited, &listDaily, &listRegular})
        Sort(*packs);

    if (!Utils::HasTable<ShopProductLineup>("ショッププロダクトデータがない"))
        return;
    for (const auto& entry : reply.goldShopParamList) {
        const LimitedShopData* pack = Tables().GetLimitedShopDataTable().Find(entry->id);
        const ShopProductLineup* product = Tables().GetShopProductLineupTable().Find(entry->lineUpId);
        // An entry is shown when both its pack and its product are in the tables. Any other is
        // left out.
        if (pack && product) {
            listGold.push_back({entry->id, GetRewardName(product->product_type, product->product_mid), product->price,
                entry->num, product->product_stock, product->product_type, product->product_mid, pack->priority,
                entry->endTime, entry->stockNum});
        }
    }
    Sort(listGold);
}

void MainShopContensScroll::SetContents(int id, int num, int64_t endTime, bool isFromDailyList)
{
    const LimitedShopData* row = Tables().GetLimitedShopDataTable().Find(id);
    if (!row)
        return;
    const auto type = static_cast<SaleType>(row->sale_type);
    const std::optional<SaleCategory> tab = TabOf(type);
    // Besides packs without a tab, this drops those whose type does not match the list they came
    // in, such as a daily pack among the ordinary ones.
    if (!tab || IsDailyPack(type) != isFromDailyList)
        return;
    const PurchaseProductData* product = IsSoldForMoney(type) ? StoreProductOf(id) : nullptr;
    auto& list = tab == SaleCategory::Daily ? listDaily : tab == SaleCategory::Regular ? listRegular : listLimited;
    // A pack sold for money takes the store product's price. The row's own price serves for
    // diamond packs, and where there is no such product.
    list.push_back({id, row->name, type, row->priority, endTime, row->is_compensation == "1",
        product ? product->price : row->price, num});
}

auto MainShopContensScroll::PacksOf(SaleCategory tab) const -> const std::vector<ShopContentInfo>&
{
    // Any tab but Daily and Regular gets the limited list, so LineCount deals with Diamond and
    // Gold before it asks here.
    return tab == SaleCategory::Daily ? listDaily : tab == SaleCategory::Regular ? listRegular : listLimited;
}

int MainShopContensScroll::LineCount() const
{
    const size_t entries = shownTab == SaleCategory::Diamond ? shopHome->ListParam.size()
        : shownTab == SaleCategory::Gold                     ? listGold.size()
                                                             : PacksOf(shownTab).size();
    // Rounded up to whole lines: 5 entries give (5 + 2 - 1) / 2 = 3, and none give 0.
    return (static_cast<int>(entries) + COLUMN_COUNT - 1) / COLUMN_COUNT;
}

// An id that names no pack stands for the gold shop.
void MainShopContensScroll::FollowCookie()
{
    auto* cookie = Main::GetCookie<MainShopHome::Cookie>();
    if (!cookie || cookie->id == MainShopHome::Cookie::CONSUMED)
        return;
    // The id is used up as it is read, so the next CoInit does not open the same pack again.
    const int id = std::exchange(cookie->id, MainShopHome::Cookie::CONSUMED);
    for (const SaleCategory tab : {SaleCategory::Regular, SaleCategory::Daily, SaleCategory::Limited}) {
        const auto pack = std::ranges::find(PacksOf(tab), id, &ShopContentInfo::id);
        if (pack == PacksOf(tab).end())
            continue;
        // A monthly pack changes no tab and opens no window. The return below still applies, or
        // its id would be taken for the gold shop.
        if (pack->saleType != SaleType::Monthly) {
            shopHome->SelectTab(tab);
            shopHome->limitedShopWindow->Open(*pack, *shopHome);
        }
        return;
    }
    shopHome->SelectTab(SaleCategory::Gold);
}

void MainShopContensScroll::ShowTab(SaleCategory tab)
{
    shownTab = tab;
    contentScroll->SetItemCount(LineCount(), 0);
    contentScroll->PlayRise();
    Run(CheckUpdateFinish());
}

Task MainShopContensScroll::CheckUpdateFinish()
{
    // Keeps touches out until the nodes of the new tab are drawn. An empty tab counts as drawn,
    // since all_of is true for no entries.
    const TouchHold hold;
    co_await Until([this] {
        const auto entries = Host().AllBelow<MainShopContentScrollNode>(Hidden::Skipped);
        return std::ranges::all_of(entries, &MainShopContentScrollNode::IsDrawn);
    });
}

} // namespace game
