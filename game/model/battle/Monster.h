// What only monsters have in battle: berserk, break and their skills' cool times. Stored in the battle's save file.
#pragma once

#include "game/Prelude.h"

namespace game::BattleClass {

enum class EffectType { Buff, Break };

struct Mode {
    enum class State {
        NONE,
        REQUEST, // the condition has fired, the effect has not begun
        OK, // the effect runs
    };

    float time = 0; // seconds left
    int param = 0;
    State state = State::NONE;

    void Clear() { *this = {}; }
    DESCRIBE(Mode, (), time, param, state)
};

struct Monster {
    Mode berserkMode;
    Mode breakMode; // its param counts the break points dealt
    float coolTime = 0;
    std::array<float, 10> coolTimeArray{}; // by skill slot
    std::array<bool, 3> berserkFlagArray{}; // which thresholds have fired
    int berserkIndex = 0; // -1 for none
    bool silent = false; // skills are sealed by a break

    void Clear() { *this = {.berserkIndex = -1}; }
    void BreakClear() { silent = false; }
    DESCRIBE(Monster, (), berserkMode, breakMode, coolTime, coolTimeArray, berserkFlagArray, berserkIndex, silent)
};

} // namespace game::BattleClass
