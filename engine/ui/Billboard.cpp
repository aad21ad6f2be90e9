#include "engine/ui/Billboard.h"

#include "engine/graphics/Camera.h"

namespace engine {

REGISTER(Billboard)

namespace {

// So that a figure which looks straight at the camera doesn't flicker between its two sides.
constexpr float CLEARLY_LEFT = -0.1f;

const Camera* CameraSeeing(Layer layer)
{
    for (const Camera* camera : Camera::All()) {
        if (camera->lens != Camera::Lens::Interface && camera->Sees(layer))
            return camera;
    }
    return nullptr;
}

} // namespace

void Billboard::OnLateUpdate()
{
    const Camera* camera = CameraSeeing(Host().layer);
    if (!camera)
        return;
    const Quat view = camera->Host().WorldRotation();
    Host().SetWorldRotation(view);
    if (!facing)
        return;
    const Vec3 ahead = glm::inverse(view) * (facing->WorldRotation() * Vec3(0, 0, 1));
    if (aims)
        Host().Turn({0, 0, 1}, glm::degrees(std::atan2(ahead.y, ahead.x)));
    else
        Host().scale.x = std::abs(Host().scale.x) * (ahead.x < CLEARLY_LEFT ? -1 : 1);
}

} // namespace engine
