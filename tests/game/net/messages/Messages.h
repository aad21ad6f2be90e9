// The fixture of the messages' tests, which write bodies by hand as JSON.
#pragma once

#include "game/net/messages/base/Endpoints.h"
#include "tests/support/Stage.h"

namespace game {

class Messages : public Stage {
public:
    static PackDocument Body(std::string_view json);

    // A request's body as JSON without blanks; a byte string is its hexadecimal digits in <>.
    static std::string Packed(const SendServerClass& request);

    // The reply to a `Send`, through the endpoint table. Raises if it is unreadable.
    template <class Send>
    typename Send::Reply Read(std::string_view json)
    {
        return dynamic_cast<typename Send::Reply&>(*Read(Send::ID, json));
    }

    // What the log says about the body; empty if it could be read.
    std::string Complaint(ConnectID id, std::string_view json);

private:
    std::shared_ptr<ReceiveServerClass> Read(ConnectID id, std::string_view json);
};

} // namespace game
