/*
 * Fits a camera's height to the screen's shape whenever that changes, and switches two kinds of
 * objects on or off once, on creation.
 */
#include "game/ui/effects/Orthographic.h"

#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"

namespace game {

REGISTER(Orthographic)
REGISTER(ResolutionBandVertical)
REGISTER(ResolutionBandHorizon)

void Orthographic::OnUpdate()
{
    const Vec2 screen = Service<Screen>().Size();
    const float present = screen.x / screen.y;
    // Stores the new ratio while comparing the old; the initial 0 lets the first update through.
    if (std::exchange(ratio, present) == present)
        return;
    const bool isPortrait = screen.y > screen.x;
    // At a ratio of 0.45, a width of 6.4 needs 14.2 units, more than 11.36.
    cam->heightSeen = isPortrait ? std::max(height, width / ratio) : height;
}

void ResolutionBandVertical::OnCreate()
{
    const Vec2 screen = Service<Screen>().Size();
    Host().SetActive(screen.y / screen.x > INTERFACE_SIZE.y / INTERFACE_SIZE.x);
}

void ResolutionBandHorizon::OnCreate()
{
    const Vec2 screen = Service<Screen>().Size();
    Host().SetActive(screen.x / screen.y > INTERFACE_SIZE.x / INTERFACE_SIZE.y);
}

} // namespace game
