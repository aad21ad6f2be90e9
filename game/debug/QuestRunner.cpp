// MainQuestConfirm for developers: quests are reported as won without their battles. No button leads here.

#include "game/battle/flow/DropFile.h"
#include "game/core/state/Param.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/net/messages/quest/QuestMessages.h"
#include "game/net/messages/quest/ScenarioMessages.h"
#include "game/net/messages/shop/StaminaMessages.h"
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/SubResultJudge.h"
#include "game/ui/global/Tell.h"

namespace game {

namespace {

Param& Model()
{
    return Share::Get().param;
}

TaskOf<bool> CoBuyAp()
{
    if (Model().userInfo.TotalDiamond() < Common::STAMINA_DIAMOND_COST())
        co_return false;
    const auto reply = co_await AskServer(SendStaminaDiamond{});
    if (reply->subResult != SubResult::SUCCESS)
        co_return false;
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
    Model().userInfo.SetDiamonds(reply->payDiamond, reply->freeDiamond);
    co_return true;
}

bool IsAccepted(SubResult result)
{
    if (result == SubResult::NO_STAMINA)
        Tell("APが足りないです");
    else if (result != SubResult::SUCCESS)
        Tell("クエスト出発できません\nSubResult::" + NameOf(result));
    return result == SubResult::SUCCESS;
}

// Starts the quest and announces its battle. AP that lacks is bought once; a refusal is told.
TaskOf<bool> DebugQuestStart(SendQuestStart request)
{
    auto start = co_await AskServer(request);
    if (start->subResult == SubResult::NO_STAMINA && co_await CoBuyAp())
        start = co_await AskServer(request);
    if (!IsAccepted(start->subResult))
        co_return false;
    Utils::SetAp(start->nowAp, start->maxAp, start->unixTime);
    BattleUtils::SaveDrop(ReceiveQuestStart::ToJson(start->dropList));

    SendQuestBattle battle;
    battle.questType = request.questType;
    battle.questId = request.questId;
    const auto reply = co_await AskServer(battle);
    if (!IsAccepted(reply->subResult))
        co_return false;
    Utils::SetAp(reply->nowAp, reply->maxAp, reply->unixTime);
    co_return true;
}

TaskOf<bool> DebugQuestEnd()
{
    SendQuestEnd request;
    request.newMissions = {true, true, true};
    const auto reply = co_await AskServer(request);
    if (!co_await CoJudge(reply->result))
        co_return false;
    Utils::SetUserExp(reply->nowExp);
    Model().userInfo.SetGold(reply->nowGold);
    for (const auto& member : reply->partyExp) {
        if (const auto unit = Model().GetStockUnitInfo(member->uniqueId))
            unit->exp = member->nowExp;
    }
    co_return true;
}

TaskOf<bool> CoPass(SendQuestStart start, const QuestListData* quest)
{
    start.questId = quest->quest_id;
    if (quest->battle_id == 0) {
        SendQuestScenario story;
        story.questId = quest->quest_id;
        co_await AskServer(story);
    } else if (!co_await DebugQuestStart(start) || !co_await DebugQuestEnd()) {
        co_return false;
    }
    const auto map = co_await AskServer(SendQuestMap{});
    for (const auto& ticket : map->ticketList)
        Model().SetStockItem(ticket->masterId, ticket->count);
    co_return true;
}

} // namespace

Task MainQuestConfirm::CoDebug()
{
    SendQuestStart request;
    Fill(request);
    if (!co_await CoCheckQuest(CostAp()) || !co_await DebugQuestStart(request))
        co_return;
    NoteDeparture();
    SaveQuestBattle& battle = Share::Get().saveQB;
    battle.Clear();
    battle.questId = cookie.questId;
    battle.questType = MainQuestData::GetQuestType(cookie.typeId);
    battle.isHard = cookie.isHard;
    Pages().SetPage(SubPage::QuestResult, {}, FadeType::Screen, Main::HistoryType::None);
}

Task MainQuestConfirm::CoDebuga()
{
    if (cookie.typeId != MainQuestData::QuestTypeID::MainQuest)
        co_return;
    if (co_await CommonDialog().PresetOpenCancelOk(
            "確認", "スタミナが無くなったら\n自動でダイヤを使用して\nAPを行います\n問題なければOKを押してください")
        != ButtonResultID::BUTTON_2)
        co_return;

    SendQuestStart start;
    Fill(start);
    const QuestListData* last = nullptr;
    for (const QuestListData& quest : Tables().GetQuestListDataTable()) {
        if (quest.chapter != questMaster->chapter || quest.quest_type != questMaster->quest_type)
            continue;
        if (last && !co_await CoPass(start, last))
            co_return;
        last = &quest;
    }
    questMaster = last;
    cookie.questId = last->quest_id;
    Main::SetCookie(cookie);
    co_await questParam->CoServer(std::make_shared<BasePageParam>(), true);
    if (HasBattle(*last))
        co_await CoDebug();
    else
        co_await CoPass(start, last);
}

} // namespace game
