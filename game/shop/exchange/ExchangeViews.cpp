/*
 * Fills the views that show an exchange's heading, a line's product and the parts of its price.
 * ExchangeOffer::Set draws the product and hands each part of the price to a
 * MainExchangeCurrencyNode. Both of these keep the manager and the goods they were last given,
 * because a later touch on the icon opens the details from them; they must therefore be filled
 * before they can be touched.
 */
#include "game/shop/exchange/ExchangeViews.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/rules/KindParamExt.h"
#include "game/core/rules/Rewards.h"
#include "game/core/state/Stock.h"
#include "game/present/RewardDetail.h"
#include "game/present/RewardIcon.h"
#include "game/shop/exchange/ExchangeParams.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/icons/CharaIcon.h"

namespace game {
namespace {

using KindParam::Category;

// Only these two are shown as a currency. Any other category, gold and diamonds included, leaves
// the place for it hidden or empty.
bool IsCurrency(Category category)
{
    return category == Category::Material || category == Category::Item;
}

// An end of 0 means no end. Otherwise the local time is shown without its year, with hour and
// minute in two digits, as in "3月5日 04:00".
std::string PeriodText(int64_t timeEnd)
{
    if (timeEnd == 0)
        return "交換期間：無期限";
    const DateTime end = Clock::ToLocal(timeEnd);
    return fmt::format("交換期間：{}月{}日 {:02}:{:02}まで", end.month, end.day, end.hour, end.minute);
}

} // namespace

REGISTER(ExchangeHeading)
REGISTER(MainExchangeCurrencyNode)
REGISTER(ExchangeOffer)

void ExchangeHeading::Set(const ExchangeEventParam& event)
{
    const ExchangeEventData& row = event.row;
    ShowPicture(*imageBanner, event.Banner());
    details->SetActive(row.tab_type != ExchangeParam::TabType::SUMMON);
    // Follows the state just set on the details, so that exactly one of the two is on where a note
    // exists.
    SetActive(summonNote, !details->IsActive());
    textPeriod->text = PeriodText(row.timeEnd);
    currency->SetActive(IsCurrency(row.currency_type));
    if (!currency->IsActive())
        return;
    textStackCurrency->text = std::to_string(Utils::GetStockCount(row.currency_type, row.currency_id))
        + KindParamExt::NumName(Category::Item, row.currency_id);
    // The address is used without a test, which relies on the return above: a category added to
    // IsCurrency must have an icon address.
    ShowPicture(*iconCurrency, *PictureAddress::GetIconURL(row.currency_type, row.currency_id), {.keepsBundle = true});
}

void MainExchangeCurrencyNode::UpdateNode(MainManager& manager, const ItemInfo& price, int multi)
{
    mainManager = manager;
    param = price;
    objPrice->SetActive(IsCurrency(price.category));
    objEmpty->SetActive(!IsCurrency(price.category));
    if (!IsCurrency(price.category))
        return;

    const int owned = Utils::GetStockCount(price.category, price.id);
    // Widened before the multiplication, as 300000 × 10000 would overflow an int.
    textNeedNum->text = fmt::format("×{}", int64_t{price.num} * multi);
    textHaveNum->text = std::to_string(owned);
    textHaveNum->color = owned < price.num ? shortColor : enoughColor;
    const auto icon = Utils::GetSimpleIconParam(price.category, price.id);
    icon->flagDark = owned < price.num;
    rootIcon->UpdateIcon(*manager.poolManager, price.category, price.id, icon.get());
}

Task MainExchangeCurrencyNode::CoTouchCurrencyIcon()
{
    co_await CoOpenRewardDetail(mainManager, param.category, param.id);
}

void ExchangeOffer::Set(MainManager& manager, const ExchangeLineupParam& line, int unitTechnic, int multi)
{
    mainManager = manager;
    product = {line.row.product_type, line.row.product_mid, line.row.product_num};
    textName->text = line.name;
    // A remaining count of 0 is still written as an amount; only -1 reads as unlimited.
    textRemaining->text = line.remaining == ExchangeLineupParam::UNLIMITED ? "無制限" : line.Amount(line.remaining);

    const bool isChara = product.category == Category::Unit || product.category == Category::Summon;
    // Stamps never show a number, and characters only from two on: one unit has none, three read
    // "×3", while a single material does read "×1".
    SetActive(number, product.category != Category::Stamp && !(isChara && product.num == 1));
    number->text = fmt::format("×{}", product.num);
    ShowIcon(unitTechnic);

    const std::vector<ItemInfo>& prices = line.row.listCurrency;
    // Goes through the places, not the prices. Places without a price get a default ItemInfo,
    // which empties what an earlier line left there, and prices beyond the last place are not
    // drawn.
    for (size_t i = 0; i < currencys.size(); ++i)
        currencys[i]->UpdateNode(manager, i < prices.size() ? prices[i] : ItemInfo(), multi);
}

void ExchangeOffer::ShowIcon(int unitTechnic)
{
    const auto icon = Utils::GetSimpleIconParam(product.category, product.id);
    // Null for products that are not drawn as a unit. The pointer belongs to icon, which lives
    // until the method ends.
    auto* unit = dynamic_cast<UnitIconParam*>(icon.get());
    // Must be set before UpdateIcon, which draws from these parameters.
    if (unit)
        unit->technic = unitTechnic;
    productIcon->UpdateIcon(*mainManager->poolManager, product.category, product.id, icon.get());
    // Marks the skill as raised for units that come with at least 1 technic. This follows
    // UpdateIcon, so that the mark goes onto the character icon of this product.
    if (unit && unitTechnic >= 1) {
        productIcon->Chara()->ChangeShowUpUI(true);
        productIcon->Chara()->ChangeUPUIUnit(UnitSortStatus::SKILL);
    }
}

Task ExchangeOffer::CoTouchLineupIcon()
{
    co_await CoOpenRewardDetail(mainManager, product.category, product.id);
}

} // namespace game
