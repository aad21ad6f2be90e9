// Fires once when its object is held for `time` real seconds, and keeps that press from being a click of the object's
// button. It takes no notice of the pointer while the clock stands still. Nothing in the game uses it yet.
#pragma once

#include "engine/base/Event.h"
#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::Kro {

class LongPressButton : public Component, public PressHandler {
public:
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerUp(const PointerEvent&) override;

    Event<> onLongPress;
    float time = 1;
    bool clickEventEnable = false; // the click comes even after a long press

private:
    void OnUpdate() override;
    void AllowClicks(bool allow);

    std::optional<double> nextTime; // when the present press becomes a long one
    bool longPress = false; // there has been one

    DESCRIBE(LongPressButton, (), onLongPress, time, clickEventEnable)
};

} // namespace game::Kro
