/*
 * Lays out one window for three cases: a draw with diamonds, a draw with a ticket, and a shortage
 * that leads to the shop. `Ask` sets the texts and parts, opens the window and hands back a
 * signal, which `Answer` fires when the player decides.
 */
#include "game/gacha/select/MainGachaCheckWindow.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"

#include <fmt/format.h>

namespace game {

REGISTER(MainGachaCheckWindow)

Signal<bool> MainGachaCheckWindow::Ask(const GachaTerms& terms, int tickets)
{
    const UserInfo& user = Share::Get().param.userInfo;
    const bool isTicket = terms.lottery.ticketId != NO_TICKET;
    isShortageDiamond = terms.isShortage;
    gachaNameText->text = terms.title;
    messageText->text = terms.message;
    cautionText->text = terms.caution;
    SetActive(cautionText, !isTicket);
    SetActive(possessionDiamond, !isTicket && !isShortageDiamond);
    SetActive(diamondHoldings, isShortageDiamond);
    SetActive(ticketHoldings, isTicket);
    SetActive(drawButton, !isShortageDiamond);
    SetActive(shopButton, isShortageDiamond);

    // A paid draw counts paid diamonds alone: with 300 paid of 1000 in all and a cost of 100, it
    // shows 300 and 200, any other 1000 and 900. In a shortage the difference may fall below 0,
    // but that part is hidden.
    const int before = terms.isPay ? user.payDiamond : user.TotalDiamond();
    leftDiamondText->text = fmt::format("{}<size=22>個</size>", before);
    rightDiamondText->text = fmt::format("{}<size=22>個</size>", before - terms.diamond);
    totalText->text = fmt::format("{}個", user.TotalDiamond());
    diamondText->text = fmt::format("{}個", user.payDiamond);
    freeText->text = fmt::format("{}個", user.freeDiamond);
    ticketText->text = fmt::format("{}枚", tickets);

    Open({}, false);
    if (isTicket)
        ShowPicture(*ticketImage, PictureAddress::GetItemIconURL(terms.lottery.ticketId));
    return answer = {};
}

void MainGachaCheckWindow::Answer(bool agrees)
{
    // A press in any other state is dropped, so a window on its way in or out gives no answer.
    if (GetState() != State::SHOW)
        return;
    PlaySound(agrees ? "OK2" : "WindowClose");
    answer(agrees);
    Close({}, false);
    if (agrees && !isShortageDiamond)
        Hide(obj);
}

} // namespace game
