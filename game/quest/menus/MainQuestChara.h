// The page QuestChara: every character who has quests of their own, sorted and filtered as the player likes.
// Those of whom none is open yet are dim and take no taps.
#pragma once

#include "game/quest/QuestPage.h"

namespace game {

class InfiniteContent;
class PageSort;
struct UnitListData;

class MainQuestChara : public QuestPage {
public:
    struct Node {
        enum class MissionState {
            None,
            OpenOnesDone, // but more are to open
            AllDone,
        };

        int NotAchievedPriority() const; // the more is left to do, the higher

        const UnitListData* listData = nullptr; // the unit that stands for the character
        bool open = false;
        int newCount = 0; // open and not cleared
        int notClearQuest = 0; // not open yet
        MissionState missionState = MissionState::None;
        int64_t unixTime = 0; // when the player last got a unit of the character
    };

    // The open ones first, each part by character.
    static std::vector<Node> NodesOf(const MainQuestData& progress);

    void OnClickNodeButton(int nodeIndex);

    std::vector<Node> sortNodeList;

private:
    Task CoInit(PageParam param) override;
    void UpdateQuestCharaSort(float scrollPosition);
    void OnClickBack() override;

    Ref<InfiniteContent> infinite;
    Ref<PageSort> sort;
    std::vector<Node> nodeList;
    float posScroll = 0; // at the last pick

    DESCRIBE(MainQuestChara, (QuestPage), infinite, sort, UpdateQuestCharaSort)
};

} // namespace game
