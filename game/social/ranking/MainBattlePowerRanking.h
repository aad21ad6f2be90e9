// The ranking of battle power, the running one or the last, a block of places at a time. A visit keeps to the period
// of its first reply. Leaving for another page stacks the view in the cookie, and coming back takes it from there.
#pragma once

#include "game/data/kinds/SubPage.h"
#include "game/model/social/RankingParams.h"
#include "game/social/common/PopUpPage.h"
#include "game/ui/lists/SplitLoadScrollBase.h"
#include "game/ui/page_inputs/BattlePowerRankingPageParam.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class MainBattlePowerRankingNode;
class MainRankingWindow;
class RecordList;

class MainBattlePowerRanking : public PopUpPage {
public:
    struct ScrollParam {
        RankingType type{};
        int64_t dispUserTop = 0; // the first place of the block
        float scrolllY = 0;
        int winIndex = 0; // the jump window's button
    };

    struct Cookie {
        static constexpr auto KEY = SubPage::BattlePowerRanking;

        std::vector<ScrollParam> listHistory;
    };

    void Exit(PageParam param) override;

private:
    using ScrollSetType = SplitLoadScrollBase::ScrollSetType;

    Task CoLoad(PageParam param) override;
    void OnCreate() override;
    // `target` is a place, or 0 for the player's own.
    Task BattlePowerRankingNet(ScrollSetType typeSet, int64_t target, bool init = false);
    int64_t BlockOf(int64_t ranking) const;
    bool ShowPhase(); // tells whether there is a list to show
    void ShowBlock(const SharedList<BattlePowerRankingParam>& block, ScrollSetType typeSet, int64_t target);
    Task CoLeaveForHome();

    void onLoadScroll(ScrollSetType typeSet);
    void onClickMyRanking();
    void OnClickRankingWindow();
    void OnClickRewardButton();
    void OnClickBack() override;

    ScrollParam paramScroll;
    BattlePowerRankingNetParam::Info info;
    BattlePowerRankingParam self;
    std::vector<BattlePowerRankingParam> listRank;
    bool isBack = false;

    Ref<RecordList> list;
    Ref<SplitLoadScrollBase> blocks;
    Ref<MainBattlePowerRankingNode> nodeSelf;
    Ref<MainRankingWindow> windowRanking;
    Ref<Text> textPeriod;
    Ref<Object> objConfirmable, objInAggregate, objRewardButton, objSearchButton;

    DESCRIBE(MainBattlePowerRanking, (PopUpPage), list, blocks, nodeSelf, windowRanking, textPeriod, objConfirmable,
        objInAggregate, objRewardButton, objSearchButton, onLoadScroll, onClickMyRanking, OnClickRankingWindow,
        OnClickRewardButton)
};

} // namespace game
