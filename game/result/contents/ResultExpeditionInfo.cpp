/*
 * Clamps the rate and its rise, then lets CoStaging step it up through ShowRate, which keeps
 * rateNow and the widgets in agreement.
 */
#include "game/result/contents/ResultExpeditionInfo.h"

#include "engine/ui/Text.h"
#include "game/sound/SoundManager.h"
#include "game/ui/gauges/Gauge.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {
namespace {

constexpr int FULL = 100;
enum GaugeType { HAD, GAINED };

} // namespace

REGISTER(ResultExpeditionInfo)

void ResultExpeditionInfo::SetParam(int rateBefore, int rateRise)
{
    NoteParam();
    textAddAchiveRate->text = fmt::format("+{}", rateRise);
    ShowRate(std::clamp(rateBefore, 0, FULL));
    // Uses the rateNow that ShowRate has just set. From 95 with a rise of 10, the rise is cut to 5
    // and the count ends at 100, while the label says +10.
    rateAfter = rateNow + std::clamp(rateRise, 0, FULL - rateNow);
    gaugeAchiveRate->UpdateValue(static_cast<float>(rateNow) / FULL, HAD);
}

Task ResultExpeditionInfo::CoStaging()
{
    co_await CoDelay();
    // A stage that was already full skips the count, and with it the sound.
    if (rateNow < FULL) {
        co_await CoCount("Gauge", [this] {
            ShowRate(std::min(rateNow + 1, rateAfter));
            return rateNow < rateAfter;
        });
        ShowRate(rateAfter);
        if (rateNow == FULL)
            PlaySound("StatsClear");
    }
    co_await CoDelay();
}

void ResultExpeditionInfo::ShowRate(int rate)
{
    rateNow = rate;
    numAchiveRate->Set(rate);
    gaugeAchiveRate->UpdateValue(static_cast<float>(rate) / FULL, GAINED);
    SetActive(numAchiveRate, rate < FULL);
    SetActive(objAchiveRateMax, rate == FULL);
    SetActive(objMaxGauge, rate == FULL);
}

} // namespace game
