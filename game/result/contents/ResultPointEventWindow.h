// What a battle has brought in a point event: the points and the currency, each reward that the points have reached,
// one at a time, and the reward ahead.
#pragma once

#include "game/data/records/events/EventRewardData.h"
#include "game/model/result/BootyParam.h"
#include "game/result/contents/ResultWindowContent.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class RewardIcon;

class ResultPointEventWindow : public ResultWindowContent {
public:
    // Without an event it is left out.
    void SetParam(const PointEventParam& points);

private:
    struct RewardParam {
        const EventRewardData::Param *paramGet = nullptr, *paramNext = nullptr;
    };

    void ListRewards();
    void ShowPoints();
    void SetReward(bool isFirst);
    void SetIcon(const EventRewardData::Param& step, RewardIcon& icon, Text& amount) const;
    bool TurnPage() override;

    Ref<Text> textTitle, texAddPointA, texAfterPointA, texAddPointB, texAfterPointB, texAddPointNameB,
        texAfterPointNameB;
    Ref<Text> textGetPoint, textGetNum, textNextPoint, textNextNum;
    Ref<Image> imageCurrency;
    Ref<RewardIcon> iconGet, iconNext;
    Ref<Object> objMiddle, objCurrency, objGet, objNext, objComp;

    PointEventParam param;
    std::vector<RewardParam> listReward; // the pages still to show

    DESCRIBE(ResultPointEventWindow, (ResultWindowContent), textTitle, texAddPointA, texAfterPointA, texAddPointB,
        texAfterPointB, texAddPointNameB, texAfterPointNameB, textGetPoint, textGetNum, textNextPoint, textNextNum,
        imageCurrency, iconGet, iconNext, objMiddle, objCurrency, objGet, objNext, objComp)
};

} // namespace game
