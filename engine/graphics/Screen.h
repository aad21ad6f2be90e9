// The screen as the game sees it: Service<Screen>(). Points on it are pixels from its lower left corner.
// The main loop keeps it the size of the window; a test may set another.
#pragma once

#include "engine/base/Math.h"

namespace engine {

// What the interface is made for. A longer or wider screen shows more.
constexpr Vec2 INTERFACE_SIZE = {640, 1136};
constexpr float INTERFACE_UNITS_PER_WORLD_UNIT = 100;

struct Screen {
    int width = 640, height = 1136;
    float dotsPerInch = 160;
    int maxHeight = 0; // if above 0, a higher window is drawn with so many lines and enlarged

    void Follow(Vec2 window)
    {
        const bool limited = maxHeight > 0 && window.y > maxHeight;
        width = std::max(ToInt(limited ? window.x * maxHeight / window.y : window.x), 1);
        height = std::max(limited ? maxHeight : ToInt(window.y), 1);
    }

    Vec2 Size() const { return Vec2(width, height); }
    float PixelsPerInterfaceUnit() const { return std::min(width / INTERFACE_SIZE.x, height / INTERFACE_SIZE.y); }
    Vec2 SizeInInterfaceUnits() const { return Size() / PixelsPerInterfaceUnit(); }
};

} // namespace engine
