/*
 * Moves and scales only the icon root, while the slot's host stays put as a target. Each new
 * movement stops the previous tween of its kind, so two never pull at the same icon.
 */
#include "game/party/edit/PartyEditNode.h"

#include "engine/scene/Object.h"
#include "engine/ui/ScreenPoints.h"

namespace game {

REGISTER(PartyEditNode)

void PartyEditNode::SetFocus(bool isFocused)
{
    SetActive(arrow, isFocused);
    Grow(isFocused ? focusScale : 1);
}

void PartyEditNode::SetTargeted(bool isTargeted)
{
    SetActive(halo, isTargeted);
}

void PartyEditNode::Lift()
{
    settling.Stop();
    Host().MoveToFront();
    Grow(liftScale);
}

void PartyEditNode::Follow(Vec2 screenPoint)
{
    // The finger's point is converted into the parent's space, in which the local position is
    // measured.
    iconRoot->SetLocalPosition({ScreenToLocal(*iconRoot->Parent(), screenPoint), 0});
}

Vec3 PartyEditNode::IconPosition() const
{
    return iconRoot->WorldPosition();
}

void PartyEditNode::SettleFrom(Vec3 worldPosition)
{
    settling.Stop();
    Host().MoveToFront();
    // Done before the check, so that a hidden icon is in its place when it is next shown.
    iconRoot->SetLocalPosition({});
    if (!iconRoot->IsShown())
        return;
    iconRoot->SetWorldPosition(worldPosition);
    settling = Tweens::MoveTo(*iconRoot, {}, {.seconds = settleSeconds, .ease = Ease::OutCubic});
}

void PartyEditNode::Grow(float scale)
{
    growing.Stop();
    if (iconRoot->IsShown() && iconRoot->scale.x != scale)
        growing = Tweens::ScaleTo(*iconRoot, Vec3(scale), {.seconds = growSeconds, .ease = Ease::OutBack});
    else
        iconRoot->scale = Vec3(scale);
}

} // namespace game
