// Lets the back key click the button on its object, or call what it names itself, but only while a finger could touch
// the object: so a window's close button comes before the page's back button, and neither works while touches are
// blocked. Of several within reach the one shown last is meant, as what was opened last is closed first. A press that
// ends an edit does nothing else. "ui/ButtonBack" and "ui/ButtonClose" have it.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BackKey : public Component {
public:
    Event<> onPress; // for an object without a button

private:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    void OnLateUpdate() override;
    bool IsMeant() const;
    bool IsWithinReach() const;

    bool isPressed = false; // until the tasks have had their turn: one may just be about to take the screen again

    DESCRIBE(BackKey, (Component), onPress)
};

} // namespace game
