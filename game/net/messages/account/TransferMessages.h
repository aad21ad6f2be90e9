// Moving an account to another device (transfer) and playing it on two (link). The "New" requests serve a device that
// has no account yet. Codes and login keys are secrets: none of these messages has a dump.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

// An account and the one-time code that opens it.
struct AccountCode {
    int64_t userId = 0;
    std::string code;

    DESCRIBE(AccountCode, (), userId, code)
};

struct AccountKeyReply : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::StopsAtRefusal;

    int subResult = 0; // the refusals have numbers of their own
    Bytes loginKey; // of whatever length the server sent

    DESCRIBE(AccountKeyReply, (), subResult, loginKey)
};

struct ReceiveTransferCreate : ReceiveServerClass, AccountCode {};

struct SendTransferCreate : Request<ConnectID::TRANSFER_CREATE, ReceiveTransferCreate> {};

struct ReceiveTransferNewExcute : AccountKeyReply {};

struct SendTransferNewExcute : Request<ConnectID::TRANSFER_NEW_EXECUTE, ReceiveTransferNewExcute>, AccountCode {};

struct ReceiveTransferExcute : AccountKeyReply {};

struct SendTransferExcute : Request<ConnectID::TRANSFER_EXECUTE, ReceiveTransferExcute>, AccountCode {};

struct ReceiveTransferActivation : ReceiveServerClass {};

struct SendTransferActivation : Request<ConnectID::TRANSFER_ACTIVATION, ReceiveTransferActivation> {
    std::string notificationToken;

    Bytes Pack() const override;
};

struct ReceiveLinkCreate : ReceiveServerClass {
    std::string code;

    DESCRIBE(ReceiveLinkCreate, (), code)
};

struct SendLinkCreate : Request<ConnectID::LINK_CREATE, ReceiveLinkCreate> {};

struct LinkCheckReply : ReceiveServerClass {
    int subResult = 0; // 2: a phone is linked already

    DESCRIBE(LinkCheckReply, (), subResult)
};

struct ReceiveLinkNewExecuteCheck : LinkCheckReply {};

struct SendLinkNewExecuteCheck : Request<ConnectID::LINK_NEW_EXECUTE_CHECK, ReceiveLinkNewExecuteCheck>, AccountCode {};

struct ReceiveLinkExecuteCheck : LinkCheckReply {};

struct SendLinkExecuteCheck : Request<ConnectID::LINK_EXECUTE_CHECK, ReceiveLinkExecuteCheck>, AccountCode {};

struct ReceiveLinkNewExecute : AccountKeyReply {};

struct SendLinkNewExecute : Request<ConnectID::LINK_NEW_EXECUTE, ReceiveLinkNewExecute>, AccountCode {};

struct ReceiveLinkExecute : AccountKeyReply {};

struct SendLinkExecute : Request<ConnectID::LINK_EXECUTE, ReceiveLinkExecute>, AccountCode {};

struct ReceiveLinkActivate : ReceiveServerClass {};

struct SendLinkActivate : Request<ConnectID::LINK_ACTIVATE, ReceiveLinkActivate> {
    Bytes Pack() const override;
};

} // namespace game
