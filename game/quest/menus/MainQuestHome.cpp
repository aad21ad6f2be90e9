/*
 * Runs the quest menu's front page: it shows what is open or new and sends the player on. CoInit
 * loads the tiles, waits for CoEnter and only then lets SetUI derive buttons, badges and the key's
 * remaining time from questParam. The handlers store the parameters of the target page before they
 * switch to it, and rely on SetUI having disabled the buttons of event types that have no event.
 */
#include "game/quest/menus/MainQuestHome.h"

#include "engine/ui/Text.h"
#include "engine/ui/TextureImage.h"
#include "game/assets/Pictures.h"
#include "game/core/utils/Durations.h"
#include "game/quest/DifficultySwitch.h"
#include "game/quest/list/MainQuestList.h"
#include "game/sound/SoundManager.h"
#include "game/ui/framework/Main.h"
#include "game/ui/global/SimpleStretchWindow.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MainQuestHome)

namespace {

// The labyrinth opens once the last normal chapter listed has this number or a higher one; the
// dialog in OnClickLabyrinth words it as clearing chapter 6.
constexpr int LABYRINTH_CHAPTER = 7;

bool HasNews(const std::vector<MainQuestData::Capter>& chapters)
{
    using enum MainQuestData::Badge;
    return std::ranges::any_of(chapters, [](const auto& each) { return each.badge == Open || each.badge == New; });
}

} // namespace

// Both divisions round down: 7199 seconds give 1 hour and 3599 give 59 minutes. A time that has
// run out shows as 0 minutes, not as a negative number.
std::string MainQuestHome::GetParseString(int64_t seconds)
{
    if (seconds >= Utils::HOUR_SEC)
        return fmt::format("あと{}時間", seconds / Utils::HOUR_SEC);
    return fmt::format("あと{}分", std::max<int64_t>(seconds / Utils::MINUTE_SEC, 0));
}

Task MainQuestHome::CoInit(PageParam param)
{
    for (const Tile& tile : tiles)
        ShowPicture(*tile.image, PictureAddress::In("image/quest/top/atlas", tile.spriteName));
    co_await CoEnter(param, MENU_BG, true);
    SetUI();
    // Comes after SetUI, so the guide meets buttons already in their final state.
    GuideTo("Quest2", [this] { OnClickMainQuest(); });
    BasePageStagind::Init(param);
}

void MainQuestHome::SetUI()
{
    using enum EventDataType;
    SetActive(mainQuestNewRoot, HasNews(questParam->capterNormalList) || HasNews(questParam->capterHardList));

    const bool hasEvent = FirstEvent(QUEST) || FirstEvent(POINT) || FirstEvent(RAID);
    SetActive(eventOpenObject, hasEvent);
    SetOpen(*eventQuestButton, hasEvent);
    SetOpen(*expQuestButton, FirstEvent(EXP));
    SetOpen(*goldQuestButton, FirstEvent(GOLD));

    // Counts the character quests whose clearFlag is false; at 0 the badge is hidden, though its
    // text is still written.
    const auto waiting = std::ranges::count(questParam->charaQuestList, false, &MainQuestData::Quest::clearFlag);
    SetActive(charaQuestBadgeObject, waiting > 0);
    charaQuestBadgeText->text = std::to_string(waiting);

    SetWeekLimit();
    SetActive(labyrinthClose, !IsOpenLaby());
}

// Of the events opened by key, the one that closes first is shown; on a tie the earlier in the
// list stays. Without any, the text is left as it was, since its object is hidden.
void MainQuestHome::SetWeekLimit()
{
    const MainQuestData::Event* soonest = nullptr;
    for (const MainQuestData::Event& event : questParam->eventList) {
        if (event.IsOpenedByKey() && (!soonest || event.limitTime < soonest->limitTime))
            soonest = &event;
    }
    SetActive(weekLimitObject, soonest != nullptr);
    if (!soonest)
        return;
    const std::string text = GetParseString(soonest->limitTime);
    weekLimitText->text = soonest->IsKeyRunningOut() ? fmt::format("<color=#FF1D1DFF>{}</color>", text) : text;
}

void MainQuestHome::SetOpen(ButtonEx& button, bool isOpen) const
{
    button.SetInteractable(isOpen);
    button.At("Closed").SetActive(!isOpen);
}

// The pointer leads into questParam->eventList, so it is good only until that list changes.
const MainQuestData::Event* MainQuestHome::FirstEvent(EventDataType type) const
{
    const auto found =
        std::ranges::find(questParam->eventList, type, [](const auto& each) { return each.master->event_type; });
    return found == questParam->eventList.end() ? nullptr : &*found;
}

// The empty test must come first, as back() needs an element. Only the last chapter is looked at,
// which relies on the list being in ascending order.
bool MainQuestHome::IsOpenLaby() const
{
    return !questParam->capterNormalList.empty() && questParam->capterNormalList.back().no >= LABYRINTH_CHAPTER;
}

void MainQuestHome::OnClickNewQuest()
{
    // Only a chapterState of 0 takes the shortcut to the newest chapter's quests; otherwise the
    // tap opens the chapter page.
    if (questParam->chapterState != 0)
        return OnClickMainQuest();
    if (questParam->capterNormalList.empty())
        return;
    PlaySound("OK2");
    MainQuestList::SetParamMainQuest(*mainManager, 0, questParam->capterNormalList.back().no, true);
    DifficultySwitch::Remember(false);
    // The shortcut passes over the chapter page, so both pages are put into the history by hand:
    // back leads to the chapters first, then here. SetPage therefore adds no entry of its own.
    Pages().AddHistory(SubPage::QuestHome);
    Pages().AddHistory(SubPage::QuestChapter);
    Pages().SetPage(SubPage::QuestList, {}, FadeType::Page, Main::HistoryType::None);
}

void MainQuestHome::OnClickCategory(MainQuestEvent::TypeID typeId)
{
    MainQuestEvent::SetParam(*mainManager, typeId);
    Go(SubPage::QuestEvent);
}

void MainQuestHome::OnClickEvent(EventDataType type)
{
    // The type must have an event in the list, because the result of FirstEvent is used directly.
    MainQuestList::SetParamEventQuest(*mainManager, 0, FirstEvent(type)->master->event_id, false, true);
    Go(SubPage::QuestList);
}

void MainQuestHome::OnClickLabyrinth()
{
    // The button stays live while the labyrinth is closed, so that a tap can tell the condition.
    if (IsOpenLaby())
        Go(SubPage::LabyrinthHome, FadeType::Page);
    else
        CommonDialog().PresetOpenOk("開放条件", "ストーリー6章をクリア");
}

} // namespace game
