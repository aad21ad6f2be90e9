// The player's experience runs into its gauge. If it reaches a new rank, the rank-up pop-up follows.
#pragma once

#include "game/result/BaseResultContent.h"
#include "game/result/contents/ExpCounter.h"

namespace engine {
class Text;
}

namespace game {

class ResultPlayerExp : public BaseResultContent {
public:
    void SetParam(int64_t rise, int64_t beforeExp);

private:
    Task CoStaging() override;
    void UpdateGauge(bool isNewRank);

    Ref<Text> textRank, textRiseExp, textNextNeedExp;
    Ref<Gauge> gauge;
    Ref<Object> objBeforeGauge;
    Ref<AnimatorWrapper> animRankUp;
    Color colorRank, colorRankUp;

    ExpCounter counter;

    DESCRIBE(ResultPlayerExp, (BaseResultContent), textRank, textRiseExp, textNextNeedExp, gauge, objBeforeGauge,
        animRankUp, colorRank, colorRankUp)
};

} // namespace game
