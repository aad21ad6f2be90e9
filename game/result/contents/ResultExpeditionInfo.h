// How far an expedition's stage has been explored: the rate counts up by a percent a frame, to a hundred at most.
#pragma once

#include "game/result/BaseResultContent.h"

namespace engine {
class Text;
}

namespace game {

class Gauge;
class MyNumber;

class ResultExpeditionInfo : public BaseResultContent {
public:
    void SetParam(int rateBefore, int rateRise);

private:
    Task CoStaging() override;
    void ShowRate(int rate);

    Ref<MyNumber> numAchiveRate;
    Ref<Text> textAddAchiveRate;
    Ref<Gauge> gaugeAchiveRate;
    Ref<Object> objAchiveRateMax, objMaxGauge;
    int rateNow = 0, rateAfter = 0;

    DESCRIBE(ResultExpeditionInfo, (BaseResultContent), numAchiveRate, textAddAchiveRate, gaugeAchiveRate,
        objAchiveRateMax, objMaxGauge)
};

} // namespace game
