// The page QuestChapter: the chapters that the player has reached, newest first, over the world map. It plays the
// opening of a chapter that the server has just opened.
#pragma once

#include "game/quest/QuestPage.h"

namespace game {

class DifficultySwitch;
class MainQuestMap;
class QuestPager;

class MainQuestChapter : public QuestPage {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::QuestChapter;

        int chapter = 0; // that was put forward last
    };

    struct Node {
        MainQuestData::Capter normal;
        std::optional<MainQuestData::Capter> hard; // once that is open
    };

    void Exit(PageParam param) override;
    void Dispose() override;
    bool IsHard() const;
    void OnClickNodeButton(int nodeIndex);
    // For developers: fills the pager up with new chapters.
    void DebugAddChapter();

    std::vector<Node> nodeList;

private:
    Task CoInit(PageParam param) override;
    void ShowChapters();
    Task CoUpdateOpenChapter(int state);
    Task CoAskForOpinion();
    void ChangeScrollPage(int index);
    void SetDifficult(bool isHard);
    void OnClickBack() override;

    Ref<MainQuestMap> map;
    Ref<QuestPager> pager;
    Ref<DifficultySwitch> difficulty;

    DESCRIBE(MainQuestChapter, (QuestPage), map, pager, difficulty, ChangeScrollPage, SetDifficult, DebugAddChapter)
};

} // namespace game
