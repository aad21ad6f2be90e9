// Lets the back key click the button on its object, but only while a finger could: so a window's close button comes
// before the page's back button, and neither works while touches are blocked. One press clicks one button at most, and
// none if it ends an edit. "ui/ButtonBack" and "ui/ButtonClose" have it.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BackKey : public Component {
private:
    void OnUpdate() override;
    void OnLateUpdate() override;
    bool IsWithinReach() const;

    bool isPressed = false; // until the tasks have had their turn: one may just be about to take the screen again

    DESCRIBE(BackKey, (Component))
};

} // namespace game
