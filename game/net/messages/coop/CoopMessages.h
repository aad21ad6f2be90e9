// A union battle around its polls: the countdown, the start, continuing or leaving, and the rewards.
#pragma once

#include "game/model/result/BootyNet.h"
#include "game/model/result/ResultNet.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/coop/CoopUpdateMessages.h"
#include "game/net/messages/coop/OfSession.h"

namespace game {

struct ReceiveCoopReady : ReceiveServerClass {
    int countDownTime = 0; // in seconds; 0 starts the battle
    int readyCount = 0;
    int entryCount = 0;

    DESCRIBE(ReceiveCoopReady, (), countDownTime, readyCount, entryCount)
};

struct SendCoopReady : Request<ConnectID::COOP_READY, ReceiveCoopReady>, OfSession {
    bool ready = false;

    DESCRIBE(SendCoopReady, (OfSession), ready)
};

struct ReceiveCoopStart : ReceiveServerClass {
    struct UserInfo {
        int index = 0; // the slot in the room
        std::string name;
        int hpMax = 0; // of the whole party
        int summonIdDeck = 0;
        int summonIdSupport = 0;

        DESCRIBE(UserInfo, (), index, name, hpMax, summonIdDeck, summonIdSupport)
    };

    struct Stamina {
        int64_t updateTime = 0;
        int maxAp = 0;
        int nowAp = 0;
        int usedAp = 0;

        DESCRIBE(Stamina, (), updateTime, maxAp, nowAp, usedAp)
    };

    int selfIndex = 0;
    SharedList<UserInfo> userInfoList;
    ReceiveCoopUpdate update;
    int countinueCount = 0; // continues allowed; -1 for no limit
    Stamina stamina;

    void Read(const PackValue& body);

    // For developers.
    static void PrintList(std::string_view label, std::span<const std::string> list);
};

struct SendCoopStart : Request<ConnectID::COOP_START, ReceiveCoopStart>, OfSession {};

struct ReceiveCoopContinue : ReceiveServerClass {
    SubResult subResult{};
    ReceiveCoopUpdate::UnionState unionState{};
    int continueCount = 0;
    int payDiamond = 0; // the new totals
    int freeDiamond = 0;

    DESCRIBE(ReceiveCoopContinue, (), subResult, unionState, continueCount, payDiamond, freeDiamond)
};

struct SendCoopContinue : Request<ConnectID::COOP_CONTINUE, ReceiveCoopContinue>, OfSession {};

struct ReceiveCoopRetire : ReceiveServerClass {
    SubResult subResult{};
    ReceiveCoopUpdate::UnionState unionState{};

    DESCRIBE(ReceiveCoopRetire, (), subResult, unionState)
};

struct SendCoopRetire : Request<ConnectID::COOP_RETIRE, ReceiveCoopRetire>, OfSession {};

// The "now" values are the player's new totals.
struct ReceiveCoopResult : ReceiveServerClass {
    struct PassItem {
        int id = 0;
        int num = 0; // now owned
        int sub = 0;

        DESCRIBE(PassItem, (), id, num, sub)
    };

    int64_t updateTime = 0; // when the AP was `nowAp`
    int maxAp = 0, nowAp = 0, usedAp = 0;
    int64_t nowExp = 0, addExp = 0;
    SharedList<PartyExpNet> partyExp;
    int nowGold = 0, addGold = 0;
    SharedList<PassItem> listPassItem;
    int eventId = 0; // the point event that the battle belongs to; 0 for none
    int64_t nowPoint1 = 0, addPoint1 = 0;
    int64_t nowPoint2 = 0, addPoint2 = 0;
    BootyNet bootyNet;
    ResultSupportNet support;
    ResultRankNet battleRank;

    void Read(const PackValue& body);
};

struct SendCoopResult : Request<ConnectID::COOP_RESULT, ReceiveCoopResult>, OfSession {};

} // namespace game
