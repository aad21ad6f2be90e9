#include "game/result/QuestResultParam.h"

#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/result/BootyExtraction.h"

namespace game {
namespace {

constexpr int FALLBACK_BATTLE = 1;

// 0 if the tables lack the battle: the rewards are the player's all the same.
int MissionId(const SaveQuestBattle& saved, bool isSkip, int index)
{
    int id = saved.battleId;
    if (isSkip) {
        const QuestListData* quest = Tables().GetQuestListDataTable().Find(saved.questId);
        id = !quest ? 0 : saved.isHard ? quest->battle_hard_id : quest->battle_id;
    }
    const QuestBattleData* battle = Tables().GetQuestBattleDataTable().Find(id != 0 ? id : FALLBACK_BATTLE);
    return battle ? battle->GetMissionId(index) : 0;
}

UserBannerParam BannerOf(const ResultSupportNet& lender)
{
    constexpr int NO_POWER = -1;
    return {lender.userId, lender.lendId, lender.lendArousal, lender.name, lender.rank, lender.degreeId,
        lender.degreeVal, NO_POWER, lender.lastLogin, lender.partnerId, lender.relevance};
}

} // namespace

QuestResultParam QuestResultParam::Receive(const QuestRewardReply& reply, bool isSkip)
{
    const SaveQuestBattle& saved = Share::Get().saveQB;
    UserInfo& user = Share::Get().param.userInfo;
    const int beforeRank = user.Rank();
    QuestResultParam result{.playerRiseExp = reply.addExp,
        .playerBeforeExp = user.exp,
        .partyExp = ExtractPartyExp(reply.partyExp),
        .beforeGold = user.Gold(),
        .addGold = reply.addGold,
        .pointEvent = {reply.nowPoint1, reply.nowPoint2, reply.addPoint1, reply.addPoint2, reply.eventId},
        .lendUser = BannerOf(reply.support)};

    Utils::SetUserExp(reply.nowExp);
    user.SetGold(reply.nowGold);
    ApplyPointEvent(result.pointEvent);
    result.booty = ExtractAddStockParam(reply.bootyNet);

    result.isStatusStale = user.Rank() > beforeRank;
    for (int index = 0; index < std::ssize(result.mission); ++index) {
        result.mission[index] = {MissionId(saved, isSkip, index), isSkip || saved.mission.isMissionClearOnce[index],
            reply.mission[index].clear};
        result.isStatusStale |= reply.mission[index].getFreeDiamond > 0;
    }
    return result;
}

} // namespace game
