// A button: a click, and if asked for a long press, which swallows the click. It makes no sound of its own.
#pragma once

#include "engine/controls/Control.h"

namespace engine {

class Button : public Control, public HoverHandler {
public:
    // The finger is down and the long press has not come yet.
    bool IsPress() const { return coPress.IsRunning(); }
    // The long press has come and the finger is still on the button.
    bool IsPressed() const { return isPressed; }
    // Scaled seconds of the present or last press.
    float PressingTime() const { return time; }

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

    Event<> onClick, onPress;
    bool isUsePress = false;
    float pressTime = 0.5f;

protected:
    void OnDisable() override;

private:
    Task CoPressUpdate();

    TaskHandle coPress;
    float time = 0;
    bool isPressed = false;

    DESCRIBE(Button, (Control), onClick, onPress, isUsePress, pressTime)
};

} // namespace engine
