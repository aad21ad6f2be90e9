// Six element values for a hexagonal chart. It draws as its textured rectangle unless `asChart` is set.
#pragma once

#include "engine/ui/TextureImage.h"
#include "game/Prelude.h"

namespace game {

class ParamGraph final : public TextureImage {
public:
    void Set(float fire, float water, float wind, float light, float dark, float none);
    // The chart's corners, anticlockwise from the top: fire, wind, light, none, dark, water.
    std::array<Vec2, 6> Points() const;
    void Draw(Painter& painter) override;

    float fireElement = 999, waterElement = 999, windElement = 999;
    float lightElement = 999, darkElement = 999, noneElement = 999;
    float maxElement = 999; // reaches the rim
    float graphLangth = 100; // from the middle to the rim
    bool asChart = false;

    DESCRIBE(ParamGraph, (TextureImage), fireElement, waterElement, windElement, lightElement, darkElement, noneElement,
        maxElement, graphLangth, asChart)
};

} // namespace game
