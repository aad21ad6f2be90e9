/*
 * Keeps the enabled cameras in one shared list and turns a camera's settings and its object's
 * place into a View. OnEnable and OnDisable keep that list, and All hands out a sorted copy of it,
 * which Hearing also walks. PixelsOf scales the viewport to a target, and both Aspect and OnTarget
 * build on it; OnScreen is OnTarget at the screen's size.
 */
#include "engine/graphics/Camera.h"

#include "engine/base/Service.h"
#include "engine/graphics/Screen.h"

namespace engine {
namespace {

struct EnabledCameras {
    std::vector<Ref<Camera>> cameras;
};

} // namespace

REGISTER(Camera);

std::vector<Camera*> Camera::All()
{
    const auto& enabled = Service<EnabledCameras>().cameras;
    std::vector<Camera*> cameras(enabled.begin(), enabled.end());
    // The sort is stable, so cameras of equal order stay in the sequence in which they were
    // enabled.
    std::ranges::stable_sort(cameras, {}, &Camera::order);
    return cameras;
}

Camera* Camera::Hearing()
{
    Camera* last = nullptr;
    for (Camera* camera : All())
        last = camera->hearsSound ? camera : last;
    return last;
}

void Camera::OnEnable()
{
    Service<EnabledCameras>().cameras.push_back(this);
}

void Camera::OnDisable()
{
    std::erase_if(Service<EnabledCameras>().cameras, [this](Camera* camera) { return camera == this; });
}

bool Camera::Sees(Layer layer) const
{
    return layers.empty() || std::ranges::count(layers, layer) > 0;
}

float Camera::Aspect() const
{
    const Rect pixels = PixelsOf(Service<Screen>().Size());
    return pixels.width / pixels.height;
}

float Camera::HeightSeen() const
{
    if (lens != Lens::Interface)
        return heightSeen;
    return Service<Screen>().SizeInInterfaceUnits().y / INTERFACE_UNITS_PER_WORLD_UNIT;
}

Rect Camera::PixelsOf(Vec2 targetSize) const
{
    return Rect::Between(viewport.Min() * targetSize, viewport.Max() * targetSize);
}

View Camera::OnScreen() const
{
    return OnTarget(Service<Screen>().Size());
}

View Camera::OnTarget(Vec2 targetSize) const
{
    const Rect pixels = PixelsOf(targetSize);
    View view = View::OfInterface(pixels.Size());
    Mat4& matrix = view.toPixels;
    matrix[3] = Vec4(pixels.Center(), 0, 1);
    if (lens == Lens::Flat) {
        // A viewport 1136 pixels high that sees 11.36 units gets 100 pixels to a unit, on both
        // axes.
        matrix[0].x = matrix[1].y = pixels.height / heightSeen;
    } else if (lens == Lens::Perspective) {
        // The factor is half the height over the tangent of half the angle: 1000 pixels at 60
        // degrees give 500 / 0.577, about 866.
        matrix[0].x = matrix[1].y = pixels.height / 2 / std::tan(glm::radians(fieldOfView) / 2);
        // The z column feeds w, and the cleared last column adds nothing to it, so dividing by w
        // shrinks things with their distance ahead while the axis stays at the viewport's centre.
        matrix[2] = Vec4(pixels.Center(), 1, 1);
        matrix[3] = Vec4(0);
        view.perspective = true;
    }
    // The object's scale is left out: a camera under a scaled rig sees the same.
    matrix = glm::translate(matrix * glm::mat4_cast(glm::inverse(Host().WorldRotation())), -Host().WorldPosition());
    return view;
}

} // namespace engine
