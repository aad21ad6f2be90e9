// Numbered timers that add up real time, for measuring by hand. An id out of range raises. Nothing in the game uses it
// yet.
#pragma once

#include "engine/base/Clock.h"
#include "game/Prelude.h"

namespace game {

class Stopwatch {
public:
    static constexpr int STOPWATCH_MAX = 32;

    static Stopwatch& Instance() { return Service<Stopwatch>(); }

    void Reset(int id) { timeInfo.at(id) = {}; }
    void Restart(int id) { timeInfo.at(id) = {.begin = Clock::RealTime()}; }
    void Start(int id) { timeInfo.at(id).begin = Clock::RealTime(); }
    float GetMilliseconds(int id) const { return static_cast<float>(timeInfo.at(id).total * 1000); }

    void Stop(int id)
    {
        TimeInfo& timer = timeInfo.at(id);
        if (timer.begin)
            timer = {.total = timer.total + Clock::RealTime() - *timer.begin};
    }

private:
    struct TimeInfo {
        double total = 0;
        std::optional<double> begin;
    };

    std::array<TimeInfo, STOPWATCH_MAX> timeInfo{};
};

} // namespace game
