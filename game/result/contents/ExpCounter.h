// Counts experience up a ladder of levels at one level a second, for a gauge to show. It stops at the highest level.
#pragma once

#include "game/Prelude.h"

namespace game {

class Gauge;

class ExpCounter {
public:
    struct Ladder {
        int (*levelOf)(int64_t exp) = nullptr;
        int64_t (*needOf)(int level) = nullptr;
        int maxLevel = 0;
    };

    ExpCounter() = default;
    ExpCounter(Ladder ladder, int64_t before, int64_t rise);

    // Both tell whether a level was gained by it.
    bool Step(); // one frame's
    bool Finish() { return MoveTo(afterSum); }

    bool IsDone() const { return sum >= afterSum || IsMax(); }
    bool IsMax() const { return level >= ladder.maxLevel; }
    bool IsUp() const { return level > beforeLevel; }
    int64_t NextNeedExp() const; // 0 at the highest level

    // Until the first new level the gain shows as a bar of its own, `objBeforeGauge`, behind what there was.
    void Draw(Gauge& gauge, Object& objBeforeGauge) const;

    int beforeLevel = 0, level = 0;

private:
    bool MoveTo(double exp);
    double Span() const;

    Ladder ladder;
    double beforeSum = 0, sum = 0, afterSum = 0;
};

} // namespace game
