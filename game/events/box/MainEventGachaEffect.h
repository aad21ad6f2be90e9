// The reveal between a box's draw and its result: the bag shakes, the more the better its prize, and bursts into white.
// Its template is "Prefab/Main/Event/BoxReveal". What moves comes from a bundle, so that an update can bring a new one.
// That and the sounds are fetched when they are first needed, and kept until `Exit`.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

#include <set>

namespace game {

class AnimatorWrapper;

class MainEventGachaEffect : public Component {
public:
    NESTED_ENUM(EffectType, R, SR, SSR)

    // Ends under the white, which then fades by itself, or at once if there is nothing to show. `bgm` is the music that
    // comes back.
    Task CoStartEffect(EffectType type, std::string bgm);
    void Exit();

private:
    Task CoLoad();
    Task CoPlay(Ref<AnimatorWrapper> animation, std::string state);
    void OnClickSkip() { isSkip = true; }

    Ref<Object> obj, stage;
    Ref<AnimatorWrapper> animWhiteIn;
    Ref<AnimatorWrapper> animEffect; // on the stage
    std::set<std::string> loadedSounds;
    bool isSkip = false;

    DESCRIBE(MainEventGachaEffect, (Component), obj, stage, animWhiteIn, OnClickSkip)
};

} // namespace game
