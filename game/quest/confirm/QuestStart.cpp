// From the battle button of MainQuestConfirm into the battle, and the refusals that a start and a skip share.
#include "game/battle/flow/DropFile.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/QuestMessages.h"
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/quest/data/Restriction.h"
#include "game/quest/list/MainQuestList.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/tutorial/TutorialDummyServer.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/Tell.h"

namespace game {
namespace {

using enum QuestTypeID;

const Party::Slots& CurrentParty()
{
    const Party& party = Share::Get().param.party;
    return party.edit[party.Current()];
}

bool HasOpening(const QuestListData& quest)
{
    using enum QuestListData::TransitionID;
    return quest.GetTransition() == BattleScenario || quest.GetTransition() == BattleScenarioEpilogue;
}

} // namespace

Task MainQuestConfirm::CoQuestStart()
{
    if (!co_await CoCheckQuest(CostAp()) || !CheckRestriction())
        co_return;
    SendQuestStart request;
    Fill(request);
    std::shared_ptr<ReceiveQuestStart> reply;
    if (Utils::IsTutorialQuestPart())
        reply = TutorialDummyServer::GetReceive<ReceiveQuestStart>(TutorialDummyServer::ID::Qst_QuestStart);
    else
        reply = co_await AskServer(request);

    if (reply->subResult == SubResult::SUCCESS) {
        GoToBattle(*reply);
    } else if (reply->subResult == SubResult::NO_STAMINA) {
        Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
        co_await mainManager->costManager->CoRecoveryAP(true);
    } else {
        co_await CoRefused(reply->subResult);
    }
}

TaskOf<bool> MainQuestConfirm::CoCheckQuest(int costAp)
{
    Signal<bool> mayGo;
    mainManager->costManager->CheckQuest(costAp, mayGo);
    co_return co_await mayGo;
}

bool MainQuestConfirm::CheckRestriction() const
{
    const QuestRestrictionData* restriction = RestrictionOf(*questMaster, cookie.isHard);
    if (!restriction || ContainsRestriction(*restriction, CurrentParty()))
        return true;
    Tell(fmt::format("<size=24px>ユニットの出撃条件が合わないため\n出撃することができません</size>"
                     "\n\n<size=24px><color=red>{}</color></size>",
        restriction->name));
    return false;
}

void MainQuestConfirm::Fill(QuestEntry& entry) const
{
    const Party& party = Share::Get().param.party;
    entry = {ServerQuestType(questMaster->quest_type, cookie.isHard), cookie.questId, party.Current() + 1,
        party.support.masterId, party.support.userId};
}

// What the result page needs to find the way back. A retry passes only quest pages, so the progress is marked stale.
void MainQuestConfirm::NoteDeparture()
{
    Share& share = Share::Get();
    share.save.isClearedQuest = Progress().clearFlag;
    share.save.questItemId = cookie.typeId == ItemQuest ? cookie.itemId : 0;
    share.FileSave();
    questParam->okServer = false;
    Pages().ClearHistory(SubPage::QuestList);
    PlaySound("QuestStart");
}

void MainQuestConfirm::GoToBattle(const ReceiveQuestStart& reply)
{
    const Party& party = Share::Get().param.party;
    const MainQuestData::Quest progress = Progress();
    const QuestStartData start{.partyIds = CurrentParty(),
        .supportSummonMasterId = party.support.masterId,
        .supportSummonArousal = party.support.arousal,
        .questId = cookie.questId,
        .battleId = battleMaster->battle_id,
        .partyNo = party.Current() + 1,
        .mission = progress.mission,
        .questType = MainQuestData::GetQuestType(cookie.typeId),
        .isHard = cookie.isHard,
        .serverQuestType = ServerQuestType(questMaster->quest_type, cookie.isHard)};
    NoteDeparture();
    Utils::SetAp(reply.nowAp, reply.maxAp, reply.unixTime);
    BattleUtils::SaveDrop(ReceiveQuestStart::ToJson(reply.dropList));
    if (!cookie.isHard && progress.newFlag && !progress.clearFlag && HasOpening(*questMaster))
        Pages().ChangeSceneAdvBattle(start, questMaster->scenario_id);
    else
        Pages().ChangeSceneBattle(start);
}

Task MainQuestConfirm::CoRefused(SubResult subResult)
{
    switch (subResult) {
    case SubResult::SYSTEM_MAX: Tell("本日は挑戦できません"); break;
    case SubResult::MATERIAL_MAX:
        Tell("素材の所持枠上限に\n達しています\n素材売却、装備作成、武器強化を行い\n素材を整理してください");
        break;
    case SubResult::NO_OPEN:
        co_await Tell("制限時間を超過していたため\nクエストを受けることができませんでした");
        LeaveClosedQuest();
        break;
    case SubResult::EQUIPMENT_MAX: {
        Signal<SubResult> reloaded;
        SubResultJudge::Run(subResult, reloaded);
        co_await reloaded;
        co_await CoCheckQuest(0);
        break;
    }
    default: break;
    }
}

void MainQuestConfirm::LeaveClosedQuest()
{
    questParam->okServer = false;
    switch (cookie.typeId) {
    case MainQuest: MainQuestList::SetParamMainQuest(*mainManager, cookie.questId, questMaster->chapter, true); break;
    case CharaQuest:
        MainQuestList::SetParamCharaQuest(*mainManager, cookie.questId, questMaster->chara_id, true);
        break;
    case ItemQuest: MainQuestList::SetParamItemQuest(*mainManager, cookie.questId, cookie.itemId, true); break;
    case EventQuest: return Pages().SetPage(SubPage::QuestHome, {}, FadeType::Page, Main::HistoryType::None);
    }
    Pages().ClearHistory(SubPage::QuestList);
    Pages().SetPage(SubPage::QuestList, {}, FadeType::Page, Main::HistoryType::None);
}

} // namespace game
