/*
 * Takes the rewards of a battle into the player's data and passes them to the contents that show
 * them. Receive fills in what the reply states outright and calls Book, which notes the old
 * experience and gold, stores the new totals and books points and drops. ShowIn comes after that,
 * as it needs both the old values and the extracted booty.
 */
#include "game/result/BattleRewards.h"

#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/PointEventData.h"
#include "game/data/records/quests/QuestChapterData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/result/ResultBase.h"
#include "game/result/contents/ResultBooty.h"
#include "game/result/contents/ResultFriendRequest.h"
#include "game/result/contents/ResultGetGold.h"
#include "game/result/contents/ResultPlayerExp.h"
#include "game/result/contents/ResultPointEventWindow.h"
#include "game/result/contents/ResultUnitExp.h"

namespace game {

void BattleRewards::Book(int64_t nowExp, int nowGold, const BootyNet& drops, const ResultSupportNet& lender)
{
    UserInfo& user = Share::Get().param.userInfo;
    // Read before the new totals are set below; later the starting values for the count would be
    // lost.
    playerBeforeExp = user.exp;
    beforeGold = user.Gold();
    lendUser = lender;

    Utils::SetUserExp(nowExp);
    user.SetGold(nowGold);
    // The table's existence is tested first, since the lookup needs it.
    if (!Tables().IsCreateTable<PointEventData>() || !Tables().GetPointEventDataTable().Contains(pointEvent.eventId))
        pointEvent = {}; // left out, as the spoils that the tables lack are
    ApplyPointEvent(pointEvent);
    // The booty kept for display is what the extraction returns, not the raw drops.
    booty = ExtractAddStockParam(drops);
}

void BattleRewards::ShowIn(ResultBase& result) const
{
    result.DownloadUnits(booty);
    result.Content<ResultPointEventWindow>().SetParam(pointEvent);
    result.Content<ResultBooty>().SetParam(booty, ResultBooty::TitleType::BOOTY);
    result.Content<ResultPlayerExp>().SetParam(playerRiseExp, playerBeforeExp);
    result.Content<ResultGetGold>().SetParam(addGold, beforeGold);
    result.Content<ResultUnitExp>().SetParam(partyExp);

    result.Content<ResultFriendRequest>().OfferTo(lendUser);
}

std::string BackgroundOfLastBattle()
{
    return BackgroundOf(Share::Get().saveQB.questId);
}

std::string BackgroundOf(int questId)
{
    // Two lookups, from quest to stage and from stage to background; if either row is missing the
    // result is empty.
    const QuestListData* quest = Tables().GetQuestListDataTable().Find(questId);
    const QuestStageData* stage = quest ? Tables().GetQuestStageDataTable().Find(quest->stage_id) : nullptr;
    return stage ? stage->bg_id : "";
}

} // namespace game
