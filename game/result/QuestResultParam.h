// All that the result of a quest shows.
#pragma once

#include "game/result/BattleRewards.h"
#include "game/result/contents/ResultMissionParam.h"

namespace game {

struct QuestRewardReply;

struct QuestResultParam : BattleRewards {
    // Books a successful reply into the model. The battle's save record says which quest it is about.
    static QuestResultParam Receive(const QuestRewardReply& reply, bool isSkip);

    std::array<ResultMissionParam, 3> mission;
};

} // namespace game
