// The endpoint table: for each `ConnectID` its path and the parser of its reply. Each family of messages adds its rows
// in its own source file, before `main` runs; after that the table does not change.
#pragma once

#include "game/net/messages/base/Message.h"
#include "game/net/messages/base/Wire.h"

#include <typeinfo>

namespace game {

namespace detail {

template <class Message>
constexpr BodyShape ShapeOf()
{
    if constexpr (requires { Message::SHAPE; })
        return Message::SHAPE;
    else
        return BodyShape::Positions;
}

template <class Reply>
std::shared_ptr<ReceiveServerClass> ReadReply(const PackValue& body)
{
    Reply* reply = new Reply;
    std::shared_ptr<ReceiveServerClass> owner(static_cast<ReceiveServerClass*>(reply));
    if constexpr (requires { reply->Read(body); })
        reply->Read(body);
    else
        Wire::ReadRecord(body, reply, TypeOf<Reply>(), ShapeOf<Reply>());
    return owner;
}

} // namespace detail

struct Endpoint {
    ConnectID id;
    std::string_view path; // begins with "/"
    std::shared_ptr<ReceiveServerClass> (*parser)(const PackValue& body); // raises for a body it cannot read
    std::string_view hostSetting = "api.url"; // names the setting that goes before the path

    const std::type_info* request = nullptr;
    const TypeInfo& (*requestFields)() = nullptr;
    BodyShape requestShape = BodyShape::Positions;
    bool isRepeatable = false;

    template <class Send>
    static Endpoint Of(std::string_view path)
    {
        return {.id = Send::ID,
            .path = path,
            .parser = detail::ReadReply<typename Send::Reply>,
            .request = &typeid(Send),
            .requestFields = TypeOf<Send>,
            .requestShape = detail::ShapeOf<Send>()};
    }

    // One that may be served twice and makes no difference then: it only asks, or says what holds from now on.
    template <class Send>
    static Endpoint Repeatable(std::string_view path)
    {
        static_assert(!Send::IS_TRADE, "what is paid twice makes a difference");
        Endpoint row = Of<Send>(path);
        row.isRepeatable = true;
        return row;
    }
};

// A constant of this type adds its rows. An endpoint that takes two kinds of request has a row for each.
struct EndpointRows {
    EndpointRows(std::initializer_list<Endpoint> rows);
};

// Null where there is no row.
const Endpoint* FindEndpoint(ConnectID id);
const Endpoint* FindEndpoint(const std::type_info& request);

// The reply of an endpoint. A missing row or an unreadable body is logged and gives null, never a half-filled reply.
std::shared_ptr<ReceiveServerClass> Deserialize(ConnectID id, const PackValue& body);

// The same by the reply's class.
template <class Reply>
std::shared_ptr<Reply> UnPack(const PackValue& body)
{
    std::shared_ptr<ReceiveServerClass> reply;
    Try([&] { reply = detail::ReadReply<Reply>(body); });
    return std::static_pointer_cast<Reply>(reply);
}

} // namespace game
