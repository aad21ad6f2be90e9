// The session and the making of an account. The session itself travels in a cookie, not in a body.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveInitialCreateSession : ReceiveServerClass {};

struct SendInitialCreateSession : Request<ConnectID::INITIAL_CREATE_SESSION, ReceiveInitialCreateSession> {};

struct ReceiveInitialCreate : ReceiveServerClass {
    int64_t public_user_id = 0;
    Bytes login_key; // a secret, of whatever length the server sent

    DESCRIBE(ReceiveInitialCreate, (), public_user_id, login_key)
};

struct SendInitialCreate : Request<ConnectID::INITIAL_CREATE, ReceiveInitialCreate> {
    std::string notificationToken;

    Bytes Pack() const override;
};

struct ReceiveInitialActivate : ReceiveServerClass {};

struct SendInitialActivate : Request<ConnectID::INITIAL_ACTIVATE, ReceiveInitialActivate> {};

} // namespace game
