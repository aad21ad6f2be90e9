// Achievements: their progress, their rewards, and the counters that only the client can keep.
// The server knows the tabs LIMITED, MAIN and DAILY, and its lists come grouped in that order.
#pragma once

#include "game/model/present/AchievementEntries.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/info/PresentMessages.h"

namespace game {

struct ReceiveAchievementList : ReceiveServerClass {
    SharedList<Achievement::Common::ListData> list;

    void Read(const PackValue& body);
};

struct SendAchievementList : Request<ConnectID::ACHIEVEMENT_LIST, ReceiveAchievementList> {
    Achievement::Common::Tab tabId{};

    DESCRIBE(SendAchievementList, (), tabId)
};

struct SendAchievementListAll : Request<ConnectID::ACHIEVEMENT_LIST, ReceiveAchievementList> {};

struct ReceiveAchievementHistory : ReceiveServerClass {
    SharedList<Achievement::Common::HistoryData> list;

    void Read(const PackValue& body);
};

struct SendAchievementHistory : Request<ConnectID::ACHIEVEMENT_HISTORY, ReceiveAchievementHistory> {
    Achievement::Common::Tab tabId{};

    DESCRIBE(SendAchievementHistory, (), tabId)
};

struct SendAchievementHistoryAll : Request<ConnectID::ACHIEVEMENT_HISTORY, ReceiveAchievementHistory> {};

struct ReceiveAchievementReceive : GrantReply {};

struct SendAchievementReceive : Trade<ConnectID::ACHIEVEMENT_RECEIVE, ReceiveAchievementReceive> {
    Present::Enum::ReceiveCode receiveCode{};
    int receoveCodeId = 0; // an achievement or a tab, as the code says

    DESCRIBE(SendAchievementReceive, (), receiveCode, receoveCodeId)
};

struct ReceiveAchievementNotify : ReceiveServerClass {};

struct SendAchievementNotify : Request<ConnectID::ACHIEVEMENT_NOTIFY, ReceiveAchievementNotify> {
    static constexpr BodyShape SHAPE = BodyShape::List;

    struct RequestData {
        int requestType = 0; // which counter
        int addCount = 0;

        DESCRIBE(RequestData, (), requestType, addCount)
    };

    std::vector<RequestData> list;

    DESCRIBE(SendAchievementNotify, (), list)
};

} // namespace game
