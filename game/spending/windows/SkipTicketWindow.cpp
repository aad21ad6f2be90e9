/*
 * Lets the player choose how many skip tickets to use and shows the AP that they cost. Open works
 * out the limits from the stock and the offer, and SetCount keeps the counter, the remembered
 * count and costAp in step. The OK button reads that state to answer with the shop, a lack of AP
 * or the count; the window itself spends nothing.
 */
#include "game/spending/windows/SkipTicketWindow.h"

#include "engine/format/Format.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/SelectNumberUI.h"

namespace game {

REGISTER(SkipTicketWindow)

namespace {

constexpr int64_t MAX_COST = 999'999;

} // namespace

void SkipTicketWindow::Open(const Offer& offer, Callback<Result> onResult)
{
    this->offer = offer;
    this->onResult = std::move(onResult);
    const int plain = Utils::GetItemNum(TICKET_ID);
    const int total = plain + offer.hasDueDataTicketCount;
    const int limit = std::clamp(offer.mustCount.value_or(MAX_TICKET), 0, MAX_TICKET);
    // With mustCount 5 and 3 tickets in all, the limit shown is 5 but the counter stops at 3.
    const int most = std::clamp(total, 0, limit);

    hasTicketText->text = std::to_string(plain);
    hasDueDataTicketText->text = std::to_string(offer.hasDueDataTicketCount);
    SetActive(emptyText, total < 1);
    maxText->text = Format("※最大{0}枚まで", limit);
    counter->SetMax(most);
    // Starts from the remembered count: with 3 tickets, 0 becomes 1 and 10 becomes 3. The upper
    // bound is applied last, so without tickets the result is 0.
    SetCount(std::min(std::max(Share::Get().param.useTicketCount, 1), most));

    // The shop is offered only if tickets may be used at all; a limit of 0 disables the button
    // instead.
    leadsToShop = limit > 0 && total < 1;
    okButtonLabel->text = leadsToShop ? shopLabel : okLabel;
    okButton->SetInteractable(limit > 0);
    UIWindowBase::Open();
    for (const auto& image : {skipTicketImage, dueDataSkipTicketImage})
        ShowPicture(*image, PictureAddress::GetItemBodyURL(TICKET_ID));
}

void SkipTicketWindow::SetCount(int count)
{
    Param& model = Share::Get().param;
    counter->SetNum(count);
    // The next Open reads its starting count from here.
    if (offer.saveCount)
        model.useTicketCount = count;
    // A count of 0 is priced as one run: at base cost 20, counts 0 and 1 give 20, and 3 gives 60.
    // The 64-bit product is capped before it is narrowed to int.
    costAp = static_cast<int>(std::min(int64_t{offer.baseCostAp} * std::max(count, 1), MAX_COST));
    costApText->text = Format(model.userInfo.ap < costAp ? "<color=#F50304FF>{0}</color>" : "{0}", costAp);
}

void SkipTicketWindow::OnClickOkButton()
{
    const bool lacksAp = Share::Get().param.userInfo.ap < costAp;
    // Without tickets the shop comes first, even if AP is short as well.
    if (leadsToShop)
        Answer({Result::Code::Shop});
    else
        Answer({lacksAp ? Result::Code::LessAp : Result::Code::UseTicket, counter->Num()});
}

void SkipTicketWindow::Answer(Result result)
{
    if (GetState() != State::SHOW)
        return;
    PlaySound(result.code == Result::Code::Close ? "WindowClose" : "OK2");
    Close([report = std::exchange(onResult, {}), result] { report(result); }, false);
}

} // namespace game
