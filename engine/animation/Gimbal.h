// Turns its object by three angles that can each have a track, as a camera's rig needs. It follows the animators above
// it within the frame:
//
//     <tracks target="rotate" property="Member" member="yaw" values="-20, 10"/>
#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Gimbal final : public Component {
public:
    float pitch = 0, yaw = 0, roll = 0; // degrees; a positive pitch looks down

    DESCRIBE(Gimbal, (Component), pitch, yaw, roll)

private:
    void OnEnable() override { OnAnimate(); }
    void OnAnimate() override;
};

} // namespace engine
