// The glow on one step of the chain that the player is drawing.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleTandemEffect : public Component {
public:
    void Init() { Clear(); }
    void Clear();
    // A step of type 0 asks for the element `idx` and glows in its colour; all others share one glow.
    void EffectBegin(int type, int idx);
    void EffectEnd(int type = 0, int idx = 0) { Clear(); }

    std::vector<Ref<Object>> tandemIconEffectArray; // by element, then the general one

    DESCRIBE(BattleTandemEffect, (Component), tandemIconEffectArray)
};

} // namespace game
