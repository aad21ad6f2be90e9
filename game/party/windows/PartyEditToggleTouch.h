// The row of party numbers. They are too small to be buttons, so the row itself tells which one lies under a tap, and
// in every frame which lies under a finger that slides along it.
#pragma once

#include "engine/controls/Pointer.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class PartyEditToggleTouch : public Component, public PressHandler, public DragHandler {
public:
    // Makes the numbers from 1 to `blockNum`. Only the first call counts.
    void Init(int blockNum, Callback<int> onToggleTouch);
    void SetToggle(int index);

    void OnPointerClick(const PointerEvent& event) override { OnToggleDown(event.position); }
    void OnBeginDrag(const PointerEvent& event) override { slidingAt = event.position; }
    void OnDrag(const PointerEvent& event) override { slidingAt = event.position; }
    void OnEndDrag(const PointerEvent&) override { slidingAt.reset(); }

private:
    void OnToggleDown(Vec2 screenPoint) const;
    void OnUpdate() override;
    void OnDisable() override { slidingAt.reset(); }

    Ref<Object> partyToggleNode; // the first number, of which the others are copies
    Callback<int> onToggleTouch;
    std::optional<Vec2> slidingAt;

    DESCRIBE(PartyEditToggleTouch, (Component), partyToggleNode)
};

} // namespace game
