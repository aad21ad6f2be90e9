// What buttons, toggles, sliders and fields share. A control takes touches in its object's rectangle. If an Animator on
// the object declares a parameter named "Normal", "Pressed", "Released" or "Disabled", it plays that state as its look.
#pragma once

#include "engine/base/Event.h"
#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"

namespace engine {

// Whether setting a control's value fires its event. Setting the value it has never does.
enum class Notify { Yes, No };

// Lets the object's graphic take touches, or gives it an invisible one.
void MakeTouchable(Object& object);

class Control : public Component, public PressHandler {
public:
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool value);

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

    bool isPlayAnimation = true;
    std::string normalTrigger = "Normal", pressedTrigger = "Pressed", releasedTrigger = "Released",
                disabledTrigger = "Disabled";

protected:
    void OnCreate() override;
    void OnEnable() override;

private:
    void PlayLook(const std::string& state);
    void PlayRestingLook();

    bool interactable = true;

    DESCRIBE(Control, (Component), interactable, isPlayAnimation, normalTrigger, pressedTrigger, releasedTrigger,
        disabledTrigger)
};

} // namespace engine
