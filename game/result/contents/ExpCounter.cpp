/*
 * Keeps the experience as a running sum and derives the level from it at each move. Step adds one
 * frame's share and Finish jumps to the end, both through MoveTo.
 */
#include "game/result/contents/ExpCounter.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/ui/gauges/Gauge.h"

namespace game {
namespace {

enum GaugeType { RISE, BEFORE };

} // namespace

// A negative rise counts as 0, so the sum never runs backwards.
ExpCounter::ExpCounter(Ladder ladder, int64_t before, int64_t rise)
    : ladder(ladder), beforeSum(static_cast<double>(before)), afterSum(beforeSum + std::max<int64_t>(rise, 0))
{
    // Lowers the limit to what the ladder can reach at all.
    this->ladder.maxLevel = std::min(ladder.maxLevel, ladder.levelOf(INT64_MAX));
    MoveTo(beforeSum);
    beforeLevel = level;
}

bool ExpCounter::Step()
{
    // A level 300 wide takes 5 a frame at 60 frames a second.
    return !IsDone() && MoveTo(std::min(sum + Span() / Clock::FRAME_RATE, afterSum));
}

bool ExpCounter::MoveTo(double exp)
{
    sum = exp;
    // Rounding keeps a sum of 299.9999 from missing a level at 300.
    const int last =
        std::exchange(level, std::clamp(ladder.levelOf(std::llrint(sum)), 1, std::max(ladder.maxLevel, 1)));
    return level > last;
}

double ExpCounter::Span() const
{
    // At least 1, because Draw divides by it.
    return IsMax() ? 1 : std::max<double>(ladder.needOf(level + 1) - ladder.needOf(level), 1);
}

int64_t ExpCounter::NextNeedExp() const
{
    return IsMax() ? 0 : ladder.needOf(level + 1) - std::llrint(sum);
}

void ExpCounter::Draw(Gauge& gauge, Object& objBeforeGauge) const
{
    const auto share = [this](double exp) {
        return IsMax() ? 1 : Clamp01(static_cast<float>((exp - ladder.needOf(level)) / Span()));
    };
    gauge.UpdateValue(share(IsUp() ? sum : beforeSum), RISE);
    gauge.UpdateValue(share(sum), BEFORE);
    objBeforeGauge.SetActive(!IsUp());
}

} // namespace game
