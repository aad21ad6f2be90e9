/*
 * Draws one entry of the shop's list and answers taps on it. UpdateItem reads the shown tab from
 * the scroll, switches the entry to its diamond, gold or pack face and hands the product to the
 * matching setter; both SetNodeParam overloads end in ShowStock and ShowPrice. A node is drawn
 * again for other products and other tabs, so the setters write both the on and the off state of
 * what they toggle. Taps look the product up again by itemIndex in the list of the shown tab.
 */
#include "game/shop/MainShopContentScrollNode.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/utils/Durations.h"
#include "game/core/utils/Texts.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/shop/LimitedShopData.h"
#include "game/framework/kro/Date.h"
#include "game/present/RewardDetail.h"
#include "game/present/RewardIcon.h"
#include "game/shop/LimitedShopWindow.h"
#include "game/shop/MainShopHome.h"
#include "game/shop/Packs.h"
#include "game/shop/purchase/DiamondFace.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/global/Tell.h"

namespace game {
namespace {

// Rounds down to the largest whole unit: 90000 seconds left read "1日", 7199 read "1時間" and 59 read
// "0分". An end that has passed is clamped to 0 and so reads "0分" too.
std::string RemainingTime(int64_t endTime)
{
    const int64_t seconds = std::max<int64_t>(endTime - Kro::Date::GetUnixTime(), 0);
    if (seconds >= Utils::DAY_SEC)
        return fmt::format("{}日", seconds / Utils::DAY_SEC);
    if (seconds >= Utils::HOUR_SEC)
        return fmt::format("{}時間", seconds / Utils::HOUR_SEC);
    return fmt::format("{}分", seconds / Utils::MINUTE_SEC);
}

} // namespace

REGISTER(MainShopContentScrollNode)

void MainShopContentScrollNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    const SaleCategory tab = scrollContent->ShownTab();
    // Cleared before the tabs part ways, so that gold, diamonds and a place without a product
    // count as drawn. Only a pack raises it again.
    awaitsBanner = false;
    SetActive(diaUIObj, tab == SaleCategory::Diamond);
    itemUIObj->SetActive(tab != SaleCategory::Diamond);
    goldObj->SetActive(tab == SaleCategory::Gold);
    packObj->SetActive(tab != SaleCategory::Gold);

    if (tab == SaleCategory::Diamond) {
        // Without an entry for this place nothing below is set, here and in the other two
        // branches.
        if (const DiamondParam* pack = ShowEntryOf(shopHome->ListParam)) {
            // The title counts both kinds together: 60 and 10 free read "ダイヤ70個". The last
            // argument is false for a pack without a stock limit.
            diaUIObj->Set(*pack, fmt::format("ダイヤ{}個", pack->diamond + pack->freeDiamond),
                pack->stockNum != DiamondParam::UNLIMITED);
        }
    } else if (tab == SaleCategory::Gold) {
        if (const GoldProduct* product = ShowEntryOf(scrollContent->listGold))
            SetNodeParam(*product);
    } else if (const Pack* pack = ShowEntryOf(scrollContent->PacksOf(tab))) {
        SetNodeParam(*pack);
    }
}

void MainShopContentScrollNode::SetNodeParam(const Pack& pack)
{
    const LimitedShopData& row = Tables().GetLimitedShopDataTable().At(pack.id);
    const bool isDaily = IsDailyPack(pack.saleType);
    // Raised before the picture is asked for. If onShown ran within that call, raising the flag
    // afterwards would leave the entry undrawn for good.
    awaitsBanner = true;
    ShowPicture(*bannerImage, BannerOf(row), {.isHeavyCheck = true, .onShown = [this] { awaitsBanner = false; }});

    contentsObj->SetActive(!isDaily);
    dailyObj->SetActive(isDaily);
    if (isDaily)
        ShowDailyBrief(row);
    else
        ShowContents(row);

    // A daily pack's endTime counts days. Taken as a Unix time it would lie far in the past, so
    // ShowStock gets none and dayLast shows the days instead.
    ShowStock(pack.name, pack.stockNum, isDaily ? std::nullopt : std::optional(pack.endTime));
    SetActive(dayLast->Host().Parent(), isDaily);
    dayLast->text = fmt::format("残り{0}日", pack.endTime);
    // A price of 500 reads "¥500" for a pack sold for money, without an icon, and "500" beside the
    // diamond for the others. Only the latter can carry the mark for paid diamonds.
    if (IsSoldForMoney(pack.saleType))
        ShowPrice(fmt::format("¥{}", pack.price), nullptr, false);
    else
        ShowPrice(std::to_string(pack.price), diamondSprite, pack.isCompensation);
}

// Of more than there are slots, the last slot gives way to a note.
void MainShopContentScrollNode::ShowContents(const LimitedShopData& row)
{
    // With 4 slots, 4 items fill them all, while 5 items show 3 and the note.
    const bool hasMore = row.itemInfoList.size() > rootIcons.size();
    const size_t shown = hasMore ? rootIcons.size() - 1 : row.itemInfoList.size();
    andMoreTextObj->SetActive(hasMore);
    for (size_t i = 0; i < rootIcons.size(); ++i) {
        // Goes through every slot, not every item, so that those left over from a fuller pack are
        // hidden.
        rootIcons[i]->SetActive(i < shown);
        if (i >= shown)
            continue;
        const LimitedShopData::ShopItemInfo& item = row.itemInfoList[i];
        ShowContent(rootIcons[i]->At<Image>("Image"), item.item_category_id, item.item_masterId);
        rootIcons[i]->At<Text>("NumText").text = fmt::format("×{}", item.item_num);
    }
}

// Takes the picture that belongs to the item if it has an address, else the sprite for gold or
// diamonds, else shows nothing.
void MainShopContentScrollNode::ShowContent(Image& image, KindParam::Category category, int id)
{
    using enum KindParam::Category;
    if (const auto address = PictureAddress::GetIconURL(category, id))
        return ShowPicture(image, *address, {.keepsBundle = true});
    // Lets go of the picture that an earlier item gave this image before a sprite takes its place.
    ClearPicture(image);
    image.sprite = category == Gold ? goldSprite : category == Diamond ? diamondSprite : nullptr;
    image.FadeTo(image.sprite ? 1 : 0, 0);
}

// Only the first item gives the icon, and a row without items falls back to a default one. The
// texts are found by the row's name, so a name that DAILY_PACKS lacks leaves both empty.
void MainShopContentScrollNode::ShowDailyBrief(const LimitedShopData& row)
{
    const auto first = row.itemInfoList.empty() ? LimitedShopData::ShopItemInfo() : row.itemInfoList.front();
    dailyIcon->UpdateIcon(*shopHome->mainManager->poolManager, first.item_category_id, first.item_masterId);
    const DailyPackTexts texts = DailyPackTextsOf(row.name);
    descText->text = texts.brief;
    breakDownText->text = texts.briefBreakDown;
}

void MainShopContentScrollNode::SetNodeParam(const GoldProduct& product)
{
    goldIcon->UpdateIcon(*shopHome->mainManager->poolManager, product.category, product.mId);
    haveNumText->text = std::to_string(product.userStockNum);
    ShowStock(product.name, product.stockNum, product.endTime);
    // The days left belong to daily packs, and this node may have shown one before.
    Hide(dayLast->Host().Parent());
    ShowPrice(Utils::ToStringComma(product.price), goldSprite, false);
}

// No endTime means no limit, and the note for that replaces the countdown. A stock below 1 marks
// the entry as sold out.
void MainShopContentScrollNode::ShowStock(const std::string& name, int stockNum, std::optional<int64_t> endTime)
{
    contentTitleText->text = name;
    stockText->text = std::to_string(stockNum);
    soldOutImage->SetActive(stockNum < 1);
    timeTextsObj->SetActive(endTime.has_value());
    noLimitTextObj->SetActive(!endTime);
    remainingTimeText->text = RemainingTime(endTime.value_or(0));
}

void MainShopContentScrollNode::ShowPrice(std::string price, std::shared_ptr<Sprite> icon, bool isCompensation)
{
    priceText->text = std::move(price);
    // The icon is tested here because the move on the next line leaves it null.
    SetActive(iconImage, icon != nullptr);
    iconImage->sprite = std::move(icon);
    compensationImage->SetActive(isCompensation);
}

// The index must still fit the list that was last drawn: at() throws for one past its end.
void MainShopContentScrollNode::OnClickContent()
{
    const SaleCategory tab = scrollContent->ShownTab();
    if (tab == SaleCategory::Diamond)
        shopHome->limitedShopWindow->BuyDiamonds(shopHome->ListParam.at(itemIndex), *shopHome);
    else if (tab == SaleCategory::Gold)
        OnClick_BuyGold(scrollContent->listGold.at(itemIndex));
    else
        shopHome->limitedShopWindow->Open(scrollContent->PacksOf(tab).at(itemIndex), *shopHome);
}

void MainShopContentScrollNode::OnClick_BuyGold(const GoldProduct& product)
{
    if (product.isSoldOut())
        return;
    // Holds on to the list and not to this entry, as it is the list that is loaded again.
    const Callback<> reload = Guard(scrollContent, [list = scrollContent] { list->Reload(); });
    // The end is checked again at the tap, since the list may have been fetched long before. A tap
    // in the very second of the end counts as too late, and the list is then reloaded once the
    // message is closed.
    if (product.endTime > Kro::Date::GetUnixTime())
        shopHome->mainManager->costManager->BuyGoldItem(product, reload);
    else
        Tell(LimitedShopWindow::TEXT_SALE_OVER, {.onClose = reload});
}

// Reads listGold whatever tab is shown, so it suits entries of the gold tab only.
Task MainShopContentScrollNode::CoPressDetailWindow()
{
    const GoldProduct& product = scrollContent->listGold.at(itemIndex);
    co_await CoOpenRewardDetail(shopHome->mainManager, product.category, product.mId);
}

} // namespace game
