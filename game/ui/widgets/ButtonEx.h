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

// Fires again and again, by real time, while a finger that went down on it stays down.
class uGUILongPress : public Component, public PressHandler {
public:
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override { pressed = false; }

    Event<> onLongPress;
    float intervalAction = 0.2f;
    bool callEventFirstPress = false;
    bool pressed = false;

private:
    void OnCreate() override { MakeTouchable(Host()); }
    void OnUpdate() override;

    double nextTime = 0;

    DESCRIBE(uGUILongPress, (Component), onLongPress, intervalAction, callEventFirstPress)
};

} // namespace game
