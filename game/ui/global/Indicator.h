// The busy sign, shown while a request or some long work runs. Only the common dialog can be touched through it.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;
class TouchBlock;

class Indicator : public Component {
public:
    // `callback` comes when the sign has come or gone, or at once if it is disabled or was already asked for that.
    void Show(bool flag, Callback<> callback = {});
    // Also while it is going.
    bool IsActive() const;

    // Disabled, it keeps whatever it shows. A request to hide still lets touches through again.
    void SetEnable() { enable = true; }
    void SetDisable() { enable = false; }

    Ref<TouchBlock> cover; // a hold on it keeps touches out like the sign, but unseen

private:
    Ref<AnimatorWrapper> animator, ringAnimator;
    bool enable = true, active = false;

    DESCRIBE(Indicator, (Component), animator, ringAnimator, cover)
};

} // namespace game
