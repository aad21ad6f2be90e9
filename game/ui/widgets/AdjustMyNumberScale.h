// Scales the MyNumber on its object so that it fills the width of its parent.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AdjustMyNumberScale final : public Component {
public:
    void Set(int num);
    // At the end of the frame, when the parent has its size.
    void AdjustScale();

private:
    Task CoAdjustScale();

    float minScale = 0, maxScale = 1.25f;
    float margin = 0;

    DESCRIBE(AdjustMyNumberScale, (Component), minScale, maxScale, margin)
};

} // namespace game
