/*
 * Fetches the result of a union battle, books it and plays it. Init starts CoInit, which first
 * sends the battle data for the achievements, then asks for the result of the session kept in
 * Share, updates AP and items, and fills baseResult with rewards and battle points. Only then is
 * baseResult started, with FinishResult as its callback, which opens the union home.
 */
#include "game/multiplayer/union/result/UnionResult.h"

#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/present/AchievementNotify.h"
#include "game/result/BattleRewards.h"
#include "game/result/ResultBase.h"
#include "game/result/contents/ResultBattlePoint.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(UnionResult)

void UnionResult::Init(PageParam param)
{
    InitStaging(BackgroundOfLastBattle(), false);
    Run(CoInit(std::move(param)));
}

Task UnionResult::CoInit(PageParam param)
{
    Share& share = Share::Get();
    baseResult->managerMain = mainManager;
    baseResult->canRetry = false;
    baseResult->InitFirstState();
    co_await share.achievementNotify->CoSendBattleData();

    SendCoopResult request;
    request.sessionId = share.param.mainToGame.unionSessionId;
    const auto reply = co_await AskServer(request, Network::MasterDataOnlyFlag);
    // The flag drops only once the reply is there, and that is saved before anything is shown. If
    // the game closes while the request is still under way, the result stays marked as owed and
    // can be fetched at the next start.
    share.saveQB.resultReq = false;
    share.FileSaveQB();
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->updateTime);
    for (const auto& item : reply->listPassItem)
        share.param.SetStockItem(item->id, item->num);
    BattleRewards::Receive(*reply).ShowIn(*baseResult);
    ShowBattlePoints(*reply);

    co_await CoInitEnd(param);
    baseResult->Start([this] { FinishResult(); });
}

void UnionResult::ShowBattlePoints(const ReceiveCoopResult& reply)
{
    std::vector<ResultBattlePointParam> battlePoints;
    for (const auto& member : reply.battleRank.ranks)
        battlePoints.push_back({member->name, member->point, member->relevance, member->id});
    baseResult->Content<ResultBattlePoint>().SetParam(std::move(battlePoints), false);
}

void UnionResult::FinishResult()
{
    mainManager->main->SetPage(SubPage::UnionBattleHome, {}, FadeType::Screen, Main::HistoryType::Add, true);
}

} // namespace game
