// What a tap on a row of MainQuestList does.
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/ScenarioMessages.h"
#include "game/quest/confirm/MainQuestConfirm.h"
#include "game/quest/list/CoopEntry.h"
#include "game/quest/list/MainQuestDetailWindow.h"
#include "game/quest/list/MainQuestList.h"
#include "game/sound/SoundManager.h"
#include "game/spending/CostManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"

namespace game {

using enum QuestTypeID;

// The lock is checked before anything else, so a locked row makes no confirming sound here. A row
// without a battle is a story. A union's row opens the co-op dialogue from a material's list,
// where its schedules were fetched, and the union page from elsewhere.
void MainQuestList::OnClickNodeButton(int index)
{
    if (index >= std::ssize(scrollList))
        return;
    const Node& node = scrollList[index];
    if (node.isLock)
        return OnClickLocked(node);
    PlaySound("OK2");
    if (!node.battleMaster)
        Run(CoScenario(node));
    else if (node.questMaster->quest_type != QuestType::Union)
        ChooseBattle(node);
    else if (contents.typeId == ItemQuest)
        Run(CoEnterCoop(mainManager, node.scheduleInfo.unionId, unionSchedules));
    else
        Pages().SetPage(SubPage::UnionBattleHome, {}, FadeType::Page);
}

// Answers in two cases: a character's quest, and a weekly event's quest in a material's list.
// Other locked rows ignore the tap.
void MainQuestList::OnClickLocked(const Node& node)
{
    if (contents.typeId == CharaQuest)
        return TellUnlockLevel(*node.questMaster);
    const EventListData* event = Tables().GetEventListDataTable().Find(node.questMaster->event_id);
    if (contents.typeId != ItemQuest || !event || event->event_type != EventDataType::WEEK)
        return;
    const auto eventOf = [](const MainQuestData::Quest& quest) { return quest.Master().event_id; };
    // If the event has quests in the normal list, it is open and only the earlier difficulty is in
    // the way. If it has none, unlocking the event is offered instead.
    if (std::ranges::count(questParam->eventQuestNormalList, event->event_id, eventOf))
        Tell("ひとつ前の難易度を\nクリアする必要があります");
    else
        Run(CoUnlockWeekEvent(event));
}

void MainQuestList::TellUnlockLevel(const QuestListData& quest)
{
    // Several units may share a character, and the first found lends its name. Without one there
    // is no dialogue.
    const UnitListData* unit = Tables().GetUnitListDataTable().FindFirst(
        [&](const UnitListData& each) { return each.chara_id == quest.chara_id; });
    if (!unit)
        return;
    const auto train = [this](ButtonResultID pressed) {
        if (pressed == ButtonResultID::BUTTON_2)
            Pages().SetPage(SubPage::EnhanceSelect);
    };
    CommonDialog().PresetOpenCloseTraining("開放条件",
        fmt::format("{}をLv.{}以上にする", unit->unit_name, quest.chara_lv), {.onClosed = Guard(this, train)});
}

void MainQuestList::ChooseBattle(const Node& node)
{
    // TriesLeft is empty for a quest without a limit, and an empty optional does not equal 0, so
    // such a quest passes.
    if (node.TriesLeft() == 0) {
        Tell("1日に挑戦できる回数を超えています");
        return;
    }
    // Compared with the player's maximum, not with the AP left now: a quest of 50 stops a player
    // whose maximum is 40, and one of exactly 40 goes through.
    if (node.battleMaster->ap > Share::Get().param.userInfo.apMax) {
        Tell(CostManager::TEXT_OVER_AP_MAX);
        return;
    }
    // Stored before leaving, so that the list can return to this quest.
    RememberPlace(node.QuestId());
    MainQuestConfirm::SetParam(contents.typeId, node.QuestId(), contents.itemId, node.isHard);
    SupportSummonSelectCookie::Set({.bg = contents.typeId == MainQuest ? STORY_BG : MENU_BG,
        .id = SubPage::QuestConfirm,
        .enemyElement = node.listWaveParam.empty() ? ElementParam::Element::NONE : node.listWaveParam.back().element,
        .isHistory = true});
    Pages().SetPage(SubPage::SupportSummonSelect);
}

// The story is played whatever the server says. After a new one the list opens at its start, where the next quest is.
Task MainQuestList::CoScenario(Node node)
{
    const QuestListData& quest = *node.questMaster;
    RememberPlace(node.server && node.server->clearFlag ? quest.quest_id : 0);
    // The hard flag is passed on for main quests only. For other types it is false even on a hard
    // row.
    const int questType = ServerQuestType(quest.quest_type, node.isHard && quest.quest_type == QuestType::MainNormal);
    SendQuestScenario request;
    request.questType = questType;
    request.questId = quest.quest_id;
    const auto reply = co_await AskServer(request);
    if (reply->subResult == SubResult::SUCCESS)
        questParam->getDiamond = reply->addFreeDiamond;
    // After a chapter's last quest there is nothing more to play in this list, so the story
    // returns to the chapters and the history is cut back to match.
    const bool endsChapter =
        quest.quest_type == QuestType::MainNormal && MainQuestData::CheckLastChapter(quest.quest_id);
    if (endsChapter)
        Pages().ClearHistory(SubPage::QuestChapter);
    Pages().ChangeSceneAdv(quest.scenario_id, "Main", endsChapter ? SubPage::QuestChapter : SubPage::QuestList, true);
}

// 0 forgets it.
void MainQuestList::RememberPlace(int questId) const
{
    // Both are written whatever the list: a chapter reads the quest id, the others the scroll
    // position.
    GetCookie().mainScrollQuestId = questId;
    GetCookie().scrollPos = questId == 0 ? 0 : infinite->GetScrollPosition();
}

Task MainQuestList::OnClickDetailButton(int index)
{
    if (index >= std::ssize(scrollList) || !scrollList[index].battleMaster)
        co_return;
    // A copy, because scrollList may change while the window is being created. Stories have no
    // battle to describe and were turned away above.
    const Node node = scrollList[index];
    if (const auto window = co_await mainManager->mainShare->CoCreate<MainQuestDetailWindow>())
        window->Open(node.QuestId(), node.battleMaster->battle_id, node.Missions(), *mainManager);
}

} // namespace game
