/*
 * Builds the list of quests that the cookie asks for and keeps it in step with the difficulty, the
 * scroll position and the tutorial. CoInit copies the cookie into contents, and CoSet picks the
 * list widget and the rows by its type. Lists with two difficulties keep both in rows, and
 * TakeRows copies one of them to scrollList, which the row nodes and the tap handlers index.
 * Chapters turn pages by quest id, while the other lists scroll to a stored position. The choice
 * of difficulty is saved on exit.
 */
#include "game/quest/list/MainQuestList.h"

#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/core/utils/Tutorial.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/RoomEntryMessages.h"
#include "game/quest/DifficultySwitch.h"
#include "game/quest/QuestPager.h"
#include "game/quest/list/StagePicture.h"
#include "game/quest/menus/EventBannerView.h"
#include "game/quest/menus/MainQuestEvent.h"
#include "game/sound/SoundManager.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/Tell.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/page_inputs/MainEvent.h"

namespace game {

REGISTER(MainQuestList)

namespace {

using enum QuestTypeID;

constexpr auto EVENT_IS_HARD = Save::ReserveIntIndex::IsEventHardButton;

// MAX for an event that the tables lack.
EventDataType TypeOfEvent(int eventId)
{
    const EventListData* event = Tables().GetEventListDataTable().Find(eventId);
    return event ? event->event_type : EventDataType::MAX;
}

bool IsExpOrGold(EventDataType type)
{
    return type == EventDataType::EXP || type == EventDataType::GOLD;
}

} // namespace

Task MainQuestList::CoInit(PageParam param)
{
    contents = GetCookie().contents;
    scrollList.clear();
    SetActive(mainQuestRoot, contents.typeId == MainQuest);
    SetActive(otherQuestRoot, contents.typeId == CharaQuest || contents.typeId == ItemQuest);
    Hide(eventQuestRoot);
    co_await CoEnter(param, contents.typeId == MainQuest ? STORY_BG : MENU_BG, contents.typeId == ItemQuest);

    const MainQuestData::Event* event =
        contents.typeId == EventQuest ? questParam->FindEvent(contents.eventId) : nullptr;
    // The exchange clears the flag as it reads it, so the two pages enter the history only once.
    // For other kinds of list the flag is not even read.
    if (contents.typeId == EventQuest && std::exchange(GetCookie().isEventScenarioCheck, false)) {
        Pages().AddHistory(SubPage::QuestHome);
        Pages().AddHistory(SubPage::QuestEvent);
    }
    // Leaves before any rows are set. scrollList was emptied above, so RememberDifficulty then
    // saves nothing on exit.
    if (MainQuestData::IsReadEventScenario(event)) {
        co_await CoReadScenario(event->master);
        co_return;
    }

    co_await CoSet();
    Run(questParam->CoAnnounceDiamonds());
    BasePageStagind::Init(param);
    // SetEvent has shown no rows for an event that is not running, so the player is told and then
    // sent back.
    if (contents.typeId == EventQuest && !event) {
        co_await Tell("イベントは開催されていません", {.useTopClose = false});
        BackPage();
    } else {
        GuideTutorial();
    }
}

Task MainQuestList::CoUnionList()
{
    unionSchedules = (co_await AskServer(SendUnionRoomSchedulesTime{}))->scheduleList;
}

Task MainQuestList::CoReload()
{
    co_await QuestPage::CoReload();
    co_await CoSet();
}

Task MainQuestList::CoSet()
{
    rows = {};
    Hide(eventButton);
    difficulty->Set(false, false);
    // Chosen before the switch, because ShowRows fills whichever list this points to.
    // RememberPlace and OnClickChangeButton use it later too.
    infinite = contents.typeId == MainQuest ? pager->list
        : contents.typeId == EventQuest     ? eventInfinite
                                            : otherInfinite;
    switch (contents.typeId) {
    case MainQuest: co_await CoSetChapter(); break;
    case EventQuest: SetEvent(); break;
    case CharaQuest:
        mainManager->header->SetTitle("キャラクタークエスト");
        scrollList = QuestRows::OfCharacter(*questParam, contents.charaId).normal;
        ShowRows(GetCookie().scrollPos);
        break;
    case ItemQuest:
        // Needed before the rows, which are made from these schedules. They stay in the member for
        // CoEnterCoop, should a union's row be tapped.
        co_await CoUnionList();
        mainManager->header->SetTitle("獲得クエスト一覧");
        scrollList = QuestRows::OfMaterial(*questParam, contents.itemId, unionSchedules).normal;
        ShowRows(GetCookie().scrollPos);
        break;
    }
    SetActive(notQuestObject, scrollList.empty());
}

Task MainQuestList::CoSetChapter()
{
    mainManager->header->SetTitle("メインストーリー");
    rows = QuestRows::OfChapter(*questParam, contents.chapter);
    TakeRows(Share::Get().save.isHardButton);
    // A set, so that quests sharing a stage ask for its picture once. Loading is awaited before
    // TurnTo picks a page, as ChangeScrollPage asks the stage for a row's picture.
    std::set<int> stageIds;
    for (const Node& node : rows.normal)
        stageIds.insert(node.questMaster->stage_id);
    co_await stage->CoLoad(std::move(stageIds));
    TurnTo(GetCookie().mainScrollQuestId);
}

void MainQuestList::SetEvent()
{
    const MainQuestData::Event* event = questParam->FindEvent(contents.eventId);
    SetActive(eventQuestRoot, event != nullptr);
    if (!event)
        return;
    const EventDataType type = event->master->event_type;
    mainManager->header->SetTitle(event->master->event_name);
    SetActive(eventButton, type == EventDataType::POINT || type == EventDataType::RAID);
    banner->Set(*event, !IsExpOrGold(type) && !event->master->is_fixed);
    rows = QuestRows::OfEvent(*questParam, *event->master);
    // A saved choice of hard counts only if this event has hard rows. Otherwise currentIsHard
    // becomes false here, unlike in a chapter, where the choice is passed on as it is.
    TakeRows(Share::Get().save.GetReserveInt(EVENT_IS_HARD) == 1 && !rows.hard.empty());
    ShowRows(GetCookie().scrollPos);
}

// A chapter without a hard mode shows its normal quests, and leaves the player's choice as it is.
void MainQuestList::TakeRows(bool isHard)
{
    currentIsHard = isHard;
    difficulty->Set(!rows.hard.empty(), isHard);
    scrollList = difficulty->IsHard() ? rows.hard : rows.normal;
}

void MainQuestList::ShowRows(float scrollPos)
{
    // A negative position is taken as the top.
    infinite->SetItemCount(static_cast<int>(scrollList.size()), std::max(scrollPos, 0.0f));
}

// Or to the first page, if that quest has none.
void MainQuestList::TurnTo(int questId)
{
    // A quest's place in scrollList is its page number: with quests 11, 12 and 13, asking for 13
    // opens page 2. The id 0, which RememberPlace stores to forget, matches no quest and so gives
    // page 0.
    const auto found = std::ranges::find(scrollList, questId, &Node::QuestId);
    pager->SetPages(static_cast<int>(scrollList.size()), found == scrollList.end() ? 0 : found - scrollList.begin());
}

void MainQuestList::ChangeScrollPage(int index)
{
    stage->SetStageTextureFade(scrollList.at(index).questMaster->stage_id);
}

// The evolution part is asked about first. Otherwise the focus leads to the first row: as an
// ordinary tap once the story step has been reached, and through CoTutorialStory before that.
void MainQuestList::GuideTutorial()
{
    if (Utils::IsTutorialEvolPart()) {
        Run(CoTutorialEvolution());
    } else if (Share::Get().param.tutorialId >= MainQuestData::TUTORIAL_STORY_READ) {
        GuideTo("Quest4", [this] { OnClickNodeButton(0); });
    } else {
        GuideTo("Quest4", [this] { Run(CoTutorialStory()); });
    }
}

Task MainQuestList::CoTutorialEvolution()
{
    co_await mainManager->tutorialSerif->Say(TutorialSerif::Part::EvolTree_1);
    mainManager->tutorialFocus->Enable("UnitHome", Guard(this, [this] { Go(SubPage::UnitHome, FadeType::Page); }));
}

Task MainQuestList::CoTutorialStory()
{
    PlaySound("OK2");
    // The step is reported and awaited before the scene changes. The line after it needs at least
    // one row in scrollList.
    co_await Api().CoSendTutorialID(MainQuestData::TUTORIAL_STORY_READ, true);
    Pages().ChangeSceneAdv(scrollList.at(0).questMaster->scenario_id, "Main", SubPage::QuestList, true);
}

void MainQuestList::Exit(PageParam param)
{
    RememberDifficulty();
    QuestPage::Exit(std::move(param));
}

// Chapters and events save to separate places. Events of the types EXP, GOLD, WEEK and MATERIAL
// save nothing, nor do characters' and materials' lists. An empty list keeps what was stored.
void MainQuestList::RememberDifficulty() const
{
    if (scrollList.empty())
        return;
    if (contents.typeId == MainQuest)
        DifficultySwitch::Remember(currentIsHard);
    const EventDataType type = TypeOfEvent(contents.eventId);
    if (contents.typeId != EventQuest || IsExpOrGold(type) || type == EventDataType::WEEK
        || type == EventDataType::MATERIAL)
        return;
    Share& share = Share::Get();
    // The file is written only when the choice differs from the stored one, so most exits cost no
    // save.
    if (currentIsHard != (share.save.GetReserveInt(EVENT_IS_HARD) == 1)) {
        share.save.SetReserveInt(EVENT_IS_HARD, currentIsHard);
        share.FileSave();
    }
}

// A chapter stays at the quest on show; at a story, at the nearest battle on an earlier page.
void MainQuestList::SetDifficult(bool isHard)
{
    // Found before TakeRows replaces scrollList. With battle 101 on page 0 and a story on page 1,
    // standing on page 1 gives 101. A story with no battle before it leaves 0, and so the first
    // page. Only chapters use the result.
    int anchor = 0;
    for (int page = 0; page <= pager->NowPage() && page < std::ssize(scrollList); ++page) {
        if (scrollList[page].battleMaster)
            anchor = scrollList[page].QuestId();
    }
    TakeRows(isHard);
    if (contents.typeId == MainQuest)
        TurnTo(anchor);
    else
        ShowRows(GetCookie().scrollPos);
}

void MainQuestList::OnClickChangeButton()
{
    PlaySound("OK2");
    showsMissions = !showsMissions;
    // Redraws the rows in place, as each reads showsMissions when it updates.
    infinite->UpdateItem();
}

void MainQuestList::OnClickEventButton()
{
    MainEvent::Store(contents.eventId);
    Go(SubPage::EventHome, FadeType::Page);
}

void MainQuestList::OnClickBack()
{
    PlaySound("WindowClose");
    BackPage();
}

void MainQuestList::BackPage()
{
    // Empty stands for the page in the history. PageAbove is called only when there is none, so
    // its setting of the category happens only then.
    GoBack(Pages().IsSetPageBefore() ? SubPage::Empty : PageAbove());
}

// Also tells the page of categories which to show.
SubPage MainQuestList::PageAbove()
{
    // Looked up in the tables rather than among the running events, so the way back is also known
    // for an event that has ended.
    const EventDataType type = TypeOfEvent(contents.eventId);
    switch (contents.typeId) {
    case MainQuest: return SubPage::QuestChapter;
    case CharaQuest: return SubPage::QuestChara;
    case ItemQuest: return SubPage::QuestHome;
    case EventQuest:
        if (IsExpOrGold(type))
            return SubPage::QuestHome;
        MainQuestEvent::SetParam(*mainManager,
            type == EventDataType::WEEK ? MainQuestEvent::TypeID::WEEK_EVENT : MainQuestEvent::TypeID::EVENT);
        return SubPage::QuestEvent;
    }
    return SubPage::MypageHome;
}

} // namespace game
