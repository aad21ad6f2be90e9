// What a tap on a draw button would come to: how it is paid, and the words in which the player is asked.
#pragma once

#include "game/gacha/page/GachaOffers.h"

namespace game {

struct GachaTerms {
    // A free draw comes before a ticket, and a ticket before diamonds. `type` is the button's.
    static GachaTerms OfButton(const GachaHeldParam& gacha, LotteryType type, const GachaOffers& offers);
    static GachaTerms OfTicketGacha(const GachaHeldParam& gacha);
    // For the clover and the collaboration ticket, which go with a gacha of the player's choice.
    static GachaTerms OfChoice(const GachaHeldParam& gacha, int ticketId);

    std::string title, message, caution;
    int diamond = 0;
    bool isPay = false; // only paid diamonds count
    bool isShortage = false;
    LotteryParam lottery;
};

} // namespace game
