// A slot of the party that is being edited. It can be singled out, and its icon can be carried away by a finger.
// The slot itself stays in its place, where it is a target for other icons.
#pragma once

#include "engine/animation/Tween.h"
#include "game/party/windows/PartySlot.h"

namespace game {

class PartyEditNode : public PartySlot {
public:
    void SetFocus(bool isFocused);
    void SetTargeted(bool isTargeted); // a carried icon would land here

    void Lift();
    void Follow(Vec2 screenPoint);
    Vec3 IconPosition() const; // in the world
    // The icon glides from there into its place.
    void SettleFrom(Vec3 worldPosition);

private:
    void Grow(float scale);

    Ref<Object> arrow, halo;
    float focusScale = 1.15f, liftScale = 1.25f;
    float growSeconds = 0.12f, settleSeconds = 0.18f;
    Tween growing, settling;

    DESCRIBE(PartyEditNode, (PartySlot), arrow, halo, focusScale, liftScale, growSeconds, settleSeconds)
};

} // namespace game
