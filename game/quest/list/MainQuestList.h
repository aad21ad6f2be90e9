// The page QuestList: the quests of a chapter, a character or an event, or those that yield a material.
// Its cookie says which; none of the `SetParam`s opens the page.
#pragma once

#include "game/model/union/UnionSchedule.h"
#include "game/quest/QuestPage.h"
#include "game/quest/list/QuestRows.h"

namespace game {

class DifficultySwitch;
class EventBannerView;
class InfiniteContent;
class QuestPager;
class StagePicture;

class MainQuestList : public QuestPage {
public:
    using Node = QuestRow;

    // Which quests it lists. Of the last four only the one that fits `typeId` is set.
    struct Contents {
        MainQuestData::QuestTypeID typeId = MainQuestData::QuestTypeID::MainQuest;
        int questId = 0;
        int chapter = 0, charaId = 0, eventId = 0, itemId = 0;

        bool operator==(const Contents&) const = default;
    };

    struct Cookie {
        static constexpr auto KEY = SubPage::QuestList;

        Contents contents{.chapter = 1};
        bool isEventScenarioCheck = false; // the event's unread opening plays first
        int mainScrollQuestId = 0; // where a chapter's list stood
        float scrollPos = 0; // where any other stood
    };

    static Cookie& GetCookie();
    static void SetParam(const Contents& contents); // leaves the rest of the cookie alone
    static void SetParam(const Contents& contents, bool isEventScenarioCheck, bool clearScroll);
    static void SetParamMainQuest(MainManager& mainManager, int questId, int chapter, bool clearScroll);
    static void SetParamCharaQuest(MainManager& mainManager, int questId, int charaId, bool clearScroll);
    static void SetParamEventQuest(
        MainManager& mainManager, int questId, int eventId, bool isEventScenarioCheck, bool clearScroll);
    static void SetParamItemQuest(MainManager& mainManager, int questId, int itemId, bool clearScroll);

    void Exit(PageParam param) override;
    MainQuestData::QuestTypeID GetQuestType() const { return contents.typeId; }

    // What a tap on a row does (MainQuestListChoice.cpp).
    void OnClickNodeButton(int index);
    Task OnClickDetailButton(int index);

    std::vector<Node> scrollList; // the rows on the screen
    bool showsMissions = false; // in place of the quests' names

private:
    Task CoInit(PageParam param) override;
    Task CoUnionList();
    Task CoReload() override;
    Task CoSet();
    Task CoSetChapter();
    void SetEvent();
    void TakeRows(bool isHard);
    void ShowRows(float scrollPos);
    void TurnTo(int questId);
    void GuideTutorial();
    Task CoTutorialStory();
    Task CoTutorialEvolution();
    void RememberDifficulty() const;

    void ChangeScrollPage(int index);
    void SetDifficult(bool isHard);
    void OnClickChangeButton();
    void OnClickEventButton();
    void OnClickBack() override;
    void BackPage();
    SubPage PageAbove();

    void OnClickLocked(const Node& node);
    void TellUnlockLevel(const QuestListData& quest);
    void ChooseBattle(const Node& node);
    Task CoScenario(Node node);
    void RememberPlace(int questId) const;

    Ref<Object> mainQuestRoot, eventQuestRoot, otherQuestRoot, eventButton, notQuestObject;
    Ref<QuestPager> pager;
    Ref<StagePicture> stage;
    Ref<EventBannerView> banner;
    Ref<InfiniteContent> eventInfinite, otherInfinite;
    Ref<DifficultySwitch> difficulty;

    Contents contents; // of this visit
    Ref<InfiniteContent> infinite; // the one of the three in use
    QuestRows rows;
    bool currentIsHard = false;
    std::vector<UnionBattle::UnionReceiveScheduleInfo> unionSchedules;

    DESCRIBE(MainQuestList, (QuestPage), mainQuestRoot, eventQuestRoot, otherQuestRoot, eventButton, notQuestObject,
        pager, stage, banner, eventInfinite, otherInfinite, difficulty, ChangeScrollPage, SetDifficult,
        OnClickChangeButton, OnClickEventButton)
};

} // namespace game
