// Keeps a flat thing in the world turned to the camera that sees its layer; of several, to the first.
//
// Art faces right. With `facing`, the card is mirrored while that object's z axis points to the left of the screen.
#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Billboard final : public Component {
public:
    OptionalRef<Object> facing;
    bool aims = false; // instead of being mirrored, it turns its right side to where `facing` points

    DESCRIBE(Billboard, (Component), facing, aims)

private:
    void OnLateUpdate() override;
};

} // namespace engine
