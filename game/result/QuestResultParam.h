// All that the result of a quest shows.
#pragma once

#include "game/model/result/BootyParam.h"
#include "game/model/social/UserParams.h"
#include "game/result/contents/ResultMissionParam.h"

namespace game {

struct QuestRewardReply;

struct QuestResultParam {
    // Books a successful reply into the model. The battle's save record says which quest it is about.
    static QuestResultParam Receive(const QuestRewardReply& reply, bool isSkip);

    std::array<ResultMissionParam, 3> mission;
    int64_t playerRiseExp = 0, playerBeforeExp = 0;
    std::vector<PartyExpParam> partyExp;
    int beforeGold = 0, addGold = 0;
    BootyParam booty;
    PointEventParam pointEvent;
    UserBannerParam lendUser;
    // The server has given more than the reply accounts for: the AP of a new rank, or the diamonds of a mission.
    bool isStatusStale = false;
};

} // namespace game
