/*
 * Works out what a draw button says and whether it can be pressed, from the draw's master row, its
 * lottery status and the tickets held. `SetDraw` serves the selection and `SetOneMoreButton` a
 * further draw, and both leave the price to `SetPrice`. The badge stands apart and needs only the
 * gacha's kind and two numbers.
 */
#include "game/gacha/select/MainGachaButton.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/data/master/CSVAccessor.h"
#include "game/ui/widgets/ButtonEx.h"

#include <fmt/format.h>

namespace game {

namespace {

using enum LotteryType;

constexpr int MAX_TICKET_DISPLAY = 9999;

const GachaData::Type& DrawOf(const GachaData& row, LotteryType type)
{
    // Types not named here, the daily one among them, read the first draw of the row.
    return type == TYPE2_PAY || type == TYPE2_DIA || type == TYPE2_ITEM || type == TYPE2_FREE ? row.type2 : row.type1;
}

bool IsWithinReach(LotteryStatus status)
{
    // A shortage still counts, so the button stays live for a player who lacks the diamonds.
    return status == LotteryStatus::LOTTERY || status == LotteryStatus::SHORTAGE;
}

} // namespace

REGISTER(MainGachaButton)
REGISTER(MainGachaBadge)

void MainGachaButton::SetDraw(const GachaHeldParam& gacha, LotteryType type, const GachaOffers& offers)
{
    const GachaData::Type& draw = DrawOf(gacha.data, type);
    const bool isDaily = type == TYPE1_PAY;
    // A free draw has a status of its own, so it is looked up beside the paid type: TYPE1_DIA asks
    // TYPE1_FREE, and the multiple types ask TYPE2_FREE.
    const bool isFree =
        !isDaily && GetStatus(type == TYPE1_DIA ? TYPE1_FREE : TYPE2_FREE, gacha.status) == LotteryStatus::LOTTERY;
    const bool isOn = isFree || IsWithinReach(GetStatus(type, gacha.status));
    const int tickets = isDaily ? 0 : offers.TicketStock(draw.item);
    SetPrice(draw, type, isFree, draw.item, tickets);
    // Has to follow `SetPrice`, which shows `held` and writes the number of tickets. The ticket's
    // picture stays.
    if (!isOn && tickets > 0) {
        Hide(held);
        numText->text.clear();
    }
    SetActive(promise, !isDaily && (draw.ssr > 0 || draw.sr > 0));
    promiseText->text = draw.ssr > 0 ? "SSR以上確定" : "SR以上確定";
    button->SetInteravtable(isOn);
}

void MainGachaButton::SetOneMoreButton(const LotteryParam& lottery, const GachaOffers& offers)
{
    const int tickets = offers.TicketStock(lottery.ticketId);
    // A lottery for tickets alone needs one in stock, as diamonds cannot replace it. The daily
    // draw is never offered again.
    const bool isOffered = lottery.IsTicketOnly() ? lottery.status == LotteryStatus::LOTTERY && tickets > 0
                                                  : lottery.type != TYPE1_PAY && IsWithinReach(lottery.status);
    Host().SetActive(isOffered);
    Hide(promise);
    if (isOffered) {
        const GachaData::Type& draw = DrawOf(Tables().GetGachaDataTable().At(lottery.masterId), lottery.type);
        SetPrice(
            draw, lottery.type, lottery.type == TYPE1_FREE || lottery.type == TYPE2_FREE, lottery.ticketId, tickets);
    }
}

void MainGachaButton::SetPrice(const GachaData::Type& draw, LotteryType type, bool isFree, int ticketId, int tickets)
{
    // Free comes before tickets, and tickets before diamonds, so at most one of the two pictures
    // is shown.
    SetActive(iconImage, !isFree && tickets == 0);
    SetActive(ticketImage, !isFree && tickets > 0);
    SetActive(held, ticketImage->Host().IsActive()); // or the count would read as a price
    if (isFree) {
        numText->text = "無料";
    } else if (tickets > 0) {
        ShowPicture(*ticketImage, PictureAddress::GetItemIconURL(ticketId));
        numText->text = fmt::format("{}枚", std::min(tickets, MAX_TICKET_DISPLAY));
    } else if (type == TYPE1_PAY || type == TYPE2_PAY) {
        numText->text = fmt::format("有償 {}", draw.pay);
    } else {
        numText->text = std::to_string(draw.diamond);
    }
}

void MainGachaBadge::Set(TabID kind, int step, int remainNum)
{
    const bool isCounted = kind == TabID::MultipleTimesFree || kind == TabID::MultipleTimesPay;
    // A count of 0 is still shown, while one below 0 hides the badge.
    Host().SetActive(kind == TabID::StepUp ? step > 0 : isCounted && remainNum >= 0);
    label->text = isCounted ? fmt::format("あと{}回", remainNum) : fmt::format("ステップ{}", step);
}

} // namespace game
