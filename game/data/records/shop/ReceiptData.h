// The platform store's receipt, read from its JSON with FromJson. The game server checks the payload.
#pragma once

#include "engine/base/Describe.h"

#include <string>

namespace game {

struct ReceiptData {
    std::string Store;
    std::string TransactionID;
    std::string Payload;

    DESCRIBE(ReceiptData, (), Store, TransactionID, Payload)
};

} // namespace game
