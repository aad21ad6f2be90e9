// What the developers' panel (game/debug/BattleDebug.h) asks of the battle. Every battle begins with all of it off.
#pragma once

#include "game/Prelude.h"

namespace game {

class BattleCharaObj;

struct DebugSwitches {
    bool debugDamage = false; // every hit does 1
    bool debugMuteki = false; // every hit on a unit does
    bool debugRnd = false; // damage doesn't vary
    bool debugCamera = false;
    std::optional<int> damageMulti; // of hits on monsters
    std::optional<std::string> trace; // while there is one, the steps of the last hit

    // The one whose skill is replaced, and by which.
    Ref<BattleCharaObj> skillUser;
    int skillId = 0;

    // Notes a step of the hit, and answers its result.
    template <class Number>
    Number Traced(std::string_view label, Number result)
    {
        if (trace)
            *trace += fmt::format("{}{}", label, result);
        return result;
    }
};

inline DebugSwitches& Switches()
{
    return Service<DebugSwitches>();
}

// `Service<DebugStart>()`: the panel has restarted the battle on a quest of its choice.
struct DebugStart {
    bool boot = false; // until a set-up has taken that quest
    bool go = false; // the server hears nothing of it
};

} // namespace game
