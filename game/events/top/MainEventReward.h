// The page EventReward: what the event gives away, a tab for each list. It asks the server nothing.
#pragma once

#include "game/data/kinds/EventRewardType.h"
#include "game/data/records/events/RankingReward.h"
#include "game/events/EventPage.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class ButtonEXToggleGroupSingle;
class InfiniteContentExB;
class PrizeIcon;

class MainEventReward : public EventPage {
public:
    // One step of a list.
    struct RewardParam {
        std::string title;
        std::vector<RankingReward> listReward;
        bool isGets = false; // the player has reached it
    };

    // Those that are still to be reached come first.
    static std::vector<RewardParam> StepsOf(int eventId, EventRewardType type, int64_t totalPoint);

    void Init(PageParam param) override;

    std::vector<RewardParam> steps; // of the list on the screen

private:
    Task CoInit(PageParam param);
    void OnClickChangeScroll();
    void ShowList();

    Ref<ButtonEXToggleGroupSingle> togglesinglePoint, togglesingleRaid;
    Ref<InfiniteContentExB> contentExReward;
    Ref<Text> textTargetNumTitle, textTargetNum;

    bool isRaid = false;
    EventRewardType typeReward{};
    std::map<EventRewardType, float> dicScrollParam;

    DESCRIBE(MainEventReward, (EventPage), togglesinglePoint, togglesingleRaid, contentExReward, textTargetNumTitle,
        textTargetNum, OnClickChangeScroll)
};

class MainEventRewardNode : public Component {
public:
    void UpdateNode(const RankingReward& reward, bool isGet, bool isLast);

private:
    Ref<PrizeIcon> rootIcon;
    Ref<Text> textRewardInfo;
    Ref<Object> objGetStamp, objBorder;

    DESCRIBE(MainEventRewardNode, (Component), rootIcon, textRewardInfo, objGetStamp, objBorder)
};

// Rewards beyond its cells are left out.
class MainEventRewardNodeParent : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    std::vector<Ref<MainEventRewardNode>> listNode;
    Ref<Text> textTitle;
    Ref<Object> objDark;
    float baseSize = 58, rewardSize = 103;

    DESCRIBE(MainEventRewardNodeParent, (InfiniteScrollItemBase), listNode, textTitle, objDark, baseSize, rewardSize)
};

} // namespace game
