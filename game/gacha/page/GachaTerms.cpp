/*
 * Turns a tapped draw button or ticket into terms: the question to ask, a caution, the price in
 * diamonds, and the LotteryParam that the draw will use. OfButton picks among free, ticket and
 * diamonds. OfTicketGacha and OfChoice always pay with a ticket, so they leave the price at 0 and
 * the shortage flag unset. Nothing is sent or booked here, and the terms hold copies, so they stay
 * valid when the offers change later.
 */
#include "game/gacha/page/GachaTerms.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"

#include <fmt/format.h>

namespace game {

namespace {

using enum LotteryType;

constexpr auto MESSAGE_FREE_FORMAT = "<color=red>無料</color>で\nガチャを1回引きますか？";
constexpr auto FREE_DIAMOND_USE = "<color=red>※無償ダイヤから先に消費されます</color>";
constexpr auto SHORTAGE_FREE_DIAMOND = "<color=red>※所持ダイヤが不足しています</color>";
constexpr auto SHORTAGE_DIAMOND = "<color=red>※所持有償ダイヤが不足しています</color>";

std::string Question(std::string_view means, const auto& count, std::string_view counter)
{
    return fmt::format("{}を<color=red>{}</color>{}使用して\nガチャを1回引きますか？", means, count, counter);
}

std::string TicketQuestion(std::string_view ticket)
{
    return Question(ticket, "１", "枚");
}

std::string Promise(std::string_view gacha, std::string_view rarity, int units)
{
    return fmt::format("{}から排出される{}ユニットが{}体入手できます", gacha, rarity, units);
}

std::string TitleOf(std::string name, bool isMultiple)
{
    // Each search resumes one byte past the start of the word that the insertion has just moved,
    // so the same word is not found twice. With "ガチャ" at 0, the five bytes of the prefix move it
    // to 5, and the search goes on from 6.
    constexpr std::string_view WORD = "ガチャ", PREFIX = "10連";
    for (size_t at = name.find(WORD); isMultiple && at != name.npos; at = name.find(WORD, at + PREFIX.size() + 1))
        name.insert(at, PREFIX);
    return fmt::format("【{}】", name);
}

} // namespace

GachaTerms GachaTerms::OfButton(const GachaHeldParam& gacha, LotteryType type, const GachaOffers& offers)
{
    const UserInfo& user = Share::Get().param.userInfo;
    const bool isMultiple = type == TYPE2_PAY || type == TYPE2_DIA;
    const GachaData::Type& draw = isMultiple ? gacha.data.type2 : gacha.data.type1;
    const ReceiveLotteryStatus::Type& status = isMultiple ? gacha.status.type2 : gacha.status.type1;
    const int remaining = isMultiple ? gacha.status.remainingNumType2 : gacha.status.remainingNumType1;

    GachaTerms terms{.title = TitleOf(gacha.data.name, isMultiple)};
    // TYPE1_PAY passes over both the free draw and the ticket and goes straight to the diamonds.
    // TYPE2_PAY does not: it can still become TYPE2_FREE or use a ticket here.
    if (type != TYPE1_PAY && status.free == LotteryStatus::LOTTERY) {
        terms.message = MESSAGE_FREE_FORMAT;
        terms.lottery =
            LotteryParam::Of(gacha.data, isMultiple ? TYPE2_FREE : TYPE1_FREE, status.free, NO_TICKET, remaining);
    } else if (type != TYPE1_PAY && offers.TicketStock(draw.item) > 0) {
        terms.message = TicketQuestion(draw.item_name);
        terms.lottery = LotteryParam::Of(gacha.data, type, status.item, draw.item, 0);
    } else {
        terms.isPay = type == TYPE1_PAY || type == TYPE2_PAY;
        terms.diamond = terms.isPay ? draw.pay : draw.diamond;
        // Paid buttons are measured against paid diamonds alone, the others against the total.
        // Holding exactly the price is enough: 300 held for a price of 300 is no shortage.
        terms.isShortage = (terms.isPay ? user.payDiamond : user.TotalDiamond()) < terms.diamond;
        terms.message = Question(terms.isPay ? "有償ダイヤ" : "ダイヤ", terms.diamond, "個");
        if (terms.isShortage)
            terms.caution = terms.isPay ? SHORTAGE_DIAMOND : SHORTAGE_FREE_DIAMOND;
        else if (!terms.isPay)
            terms.caution = FREE_DIAMOND_USE;
        terms.lottery = LotteryParam::Of(gacha.data, type, GetStatus(type, gacha.status), NO_TICKET, remaining);
    }
    return terms;
}

GachaTerms GachaTerms::OfTicketGacha(const GachaHeldParam& gacha)
{
    const GachaData::Type& draw = gacha.data.type1;
    // The highest rarity with a value above 0 names the promise. With ssr 0 and sr 1 it is "SR",
    // and "R" is what remains when both are 0.
    const auto rarity = draw.ssr > 0 ? "SSR" : draw.sr > 0 ? "SR" : "R";
    return {.message = TicketQuestion(draw.item_name),
        .caution = Promise(gacha.data.name, rarity, draw.drop),
        .lottery = LotteryParam::Of(gacha.data, TYPE1_ITEM, gacha.status.type1.item, draw.item, 0)};
}

GachaTerms GachaTerms::OfChoice(const GachaHeldParam& gacha, int ticketId)
{
    const LotteryType type = ticketId == CLOVER_TICKET_ID ? TYPE_CLOVER : TYPE_COLLABO;
    const std::string title = TitleOf(gacha.data.name, false);
    // The title is in its brackets already when Promise puts it into the clover's caution, so the
    // brackets show up there too.
    return {.title = title,
        .message = TicketQuestion(Tables().GetItemListDataTable().At(ticketId).name),
        .caution = type == TYPE_CLOVER ? Promise(title, "SSR", gacha.data.type1.drop) : "",
        .lottery = LotteryParam::Of(gacha.data, type, GetStatus(type, gacha.status), ticketId, 0)};
}

} // namespace game
