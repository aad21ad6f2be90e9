/*
 * Relates the device's screen to the interface's reference size, once as shares of the screen for
 * a viewport and once in pixels.
 */
#include "game/core/utils/ScreenGeometry.h"

#include "engine/graphics/Screen.h"

namespace game::Utils {
namespace {

void Shrink(float& start, float& length, float share)
{
    length *= share;
    start = (1 - share) * 0.5f + share * start;
}

} // namespace

Rect GetNowScreenViewPort(Rect view)
{
    constexpr float REFERENCE = INTERFACE_SIZE.x / INTERFACE_SIZE.y;
    Vec2 screen = Service<Screen>().Size();
    float aspect = screen.x / screen.y;
    if (aspect > REFERENCE)
        Shrink(view.x, view.width, REFERENCE / aspect);
    else
        Shrink(view.y, view.height, aspect / REFERENCE);
    return view;
}

Vec2 GetPerResolutionVector(Vec2 pixels)
{
    // Each axis has its own factor: on a 1280 × 2272 screen, (100, 100) becomes (50, 50).
    return glm::dvec2(pixels) * glm::dvec2(INTERFACE_SIZE) / glm::dvec2(Service<Screen>().Size());
}

} // namespace game::Utils
