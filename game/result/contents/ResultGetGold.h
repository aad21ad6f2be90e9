// The gold held counts up by the gold gained, within a second and at least a coin a frame, as far as the limit.
#pragma once

#include "game/result/BaseResultContent.h"

namespace engine {
class Text;
}

namespace game {

class ResultGetGold : public BaseResultContent {
public:
    void SetParam(int getGold, int haveGold);

private:
    Task CoStaging() override;
    void ShowGold(double gold);

    Ref<Text> textGetGold, textHaveGold;
    double haveGold = 0, afterGold = 0, valGaugeAdd = 1;

    DESCRIBE(ResultGetGold, (BaseResultContent), textGetGold, textHaveGold)
};

} // namespace game
