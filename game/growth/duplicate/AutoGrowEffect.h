// The flourish before a duplicate's growth is told: the unit or summon in full, as the light gathers into it. A touch
// skips to its end, and there another dismisses it. A picture or sound that cannot be had is done without.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class TextureImage;
}

namespace game {

class AnimatorWrapper;
class MainManager;

class AutoGrowEffect : public Component {
public:
    enum class Kind { UnitEnhance, UnitLimit, Summon, UnitLevel };

    // Ends when the player has dismissed it.
    Task CoPlayEffect(Ref<MainManager> manager, Kind kind, int masterId);

protected:
    // Its two halves, for a staging that has something to tell in between.
    Task CoFlourish(Ref<MainManager> manager, Kind kind, int masterId);
    Task CoAwaitDismissal(Kind kind);

    Signal<> touched;

private:
    void OnTouch() { touched(); }
    void Place(const MainManager& manager, Kind kind, int masterId);
    Task CoAnimate(Kind kind);

    Ref<Object> obj, objTouch;
    Ref<AnimatorWrapper> anim;
    Ref<TextureImage> bg, body;
    std::vector<Ref<Object>> effects; // what only one Kind has
    bool heedsEarlyTouch = true; // one before anything is seen skips, too

    DESCRIBE(AutoGrowEffect, (Component), obj, objTouch, anim, bg, body, effects, heedsEarlyTouch, OnTouch)
};

} // namespace game
