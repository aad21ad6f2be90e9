// The notices of the status bar, and the report of the push notification that opened the game.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveNoticeGet : ReceiveServerClass {
    struct StatusBarNotice {
        int order = 0; // the highest shows first
        std::string message;
        int64_t time = 0; // when it expires; 0 is never
        int type = 0; // 1 lights the footer's home badge

        DESCRIBE(StatusBarNotice, (), order, message, time, type)
    };

    SharedList<StatusBarNotice> statusNoticeList;

    DESCRIBE(ReceiveNoticeGet, (), statusNoticeList)
};

struct SendNoticeGet : Request<ConnectID::NOTICE_GET, ReceiveNoticeGet> {};

struct ReceiveNoticeOpen : ReceiveServerClass {};

struct SendNoticeOpen : Request<ConnectID::NOTICE_OPEN, ReceiveNoticeOpen> {
    explicit SendNoticeOpen(int pushId) : pushId(pushId) {}

    int pushId;

    DESCRIBE(SendNoticeOpen, (), pushId)
};

} // namespace game
