/*
 * Asks the server for the outcome of the raid that the battle record names, and fills the parts of
 * ResultBase with it. Control runs from CoInit through ShowResult to baseResult->Start, whose
 * callback is EndResultRaid; the skip button comes to the same end by a shorter way. The record in
 * Share must hold the session and the boss before the page is opened.
 */
#include "game/events/raid/RaidResult.h"

#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/RaidData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RaidBattleMessages.h"
#include "game/result/BattleRewards.h"
#include "game/result/BootyExtraction.h"
#include "game/result/ResultBase.h"
#include "game/result/contents/ResultBattlePoint.h"
#include "game/result/contents/ResultBooty.h"
#include "game/result/contents/ResultFriendRequest.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/ReturnPages.h"

namespace game {
namespace {

const RaidBossData* Boss()
{
    return Tables().GetRaidBossDataTable().Find(Share::Get().saveQB.raid.bossDataId);
}

// A boss that the tables lack leaves the page without a background name, but the result is still
// asked for and shown.
std::string Background()
{
    if (!Boss()) {
        Log::Warning("レイドボス情報の取得に失敗しました");
        return "";
    }
    return BackgroundOf(Boss()->quest_id);
}

} // namespace

REGISTER(RaidResult)

void RaidResult::Init(PageParam param)
{
    InitStaging(Background(), false);
    Run(CoInit(std::move(param)));
}

Task RaidResult::CoInit(PageParam param)
{
    Share& share = Share::Get();
    baseResult->managerMain = mainManager;
    baseResult->InitFirstState();

    SendRaidBattleResult request;
    request.raidBossUniqueId = share.saveQB.raid.sessionId;
    const auto reply = co_await AskServer(request, Network::MasterDataOnlyFlag);
    // The flag is cleared and saved only after the reply is here. If the game stops while waiting,
    // the saved record still says that a result is owed.
    share.saveQB.resultReq = false;
    share.FileSaveQB();

    ShowResult(*reply);
    co_await CoInitEnd(param);
    // Start comes last, when ShowResult has given the parts their data.
    baseResult->Start([this] { EndResultRaid(); });
}

void RaidResult::ShowResult(const RaidResultReply& reply)
{
    const BootyParam booty = ExtractAddStockParam(reply.bootyNet);
    baseResult->DownloadUnits(booty);
    baseResult->Content<ResultBooty>().SetParam(booty, ResultBooty::TitleType::BOOTY);

    std::vector<ResultBattlePointParam> battlePoints;
    for (const auto& user : reply.battleRank.ranks)
        battlePoints.push_back(
            {user->name, static_cast<int>(user->point), user->relevance, static_cast<int>(user->id), user->rank});
    baseResult->Content<ResultRaidPoint>().SetParam(std::move(battlePoints));

    baseResult->Content<ResultFriendRequest>().OfferTo(reply.support);
}

void RaidResult::OnClickSkipResult()
{
    PlaySound("OK");
    EndResultRaid();
}

// A result that was owed from before a restart has no page to return to, and leads to the list as well.
void RaidResult::EndResultRaid()
{
    // After a skip the results may still be running, so they are stopped before the page changes.
    baseResult->Stop();
    // A reference, so the fallback is stored in Share itself and is in place before
    // GetPageFromResult is called.
    SubPage& after = Share::Get().param.mainToGame.raid.afterSubPage;
    if (after == SubPage::Empty)
        after = SubPage::RaidList;
    // The next page is found by the boss's quest; without a boss there is no quest to ask about,
    // and the home page is taken.
    const SubPage next =
        Boss() ? GetPageFromResult(*mainManager, Boss()->quest_id, 0, false, false) : SubPage::MypageHome;
    mainManager->main->SetPage(next, {}, FadeType::Screen, Main::HistoryType::None, true);
}

} // namespace game
