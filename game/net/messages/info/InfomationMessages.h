// The operator's notices, the one on the title screen, and the election's web pages.
#pragma once

#include "game/model/InfomationData.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveInfomationList : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    SharedList<InfomationData> infomationDataList;

    DESCRIBE(ReceiveInfomationList, (), infomationDataList)
};

struct SendInfomationList : Request<ConnectID::INFO_LIST, ReceiveInfomationList> {};

struct ReceiveInfomationDetail : ReceiveServerClass {
    std::string description; // a web page
    SubResult subResult{}; // NO_OPEN once the notice has ended
    bool isNew = false;

    DESCRIBE(ReceiveInfomationDetail, (), description, subResult, isNew)
};

struct SendInfomationDetail : Request<ConnectID::INFO_DETAIL, ReceiveInfomationDetail> {
    int id = 0;

    DESCRIBE(SendInfomationDetail, (), id)
};

struct ReceiveInfomationReadAll : ReceiveServerClass {};

struct SendInfomationReadAll : Request<ConnectID::INFO_READ_ALL, ReceiveInfomationReadAll> {};

struct ReceiveInfomationGetTitleInfo : ReceiveServerClass {
    bool openFlag = false; // there is a notice to show
    std::string message;
    std::string officialURL;
    std::string twitterURL; // should end in a post's number, but need not

    DESCRIBE(ReceiveInfomationGetTitleInfo, (), openFlag, message, officialURL, twitterURL)
};

struct SendInfomationGetTitleInfo : Request<ConnectID::INFO_GET_TITLE, ReceiveInfomationGetTitleInfo> {};

struct ReceiveNotifyTwitterAchievement : ReceiveServerClass {};

struct SendNotifyTwitterAchievement : Request<ConnectID::TWITTER_ACHIEVEMENT, ReceiveNotifyTwitterAchievement> {};

struct ReceiveWebViewProxy : ReceiveServerClass {
    std::string description; // a web page
    SubResult subResult{}; // NO_OPEN once the election has ended

    DESCRIBE(ReceiveWebViewProxy, (), description, subResult)
};

struct SendWebViewProxy : Request<ConnectID::WEB_VIEW_PROXY, ReceiveWebViewProxy> {
    int id = 0; // of the page

    DESCRIBE(SendWebViewProxy, (), id)
};

struct ReceiveWebViewTicket : ReceiveServerClass {
    int id = 0; // of an item
    int ticket = 0; // how many of it the player now owns

    DESCRIBE(ReceiveWebViewTicket, (), id, ticket)
};

struct SendWebViewTicket : Request<ConnectID::WEB_VIEW_TICKET, ReceiveWebViewTicket> {
    int id = 0; // of the election's event

    DESCRIBE(SendWebViewTicket, (), id)
};

} // namespace game
