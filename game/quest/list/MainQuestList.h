// The page QuestList: the quests of a chapter, a character or an event, or those that yield a material.
// Its cookie says which.
#pragma once

#include "game/model/union/UnionSchedule.h"
#include "game/quest/QuestPage.h"
#include "game/quest/list/QuestRows.h"
#include "game/ui/page_inputs/QuestListInput.h"

namespace game {

class DifficultySwitch;
class EventBannerView;
class InfiniteContent;
class QuestPager;
class StagePicture;

class MainQuestList : public QuestPage, public QuestListInput {
public:
    using Node = QuestRow;

    void Exit(PageParam param) override;
    QuestTypeID GetQuestType() const { return contents.typeId; }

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
