/*
 * Reports a won battle to the server and plays what it brought. Init starts CoInit, which waits
 * for the reply; on success ReceiveNet gives each result panel its figures and writes the new
 * totals into the shared model, and then the page is shown. The skip button and the callback given
 * to baseResult both lead to FinishResult, which chooses the next page. The battle's save record
 * supplies the request, the missions and the quest id, so it must keep this battle until the page
 * is left.
 */
#include "game/labyrinth/LabyrinthResult.h"

#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/state/Stock.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/labyrinth/LabyrinthQuestEnd.h"
#include "game/labyrinth/LabyrinthUtils.h"
#include "game/net/api/AskServer.h"
#include "game/present/AchievementNotify.h"
#include "game/result/BattleRewards.h"
#include "game/result/BootyExtraction.h"
#include "game/result/FoughtQuest.h"
#include "game/result/ResultBase.h"
#include "game/result/contents/ResultBooty.h"
#include "game/result/contents/ResultGetGold.h"
#include "game/result/contents/ResultLabyrinthDropWindow.h"
#include "game/result/contents/ResultMission.h"
#include "game/result/contents/ResultPlayerExp.h"
#include "game/result/contents/ResultUnitExp.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/ReturnPages.h"
#include "game/ui/global/ErrorDialog.h"

namespace game {
namespace {

SaveQuestBattle& Battle()
{
    return Share::Get().saveQB;
}

std::array<ResultMissionParam, 3> MissionsOf(const ReceiveLabyrinthQuestEnd& reply)
{
    std::array<ResultMissionParam, 3> missions;
    for (int index = 0; index < std::ssize(missions); ++index) {
        // Save and reply are joined by index, so both must list the missions in the same order.
        missions[index] = {FoughtQuest::MissionId(Battle().battleId, index), Battle().mission.isMissionClearOnce[index],
            reply.mission[index].clear};
    }
    return missions;
}

SharedList<PartyExpNet> ExperienceOf(const std::vector<PartyLabyrinthNet>& party)
{
    SharedList<PartyExpNet> gains;
    for (const PartyLabyrinthNet& unit : party) {
        PartyExpNet& gain = *gains.emplace_back(std::make_shared<PartyExpNet>());
        // Labyrinth units are told apart by masterId here, so it fills both ids.
        gain.uniqueId = gain.masterId = unit.masterId;
        gain.nowExp = unit.nowExp;
        gain.riseExp = unit.riseExp;
        gain.posId = unit.posId;
    }
    return gains;
}

} // namespace

REGISTER(LabyrinthResult)

void LabyrinthResult::Init(PageParam param)
{
    InitStaging(BackgroundOfLastBattle(), false);
    Run(CoInit(std::move(param)));
}

Task LabyrinthResult::CoInit(PageParam param)
{
    baseResult->managerMain = mainManager;
    baseResult->InitFirstState();
    // Settled before the win is reported and kept for FinishResult, so nothing the reply changes
    // can affect it.
    epilogueId = FoughtQuest::DueEpilogue();
    co_await Share::Get().achievementNotify->CoSendBattleData();
    // Clear makes the builder report every monster as beaten.
    const auto request = LabyrinthEndRequest(SendLabyrinthQuestEnd::State::Clear, Battle().mission.isMissionSuccess);
    const auto reply = co_await AskServer(request, Network::MasterDataOnlyFlag);
    // The result stops being owed as soon as a reply is there, whatever its code. Writing the file
    // at once keeps a restart from sending it again.
    Battle().resultReq = false;
    Share::Get().FileSaveQB();

    if (reply->subResult == SubResult::SUCCESS) {
        ReceiveNet(*reply);
        co_await CoInitEnd(param);
        baseResult->Start([this] { FinishResult(); });
    } else if (reply->subResult == SubResult::NO_OPEN) {
        BasePage::Init(param); // the page itself stays out of sight
        co_await Labyrinth::Utils::CoRetreat(mainManager);
    } else {
        ReturnToTitleAfterError();
    }
}

void LabyrinthResult::ReceiveNet(const ReceiveLabyrinthQuestEnd& reply)
{
    Param& model = Share::Get().param;
    baseResult->Content<ResultMission>().SetParam(MissionsOf(reply));
    // This panel and the next take the gain together with the value held before it, so they must
    // be filled before SetUserExp and SetGold below. With 500 gold held and 200 gained, the gold
    // panel gets 200 and 500.
    baseResult->Content<ResultPlayerExp>().SetParam(reply.addExp, model.userInfo.exp);
    baseResult->Content<ResultGetGold>().SetParam(reply.addGold, model.userInfo.Gold());
    baseResult->Content<ResultUnitExp>().SetParam(ExtractPartyExp(ExperienceOf(reply.partyList)));
    Utils::SetUserExp(reply.nowExp);
    model.userInfo.SetGold(reply.nowGold);

    const BootyParam booty = ExtractAddStockParam(reply.bootyNet);
    baseResult->DownloadUnits(booty);
    baseResult->Content<ResultBooty>().SetParam(booty, ResultBooty::TitleType::BOOTY);

    baseResult->Content<ResultLabyrinthDropWindow>().SetParam(reply.labyrinthDropNet);
    // nowNum is the new total and not the gain, so it replaces the count in stock.
    for (const LabyrinthDropNet::Param& drop : reply.labyrinthDropNet.listDrop)
        Utils::SetStockCount(drop.category, drop.mId, drop.nowNum);
    ApplyLabyrinthEnd(reply);
}

void LabyrinthResult::OnClickSkipResult()
{
    PlaySound("OK");
    FinishResult();
}

void LabyrinthResult::FinishResult()
{
    // Stopped first, because the skip button can lead here while the panels are still playing.
    baseResult->Stop();
    // A due epilogue goes before the page that the quest would lead to, and GetPageFromResult is
    // then not asked.
    if (!epilogueId.empty())
        return mainManager->main->ChangeSceneAdv(epilogueId, "Main", SubPage::LabyrinthHome, true);
    const SubPage next = GetPageFromResult(*mainManager, Battle().questId, 0, false, false);
    mainManager->main->SetPage(next, nullptr, FadeType::Screen, Main::HistoryType::None, true);
}

} // namespace game
