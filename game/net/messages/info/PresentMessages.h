// The present box and its history.
#pragma once

#include "game/model/present/PresentData.h"
#include "game/model/present/ReceiveObject.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceivePresentList : ReceiveServerClass {
    // The reply's body is the list itself, so list must stay the one described field.
    static constexpr BodyShape SHAPE = BodyShape::List;

    SharedList<Present::ListData> list;

    DESCRIBE(ReceivePresentList, (), list)
};

struct SendPresentList : Request<ConnectID::PRESENT_LIST, ReceivePresentList> {};

struct ReceivePresentHistory : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    SharedList<Present::HistoryData> list;

    DESCRIBE(ReceivePresentHistory, (), list)
};

struct SendPresentHistory : Request<ConnectID::PRESENT_HISTORY, ReceivePresentHistory> {};

// What presents or achievements granted. A refusal still carries every position.
struct GrantReply : ReceiveServerClass {
    // Tells whether the grant went through; check it before using the objects, since a refusal
    // fills the same positions.
    Present::Enum::ReceiveResult result{};
    int receiveCount = 0;
    // One group for each element the server sent, each with its kind and its entries.
    SharedList<Present::Object::ReceiveObject> objectList;

    // Inherited by the replies for presents and for achievements, so a change to the layout
    // affects both.
    void Read(const PackValue& body);
};

struct ReceivePresentReceive : GrantReply {};

struct SendPresentReceive : Trade<ConnectID::PRESENT_RECEIVE, ReceivePresentReceive> {
    Present::Enum::ReceiveCode receiveCode{};
    int presentId = 0;

    DESCRIBE(SendPresentReceive, (), receiveCode, presentId)
};

// Names no present and no code; it shares the connect id and the reply type with
// SendPresentReceive.
struct SendPresentReceiveAll : Trade<ConnectID::PRESENT_RECEIVE, ReceivePresentReceive> {};

} // namespace game
