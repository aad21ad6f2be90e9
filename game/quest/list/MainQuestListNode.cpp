/*
 * Draws one row of the quest list and sends its taps back to the page. UpdateItem fetches the
 * entry for its index from the page's scrollList, sets the marks, and then draws a union's banner,
 * a story's title or a battle's details. Rows are reused as the list scrolls, so each pass must
 * set again whatever an earlier entry may have left. The page also supplies the running events,
 * the AP campaign and the switch between names and missions.
 */
#include "game/quest/list/MainQuestListNode.h"

#include "engine/base/Clock.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AtlasAccessor.h"
#include "game/assets/Pictures.h"
#include "game/core/utils/Durations.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/QuestMissionData.h"
#include "game/quest/QuestMarks.h"
#include "game/quest/data/Restriction.h"
#include "game/quest/list/MainQuestList.h"
#include "game/ui/framework/Main.h"

namespace game {

REGISTER(MainQuestListNode)

namespace {

using enum QuestTypeID;

std::string DateAndTime(int64_t unixTime)
{
    const DateTime time = Clock::ToLocal(unixTime);
    return fmt::format("{:02}月{:02}日 {:02}:{:02}", time.month, time.day, time.hour, time.minute);
}

std::string TimeLeft(int64_t seconds)
{
    // Zero or less gives an empty text, which also serves quests without a time limit.
    return seconds > 0 ? "<size=18>あと</size> " + Utils::GetTimeString(seconds) : "";
}

bool IsWeekly(const QuestListData& quest)
{
    // The type is tested first, so the event table is asked only for event quests, whose event
    // must have a row there.
    return quest.quest_type == QuestType::Event
        && Tables().GetEventListDataTable().At(quest.event_id).event_type == EventDataType::WEEK;
}

MainQuestData::Badge BadgeOf(const QuestRow& node)
{
    using enum MainQuestData::Badge;
    if (!node.server)
        return None;
    // A story has no missions, so clearing it is enough for Complete. A battle needs its missions
    // done too, and is Clear until then. A cleared quest is not shown as New, even with the flag
    // set.
    if (node.server->clearFlag)
        return !node.battleMaster || node.server->missionComplete ? Complete : Clear;
    return node.server->newFlag ? New : None;
}

} // namespace

void MainQuestListNode::UpdateItem(int count)
{
    InfiniteScrollItemBase::UpdateItem(count);
    // Looked up once and then kept. It must come before ShowEntryOf, which reads the page's rows.
    if (!orner)
        orner = Host().FindAbove<MainQuestList>();
    const QuestRow* node = ShowEntryOf(orner->scrollList);
    if (!node)
        return;
    const bool isUnion = node->battleMaster && node->questMaster->quest_type == QuestType::Union;
    SetActive(unionRoot, isUnion);
    SetActive(questRoot, !isUnion);
    SetActive(detailButton, node->battleMaster && !isUnion);
    // Comes before the union's early return, so that both kinds of row get their badge and lock.
    ShowMarks(*node);
    if (isUnion)
        return ShowUnion(*node);

    headerText->text = node->questMaster->title;
    scenarioTitleText->text = node->questMaster->quest_name;
    // A story takes its own colour even on a hard row, as the battle is tested first.
    band->color = !node->battleMaster ? scenarioColor : node->isHard ? hardColor : normalColor;
    SetActive(scenarioRoot, !node->battleMaster);
    SetActive(battleRoot, node->battleMaster != nullptr);
    if (node->battleMaster)
        ShowBattle(*node);
}

void MainQuestListNode::ShowUnion(const QuestRow& node)
{
    ShowPicture(*unionImage, PictureAddress::UnionBossBannerURL(node.questMaster->union_id));
    SetActive(unionLimitRoot, !node.isLock);
    unionLimitText->text = fmt::format(
        "開催期間 {} ~ {}", DateAndTime(node.scheduleInfo.startTime), DateAndTime(node.scheduleInfo.endTime));
}

void MainQuestListNode::ShowBattle(const QuestRow& node)
{
    const bool isHalf = orner->questParam->halfApCampaign;
    apText->text = fmt::format("<color={}>AP-{}</color>", node.isHard ? "#FC8647FF" : "#FFB71BFF",
        MainQuestData::GetCostAp(node.battleMaster->ap, isHalf));
    SetActive(apCampaignObject, isHalf && !node.isLock);

    const QuestRestrictionData* restriction = RestrictionOf(*node.questMaster, node.isHard);
    // A restriction with id 0 counts as none. Otherwise its name stands in red on a line above the
    // quest's.
    titleText->text =
        (restriction && restriction->id != 0 ? fmt::format("<color=red>{}</color>\n", restriction->name) : "")
        + node.questMaster->quest_name;
    SetActive(type1Root, !orner->showsMissions);
    SetActive(type2Root, orner->showsMissions);
    // Both sets of images are filled whichever root is on show, so they agree when the page
    // switches. The text and image lists need at least as many places as there are missions.
    for (size_t i = 0; i < node.missionMaster.size(); ++i) {
        missionTexts[i]->text = node.missionMaster[i]->text;
        SetActive(type1MissionImages[i], node.Missions()[i]);
        SetActive(type2MissionImages[i], node.Missions()[i]);
    }
    ShowLimits(node);
    ShowWaves(node);
}

void MainQuestListNode::ShowLimits(const QuestRow& node)
{
    const MainQuestData::Event* event = orner->questParam->FindEvent(node.questMaster->event_id);
    // Empty means no limit, which differs from 0. With a limit of 3, no tries left gives a red 0/3
    // and two left give 2/3, while an empty value falls through to the quest's own time. A running
    // weekly event in a material's list comes before all of these and shows the event's time.
    const std::optional<int> tries = node.TriesLeft();
    if (orner->GetQuestType() == ItemQuest && event && event->limitTime > 0 && IsWeekly(*node.questMaster))
        limitText->text = TimeLeft(event->limitTime);
    else if (tries == 0)
        limitText->text = fmt::format("残り回数 <color=#FF1D1DFF>0</color>/{}回", node.TryLimit());
    else if (tries)
        limitText->text = fmt::format("残り回数 {}/{}回", *tries, node.TryLimit());
    else
        limitText->text = TimeLeft(node.server ? node.server->limitTime : 0);
}

void MainQuestListNode::ShowWaves(const QuestRow& node)
{
    // Runs over the icons, not the waves: with 5 icons and 3 waves the last two are hidden and
    // skipped, so that listWaveParam is not read past its end. Waves beyond the icons are not
    // drawn.
    for (size_t i = 0; i < waveIcons.size(); ++i) {
        SetActive(waveIcons[i], i < node.listWaveParam.size());
        if (i >= node.listWaveParam.size())
            continue;
        const auto [element, isBoss] = node.listWaveParam[i];
        waveIcons[i]->sprite = orner->mainManager->main->atlasAccessor->GetAtlasElement(element, isBoss);
        // Set to 1 for ordinary waves as well, or a reused icon would keep the size of a boss.
        waveIcons[i]->Host().scale = Vec3(isBoss ? bossScale : 1);
    }
}

// In a material's list a chain says that a key would help, and a sign that the event is over.
void MainQuestListNode::ShowMarks(const QuestRow& node)
{
    const QuestListData& quest = *node.questMaster;
    const bool isForMaterial = orner->GetQuestType() == ItemQuest;
    // Only events can be over: it means that the quest's event is not among the running ones.
    const bool isOver = quest.quest_type == QuestType::Event && !orner->questParam->FindEvent(quest.event_id);
    marks->Set(BadgeOf(node));
    SetActive(lockRoot, node.isLock);
    // In a material's list the chain and the closed sign exclude each other, as one needs a weekly
    // event and the other any other kind. Characters' and chapters' lists use the chain for each
    // row, events' lists neither.
    SetActive(lockChain, isForMaterial ? isOver && IsWeekly(quest) : orner->GetQuestType() != EventQuest);
    SetActive(lockClose, isForMaterial && isOver && !IsWeekly(quest));
}

void MainQuestListNode::OnClickNodeButton()
{
    orner->OnClickNodeButton(itemIndex);
}

void MainQuestListNode::OnClickDetailButton()
{
    // The page runs the coroutine, since this row may come to show another entry in the meantime.
    orner->Run(orner->OnClickDetailButton(itemIndex));
}

} // namespace game
