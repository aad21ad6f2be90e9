// The switches of push notifications, and the reports that feedback was asked for and given.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct PushConfig {
    bool eventPushFlag = false;
    bool raidPushFlag = false;
    bool invitePushFlag = false;

    DESCRIBE(PushConfig, (), eventPushFlag, raidPushFlag, invitePushFlag)
};

struct ReceiveGetPushConfig : ReceiveServerClass, PushConfig {};

struct SendGetPushConfig : Request<ConnectID::GET_PUSHCONFIG, ReceiveGetPushConfig> {};

struct ReceiveSetPushConfig : ReceiveServerClass, PushConfig {};

struct SendSetPushConfig : Request<ConnectID::SET_PUSHCONFIG, ReceiveSetPushConfig>, PushConfig {};

struct ReceiveOpinion : ReceiveServerClass {};

struct SendOpinion : Request<ConnectID::OPINION_SEND, ReceiveOpinion> {};

struct ReceiveOpinionShow : ReceiveServerClass {};

struct SendOpinionShow : Request<ConnectID::OPINION_SHOW, ReceiveOpinionShow> {};

} // namespace game
