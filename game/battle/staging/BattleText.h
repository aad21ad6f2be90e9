// A word that floats over an actor. The rules ask for such words, but the battle shows none of them.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;

class BattleText : public Component {
public:
    void Set(std::string_view text, Vec3 position, float randomRange = 0.05f) {}
    Task CoAnime();

    Ref<AnimatorWrapper> animatorWrapper;

    DESCRIBE(BattleText, (Component), animatorWrapper)
};

} // namespace game
