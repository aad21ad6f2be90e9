/*
 * Pairs the store requests with their paths, and packs and reads the check and the receipt by
 * hand, with a forced trace at each step. The other purchase messages rely on their DESCRIBE lines
 * alone.
 */
#include "game/net/messages/shop/PurchaseMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendPurchaseGetLimit>("/purchase/getLimit"),
    Endpoint::Repeatable<SendPurchaseGetStatus>("/purchase/getStatus"),
    Endpoint::Of<SendPurchaseSetBirthday>("/purchase/setBirthday"),
    Endpoint::Repeatable<SendExecuteCheck>("/purchase/executeCheck"),
    Endpoint::Repeatable<SendIAPReceipt>("/purchase/execute"), // the server counts a receipt once
};

// Purchases leave their trace even when the log is switched off.
void Trace(std::string text)
{
    Log::Write({.text = std::move(text), .forced = true});
}

} // namespace

void ReceiveExecuteCheck::Read(const PackValue& body)
{
    Trace("[NetworkReceive]ReceiveExecuteCheck::UnPack().呼び出し");
    // The whole body is taken as the list, not as a row of fields.
    Wire::ReadValue(body, purchaceContentList);
}

Bytes SendExecuteCheck::Pack() const
{
    Trace("[NetworkSend]SendExecuteCheck::Pack().");
    return Wire::Body().Add(purchaseIDs).Pack();
}

void ReceiveIAPReceipt::Read(const PackValue& body)
{
    // Read by position, so this order has to stay the server's.
    Wire::Read(body, {resultCode, message, payDiamond, freeDiamond});
    // Has to come after the read, as it joins two values just read: code 5 with the text `ok`
    // becomes `[5]`, a line break and `ok`. The trace below shows this joined form.
    message = fmt::format("[{}]\n{}", resultCode, message);
    Trace(fmt::format("[NetworkReceive]resultCode = {}", resultCode));
    Trace(fmt::format("[NetworkReceive]message = {}", message));
    Trace(fmt::format("[NetworkReceive]payDiamond = {}", payDiamond));
    Trace(fmt::format("[NetworkReceive]freeDiamond = {}", freeDiamond));
}

Bytes SendIAPReceipt::Pack() const
{
    Trace("[NetworkSend]SendIAPReceipt::Pack().");
    Trace(fmt::format("[NetworkSend]purchaseId = {}", purchaseId));
    // The payload is sent but not traced, since it is the store's receipt; keep it out of the
    // lines above.
    return Wire::Body().Add(purchaseId, payload).Pack();
}

} // namespace game
