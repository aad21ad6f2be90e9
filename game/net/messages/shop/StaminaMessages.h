// Recovering AP with diamonds or items. A refusal still carries every position.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct StaminaReply : ReceiveServerClass {
    SubResult subResult{};
    int64_t unixTime = 0; // when the AP was `nowAp`
    int maxAp = 0;
    int nowAp = 0;
    int recoveryAp = 0;
};

struct ReceiveStaminaDiamond : StaminaReply {
    int payDiamond = 0; // the new totals
    int freeDiamond = 0;
    int usedDiamond = 0;

    void Read(const PackValue& body);
};

struct SendStaminaDiamond : Trade<ConnectID::STAMINA_DIAMOND, ReceiveStaminaDiamond> {};

struct ReceiveStaminaItem : StaminaReply {
    int usedItemMasterId = 0;
    int itemCount = 0; // what is left
    int usedCount = 0;

    void Read(const PackValue& body);
};

struct SendStaminaItem : Trade<ConnectID::STAMINA_ITEM, ReceiveStaminaItem> {
    int itemMasterId = 0;
    int itemCount = 1;

    DESCRIBE(SendStaminaItem, (), itemMasterId, itemCount)
};

} // namespace game
