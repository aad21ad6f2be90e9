// The page EventRanking: the players of the event by their points, a slice of twenty at a time. Pulling past an end of
// the list fetches the next slice; coming back from a profile finds the list as it was left.
#pragma once

#include "game/events/EventPage.h"
#include "game/model/social/RankingParams.h"
#include "game/ui/lists/InfiniteScrollItemBase.h"
#include "game/ui/lists/SplitLoadScrollBase.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class MainBattlePowerRankingNode;
class MainRankingWindow;

class MainEventRanking : public EventPage {
public:
    using ScrollSetType = SplitLoadScrollBase::ScrollSetType;

    void Init(PageParam param) override;
    void Exit(PageParam param) override;

    // Fetches and shows the slice that holds the place `target`, or for 0 the player's own.
    Task EventRankingNet(ScrollSetType typeSet, int64_t target);
    static const char* GetConstPointTitle();

    EventRankingNetParam net; // the slice on the screen

private:
    struct Cookie {
        static constexpr auto KEY = SubPage::EventRanking;
        float scrolllY = 0;
        int64_t dispUserTop = 0; // the slice's first place
        int winIndex = 0; // the picker's button
    };

    Task CoInit(PageParam param);
    TaskOf<EventRankingNetParam> CoFetch(int64_t targetTop);
    void SetScrollNet(EventRankingNetParam slice, int64_t target, ScrollSetType typeSet);
    void SetTargetNumInfo();
    int64_t TopOfSlice(int64_t place) const;
    void onLoadScroll(ScrollSetType type);
    void onClickMyRanking();
    void OnClickRankingWindow();

    Ref<SplitLoadScrollBase> scrollRanking;
    Ref<InfiniteContent> content;
    Ref<MainRankingWindow> windowRanking;
    Ref<Text> textTargetNumTitle, textTargetNum;
    Cookie view;

    DESCRIBE(MainEventRanking, (EventPage), scrollRanking, content, windowRanking, textTargetNumTitle, textTargetNum,
        onClickMyRanking, OnClickRankingWindow)
};

class MainEventRankingNode : public InfiniteScrollItemBase {
public:
    void UpdateItem(int count) override;

private:
    MainEventRanking& Page() const { return *Host().FindAbove<MainEventRanking>(); }
    void onClickUserNode();

    Ref<MainBattlePowerRankingNode> line;
    Ref<Text> textTargetValue, textValueName;

    DESCRIBE(MainEventRankingNode, (InfiniteScrollItemBase), line, textTargetValue, textValueName, onClickUserNode)
};

} // namespace game
