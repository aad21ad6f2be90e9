// The base of every request. A request is a plain record that its sender fills; it touches neither the network nor the
// game. Its body is its described fields in order, unless it overrides `Pack`.
#pragma once

#include "game/Prelude.h"
#include "game/net/messages/base/ConnectID.h"

namespace game {

class SendServerClass {
public:
    virtual ~SendServerClass() = default;

    // The body, as one MessagePack array. Raises for a class that has neither an override nor a row in the endpoint
    // table, which is where the field lists are kept.
    virtual Bytes Pack() const;

    static int GetPlatform();
    static std::string GetDevice();
};

// Ties a request to its endpoint and its reply, so that a sender can mix up neither.
template <ConnectID id, class ReplyClass>
struct Request : SendServerClass {
    static constexpr ConnectID ID = id;
    static constexpr bool IS_TRADE = false;
    using Reply = ReplyClass;
};

// One that spends, gives or gives up something. Its sender always learns what came of it, also after midnight.
template <ConnectID id, class ReplyClass>
struct Trade : Request<id, ReplyClass> {
    static constexpr bool IS_TRADE = true;
};

} // namespace game
