// A switch. It shows its child "On" or its child "Off". Of the toggles that name one group only one is on at a time.
#pragma once

#include "engine/controls/Control.h"

namespace engine {

// Its toggles lie below it.
class OneOfGroup final : public Component {
public:
    bool allowsNone = false;
    DESCRIBE(OneOfGroup, (Component), allowsNone)
};

class Toggle : public Control {
public:
    bool IsOn() const { return isOn; }
    void SetOn(bool value, Notify notify = Notify::Yes);

    void OnPointerClick(const PointerEvent& event) override;

    Event<bool> onValueChanged;
    OptionalRef<OneOfGroup> group;

protected:
    void OnEnable() override;

private:
    void ShowValue();

    bool isOn = false;
    OptionalRef<Object> on, off;

    DESCRIBE(Toggle, (Control), isOn, on, off, group, onValueChanged)
};

} // namespace engine
