/*
 * Extends the common battle rewards by the three missions. Each gets its ID, whether it had been
 * cleared before and whether it is now, and its diamonds are given in the same pass. A reply must
 * come through here only once, or its diamonds would be given twice.
 */
#include "game/result/QuestResultParam.h"

#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/result/FoughtQuest.h"

namespace game {
namespace {

int MissionId(const SaveQuestBattle& saved, bool isSkip, int index)
{
    int id = saved.battleId;
    // After a skip the battle is taken from the quest's row, by mode. Without a row the ID is 0,
    // for which FoughtQuest::MissionId turns to its fallback battle.
    if (isSkip) {
        const QuestListData* quest = Tables().GetQuestListDataTable().Find(saved.questId);
        id = !quest ? 0 : saved.isHard ? quest->battle_hard_id : quest->battle_id;
    }
    return FoughtQuest::MissionId(id, index);
}

} // namespace

QuestResultParam QuestResultParam::Receive(const QuestRewardReply& reply, bool isSkip)
{
    const SaveQuestBattle& saved = Share::Get().saveQB;
    QuestResultParam result{BattleRewards::Receive(reply)};
    for (int index = 0; index < std::ssize(result.mission); ++index) {
        // A skip counts every mission as cleared before, whatever the save record says.
        result.mission[index] = {MissionId(saved, isSkip, index), isSkip || saved.mission.isMissionClearOnce[index],
            reply.mission[index].clear};
        Utils::Give({.category = KindParam::Category::Diamond, .num = reply.mission[index].getFreeDiamond});
    }
    return result;
}

} // namespace game
