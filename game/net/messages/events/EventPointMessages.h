// A point event's top page, ranking and prize box. At the phase END nothing but the phase is set.
#pragma once

#include "game/model/social/RankingParams.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct OfEvent {
    int eventId = 0;

    DESCRIBE(OfEvent, (), eventId)
};

struct ReceiveEventPointTop : ReceiveServerClass {
    EventNet::Phase phase{};
    int myRank = 0; // 0 for no place
    int pointA = 0; // the player's total
    bool isFirst = false; // the player's first visit

    void Read(const PackValue& body);
};

struct SendEventPointTop : Request<ConnectID::EVENT_POINT_TOP, ReceiveEventPointTop>, OfEvent {};

// Raids have the same ranking.
struct EventRankingReply : ReceiveServerClass {
    EventRankingNetParam param;

    void Read(const PackValue& body);
};

// The place is left out when it is 0.
Bytes PackRankingSlice(int eventId, int64_t firstPlace);

struct ReceiveEventPointRanking : EventRankingReply {};

struct SendEventPointRanking : Request<ConnectID::EVENT_POINT_RANKING, ReceiveEventPointRanking>, OfEvent {
    int64_t rankTop = 0; // the slice's first place; 0 for the slice around the player

    Bytes Pack() const override;
};

// One prize of the box.
struct EventGachaNet {
    int id = 0;
    int stock = 0; // still in the box

    DESCRIBE(EventGachaNet, (), id, stock)
};

struct ReceiveEventPointBoxList : ReceiveServerClass {
    EventNet::Phase phase{};
    int lineUpNum = 0; // the number of the present box
    bool canReset = false;
    SharedList<EventGachaNet> listProduct;

    void Read(const PackValue& body);
};

struct SendEventPointBoxList : Request<ConnectID::EVENT_POINT_BOXLIST, ReceiveEventPointBoxList>, OfEvent {};

// After a refusal nothing else is set.
struct ReceiveEventPointBoxExecute : ReceiveServerClass {
    enum class Response { SUCCESS, FAILED, NOT_STOCK, NOT_CURRENCY };

    EventNet::Phase phase{};
    Response response{};
    bool canReset = false;
    std::vector<int> listProduct; // one prize for each draw

    void Read(const PackValue& body);
};

struct SendEventPointBoxExecute : Trade<ConnectID::EVENT_POINT_BOXEXECUTE, ReceiveEventPointBoxExecute>, OfEvent {
    int num = 0;

    DESCRIBE(SendEventPointBoxExecute, (OfEvent), num)
};

// A refusal still carries every position.
struct ReceiveEventPointBoxReset : ReceiveServerClass {
    enum class Response { SUCCESS, FAILED };

    EventNet::Phase phase{};
    Response response{};
    int numLineup = 0;
    bool canReset = false;
    SharedList<EventGachaNet> listProduct;

    void Read(const PackValue& body);
};

struct SendEventPointBoxReset : Request<ConnectID::EVENT_POINT_BOXRESET, ReceiveEventPointBoxReset>, OfEvent {};

} // namespace game
