/*
 * Runs the result page from the reply to the way out. CoInit fetches the reply, books it, hands
 * the parts to `baseResult` and starts the playback, whose end calls FinishResult, as the skip
 * button does. Retry takes its own way through CoClickRetry. Both ways out call PrepareWayOn
 * before they change the page.
 */
#include "game/result/QuestResult.h"

#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/present/AchievementNotify.h"
#include "game/quest/data/MainQuestData.h"
#include "game/result/FoughtQuest.h"
#include "game/result/ResultBase.h"
#include "game/result/contents/ResultMission.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/ReturnPages.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/page_inputs/QuestConfirmInput.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"

namespace game {
namespace {

constexpr int TUTORIAL_QUEST_DONE = 205;

SaveQuestBattle& Battle()
{
    return Share::Get().saveQB;
}

const QuestListData* Quest()
{
    return Tables().GetQuestListDataTable().Find(Battle().questId);
}

bool HasItsEventEnded(const MainQuestData& quests)
{
    const int eventId = Quest()->event_id;
    // An event has ended if the tables know it but the quest data no longer lists it. That needs
    // data fresh from the server. A quest whose event ID isn't in the tables never counts as
    // ended.
    return Tables().GetEventListDataTable().Contains(eventId) && !quests.FindEvent(eventId);
}

} // namespace

REGISTER(QuestResult)

void QuestResult::Init(PageParam param)
{
    InitStaging(BackgroundOfLastBattle(), false);
    Run(CoInit(std::move(param)));
}

Task QuestResult::CoInit(PageParam param)
{
    baseResult->managerMain = mainManager;
    // Done before the first wait, so no page of the template shows while the reply is on its way.
    baseResult->InitFirstState();
    if (!Utils::IsTutorialQuestPart())
        co_await Share::Get().achievementNotify->CoSendBattleData();
    // Settled before the reply is fetched and kept until FinishResult, so a later change of the
    // cleared flag can't alter it.
    epilogueId = FoughtQuest::DueEpilogue();

    const std::shared_ptr<QuestRewardReply> reply = co_await CoResultNet();
    // Cleared only after the reply has been awaited: if the game closes during the wait, the flag
    // in the file is untouched and the result can be asked for again.
    Battle().resultReq = false;
    Share::Get().FileSaveQB();
    if (!reply || reply->result != SubResult::SUCCESS) {
        ReturnToTitleAfterError();
        co_return;
    }
    // Both values must be in place before Start, since the playback reads them after its last
    // page.
    baseResult->canRetry = reply->canRetry;
    baseResult->releaseHiddenID = reply->releaseHiddenID;
    // The reply's own type tells a skip from a fought battle: for anything but a ReceiveQuestSkip
    // the cast gives null, which becomes false.
    const auto result = QuestResultParam::Receive(*reply, dynamic_cast<ReceiveQuestSkip*>(reply.get()));
    result.ShowIn(*baseResult);
    baseResult->Content<ResultMission>().SetParam(result.mission);
    co_await CoInitEnd(param);
    baseResult->Start([this] { FinishResult(); });
}

TaskOf<std::shared_ptr<QuestRewardReply>> QuestResult::CoResultNet()
{
    if (Utils::IsTutorialQuestPart())
        co_return TutorialDummyServer::GetReceive<ReceiveQuestEnd>(TutorialDummyServer::ID::Qst_QuestEnd);
    // The exchange takes the reply out of the cookie, so the next result can't pick up the same
    // one and book it twice.
    if (const auto skipped = std::exchange(Main::EditCookie<SkipResult>().reply, nullptr))
        co_return skipped;
    SendQuestEnd request;
    std::ranges::copy(Battle().mission.isMissionSuccess, std::back_inserter(request.newMissions));
    co_return co_await AskServer(request, Network::MasterDataOnlyFlag);
}

Task QuestResult::CoCheckExit(PageParam param)
{
    if (Utils::IsTutorialQuestPart())
        co_await Api().CoSendTutorialID(TUTORIAL_QUEST_DONE, true);
}

void QuestResult::OnClickSkipResult()
{
    PlaySound("OK");
    FinishResult();
}

void QuestResult::FinishResult()
{
    // When the skip button leads here, the playback is still running; stopping it keeps its
    // callback from finishing the page a second time.
    baseResult->Stop();
    const SubPage next = PrepareWayOn();
    // With an epilogue the scene change is given `next`, the page that would otherwise open right
    // now.
    if (epilogueId.empty())
        Leave(next, FadeType::Screen);
    else
        mainManager->main->ChangeSceneAdv(epilogueId, "Main", next, true);
}

Task QuestResult::CoClickRetry()
{
    // Lives as long as the coroutine, and so through the server call as well.
    const TouchHold hold;
    PlaySound("OK2");
    const Save& save = Share::Get().save;
    const SaveQuestBattle& battle = Battle();
    const bool isMainStory = battle.questType == QuestType::MainNormal && save.questItemId == 0;
    QuestConfirmInput::SetParam(
        MainQuestData::GetQuestTypeID(battle.questType), battle.questId, save.questItemId, battle.isHard);
    SupportSummonSelectCookie::Set({.bg = isMainStory ? "std_bg_09" : "std_bg_01",
        .id = SubPage::QuestConfirm,
        .enemyElement = static_cast<ElementParam::Element>(save.enemyElement),
        .isHistory = true});

    const std::shared_ptr<MainQuestData> quests = MainQuestData::GetData();
    // Must come before HasItsEventEnded, which compares this data with the tables.
    co_await quests->CoServer(std::make_shared<BasePageParam>(), true);
    // Called for what it sets up; the page it returns isn't needed, as the target is chosen below.
    PrepareWayOn();
    if (HasItsEventEnded(*quests)) {
        Leave(SubPage::QuestList, FadeType::None);
    } else {
        // Leave itself adds no history, so the quest list is put there by hand as the page to go
        // back to from the summon selection.
        mainManager->main->AddHistory(SubPage::QuestList);
        Leave(SubPage::SupportSummonSelect, FadeType::Screen);
    }
}

// Sets the quest list up as well.
SubPage QuestResult::PrepareWayOn() const
{
    const Save& save = Share::Get().save;
    return GetPageFromResult(*mainManager, Battle().questId, save.questItemId, save.isClearedQuest, Battle().isHard);
}

// No way leads back to a result. The values of header and footer are fetched on the way.
void QuestResult::Leave(SubPage page, FadeType fade)
{
    mainManager->main->SetPage(page, {}, fade, Main::HistoryType::None, true);
}

} // namespace game
