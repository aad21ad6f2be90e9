/*
 * Walks from the home page to a battle by tapping what the page shows, and waits for the next page
 * after the steps that lead to one. OpenListOf picks the way by the quest's type, ChooseOnList
 * goes on through the support summons to QuestConfirm, and StartBattle ends in the scene "Battle".
 * State that decides which pop-ups or stories will come is read before the tap that brings them,
 * because the tap may change it.
 */
#include "tests/support/QuestRoad.h"

#include "engine/scene/Scenes.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/net/messages/quest/QuestMapMessages.h"
#include "game/quest/DifficultySwitch.h"
#include "game/quest/QuestPager.h"
#include "game/quest/data/MainQuestData.h"
#include "game/ui/lists/InfiniteContent.h"
#include "tests/support/MainScene.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

const QuestListData& Quest(int questId)
{
    return Tables().GetQuestListDataTable().At(questId);
}

// Null if the page shows none, by which ReachRow tells a page with a pager from one with a list.
template <class T>
T* ShownOnPage()
{
    return MainScene::Page().Host().FindBelow<T>(Hidden::Skipped);
}

} // namespace

void ReachRow(Stage& stage, std::string_view words)
{
    // A row can be on show and still be out of a finger's reach, so finding the text isn't enough.
    const auto isInReach = [&] {
        return std::ranges::any_of(MainScene::Page().Host().AllBelow<Text>(Hidden::Skipped),
            [&](const Text* text) { return text->text == words && stage.CanTap(text->Host()); });
    };
    for (int moves = 0; !isInReach(); ++moves) {
        // Ends the search after 30 moves if the row never comes. The assertion leaves just this
        // function: the caller goes on, and its next tap may fail as well.
        ASSERT_LT(moves, 30) << "No row reads " << words << ". On show: " << stage.TextsOnShow();
        if (const auto* pager = ShownOnPage<QuestPager>())
            stage.Tap(pager->At("Next"));
        else
            stage.Drag(*ShownOnPage<InfiniteContent>()->Host().Parent(), {0, 200});
        stage.Settle();
    }
}

void BorrowAnySummon(Stage& stage)
{
    ASSERT_TRUE(stage.TapNamed("All"));
    stage.Settle();
    stage.Tap(ShownOnPage<InfiniteContent>()->Host().FindBelow<InfiniteScrollItemBase>(Hidden::Skipped)->Host());
}

void QuestRoad::OpenListOf(int questId, bool isHard)
{
    const QuestListData& quest = Quest(questId);
    // The ways to the lists begin at the home page, so a walk that stands elsewhere goes back
    // there first.
    if (MainScene::Pages().GetCurrentPageId() != SubPage::MypageHome) {
        TapText("マイページ");
        AwaitPage(SubPage::MypageHome);
    }
    Enter("Quest", SubPage::QuestHome);
    if (quest.quest_type == QuestType::MainNormal) {
        OpenChapter(quest.chapter);
    } else if (quest.quest_type == QuestType::Event) {
        OpenEvent(quest.event_id);
    } else {
        Enter("CharaQuestButton", SubPage::QuestChara);
        // The page lists characters by unit name, while the quest knows just the character's id,
        // so the first matching unit lends its name. Nothing scrolls here: the name must already
        // be on show.
        const auto standsFor = [&](const UnitListData& unit) {
            return unit.is_chara_quest && unit.chara_id == quest.chara_id;
        };
        Tap(FindText(Tables().GetUnitListDataTable().FindFirst(standsFor)->unit_name)->Host());
    }
    AwaitPage(SubPage::QuestList);
    // These buttons bear the name of the difficulty on show, not of the one they lead to:
    // "NormalButton" is tapped to get to the hard quests.
    if (ShownOnPage<DifficultySwitch>()->IsHard() != isHard)
        Enter(isHard ? "NormalButton" : "HardButton", SubPage::QuestList);
}

void QuestRoad::OpenChapter(int chapter)
{
    // A state other than 0 means that a prompt to touch the screen comes before the chapters. This
    // and the flag below are read before the tap on the quest button.
    const bool hasOpening = MainQuestData::GetData()->chapterState != 0;
    const bool asksForOpinion = MainQuestData::GetData()->server->reviewFlag;
    TapNamed("MainQuestButton");
    if (hasOpening)
        TapNamed("TouchPrompt");
    if (asksForOpinion)
        Answer("ご意見をお聞かせください", "あとで");
    AwaitPage(SubPage::QuestChapter);
    // The chapter is looked for among the normal ones. OpenListOf changes to hard later, on the
    // list itself.
    if (ShownOnPage<DifficultySwitch>()->IsHard())
        Enter("HardButton", SubPage::QuestChapter);
    // Chapter 3 reads "第3章". ReachRow compares whole texts, so chapter 1 isn't taken for chapter
    // 11.
    const std::string name = fmt::format("第{}章", chapter);
    ReachRow(*this, name);
    TapText(name);
}

void QuestRoad::OpenEvent(int eventId)
{
    const EventListData& event = Tables().GetEventListDataTable().At(eventId);
    // Asked before the first tap, as the answer decides at the very end whether a story has to be
    // passed.
    const bool hasStory = MainQuestData::IsReadEventScenario(MainQuestData::GetData()->FindEvent(eventId));
    // These two have buttons of their own on the quest page, so no row has to be found for them.
    if (event.event_type == EventDataType::EXP || event.event_type == EventDataType::GOLD) {
        TapNamed(event.event_type == EventDataType::EXP ? "ExpQuestButton" : "GoldQuestButton");
    } else {
        const bool isMaterial = event.event_type == EventDataType::MATERIAL;
        Enter(event.event_type == EventDataType::WEEK ? "WeekQuestButton"
                : isMaterial                          ? "MaterialQuestButton"
                                                      : "EventQuestButton",
            SubPage::QuestEvent);
        ReachRow(*this, event.event_name);
        // An event that the player's data lacks is still closed. The first tap on its row then
        // brings a question and a confirmation, and the tap after this block enters it.
        if (!MainQuestData::GetData()->FindEvent(eventId)) {
            TapText(event.event_name);
            Answer("30分間開放します", "OK");
            Answer("を開放しました", "OK");
        }
        TapText(event.event_name);
    }
    if (hasStory)
        PassStory();
}

void QuestRoad::ChooseQuest(int questId, bool isHard)
{
    OpenListOf(questId, isHard);
    ChooseOnList(questId);
}

void QuestRoad::ChooseOnList(int questId)
{
    ReachRow(*this, Quest(questId).title);
    TapText(Quest(questId).title);
    AwaitPage(SubPage::SupportSummonSelect);
    BorrowAnySummon(*this);
    AwaitPage(SubPage::QuestConfirm);
}

void QuestRoad::StartBattle()
{
    TapNamed("BattleButton");
    // Either the opening story or the battle may come first. Waiting for the battle alone would
    // run out of time in front of a story.
    StepUntil([] { return IsInStory() || Scenes::ActiveName() == "Battle"; });
    if (IsInStory())
        PassStory();
    AwaitScene("Battle");
}

void QuestRoad::GoIntoBattle(int questId, bool isHard)
{
    ChooseQuest(questId, isHard);
    StartBattle();
}

void QuestRoad::PassStory()
{
    skips ? SkipStory(*this) : ReadStory(*this);
}

void QuestRoad::Enter(std::string_view button, SubPage page)
{
    TapNamed(button);
    AwaitPage(page);
}

} // namespace game
