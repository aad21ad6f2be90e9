// A press that repeats, and its base.
#pragma once

#include "engine/controls/Control.h"
#include "game/Prelude.h"

namespace game {

// Takes every kind of pointer event and ignores it, so that none goes on to what lies around its object.
class uGUIButtonEventProcessBase : public Component,
                                   public SelectHandler,
                                   public HoverHandler,
                                   public PressHandler,
                                   public DragHandler,
                                   public DropHandler,
                                   public ScrollHandler {
protected:
    void OnCreate() override { MakeTouchable(Host()); }
};

// Fires again and again, by real time, while a finger that went down on it stays down.
class uGUILongPress : public uGUIButtonEventProcessBase {
public:
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override { pressed = false; }

    Event<> onLongPress;
    float intervalAction = 0.2f;
    bool callEventFirstPress = false;
    bool pressed = false;

private:
    void OnUpdate() override;
    void OnDisable() override { pressed = false; } // hidden, it would never hear the finger lift

    double nextTime = 0;

    DESCRIBE(uGUILongPress, (Component), onLongPress, intervalAction, callEventFirstPress)
};

} // namespace game
