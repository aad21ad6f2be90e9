// What each band of places of the battle power ranking earns, and the way to the last ranking.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/records/events/RankingReward.h"
#include "game/social/common/PopUpPage.h"

namespace engine {
class ScrollView;
class Text;
} // namespace engine

namespace game {

class MainBattlePowerRankingNode;
class MainManager;
class RewardIcon;
struct BattlePowerRankingRewardData;

// One reward cell in a band's row. AddBand finds these cells below the copied template by their
// type and fills them in order.
class MainBattlePowerRankingRewardNode : public Component {
public:
    void UpdateNode(const RankingReward& reward, MainManager& manager);

private:
    Task OnClickIcon();

    RankingReward param;
    // Set by UpdateNode, which must therefore run before the icon can be clicked.
    Ref<MainManager> mainManager;

    Ref<RewardIcon> icon;
    Ref<Text> textRewardInfo;

    DESCRIBE(MainBattlePowerRankingRewardNode, (Component), icon, textRewardInfo, OnClickIcon)
};

class MainBattlePowerRankingReward : public PopUpPage {
    Task CoLoad(PageParam param) override;
    void AddBand(const BattlePowerRankingRewardData& band);
    void OnClickOldRanking();

    // The same row component as on the ranking page, filled with the player's own entry.
    Ref<MainBattlePowerRankingNode> nodeSelf;
    Ref<Text> textPeriod;
    Ref<ScrollView> scroll;
    // Needs a Text at "TextTitle" and the reward cells somewhere below it, since AddBand looks
    // them up in the copy.
    Ref<Object> bandTemplate;

    DESCRIBE(MainBattlePowerRankingReward, (PopUpPage), nodeSelf, textPeriod, scroll, bandTemplate, OnClickOldRanking)
};

} // namespace game
