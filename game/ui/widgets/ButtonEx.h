// The button of every screen. It makes no sound: its listener does.
#pragma once

#include "engine/controls/Button.h"
#include "game/Prelude.h"

namespace game {

class ButtonEx : public Button {
public:
    bool Interavtable() const { return IsInteractable(); }
    void SetInteravtable(bool value) { SetInteractable(value); }

    // Colours every image on the button and on what it shows.
    void ChangeImageColorWithChild(Color newColor);

    DESCRIBE(ButtonEx, (Button))
};

} // namespace game
