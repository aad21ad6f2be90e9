// One boss of the raid list: all that its row shows, and all that joining it needs.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/EventNet.h"
#include "game/data/kinds/SubPage.h"
#include "game/net/messages/coop/RaidMessages.h"

namespace game {

struct RaidListing {
    // A boss that the tables lack keeps every default.
    static RaidListing Of(int eventId, const ReceiveRaidList::RaidListParam& listed);

    int eventId = 0;
    int64_t uniqueId = 0;
    int questId = 0, raidBossDataId = 0;
    int useAp = 0, bossLv = 0;
    int64_t bossHp = 0, maxBossHp = 0;
    std::string bossName, difficulty;
    int isRare = 0;
    ElementParam::Element element{};
    RaidEnum::NodeState stateNode{};
    bool isCondition = false; // the player's rank is enough
    int needRank = 0, joinNum = 0;
};

// The boss that the player has joined.
struct RaidConfirmCookie {
    static constexpr auto KEY = SubPage::RaidConfirm;
    RaidListing param;
};

// For a join or a start that was refused for anything but AP.
const char* RefusalText(EventNet::RaidState state);

} // namespace game
