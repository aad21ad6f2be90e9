/*
 * Keeps a list of enabled roots, fits the outermost ones to the screen and tells which camera
 * draws a root and through which view. Whether a root is fitted is decided anew in each update, so
 * moving it below another root or out again needs no call.
 */
#include "engine/ui/UiRoot.h"

#include "engine/base/Service.h"
#include "engine/controls/Pointer.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Object.h"

namespace engine {
namespace {

struct EnabledRoots {
    std::vector<Ref<UiRoot>> roots;
};

} // namespace

REGISTER(UiRoot);

std::vector<UiRoot*> UiRoot::All()
{
    const auto& enabled = Service<EnabledRoots>().roots;
    return {enabled.begin(), enabled.end()};
}

UiRoot* UiRoot::Of(const Object& object)
{
    UiRoot* outermost = nullptr;
    // Goes on to the very top, so that a later find replaces a nearer root.
    for (const Object* above = &object; above; above = above->Parent()) {
        if (UiRoot* root = above->Find<UiRoot>())
            outermost = root;
    }
    return outermost;
}

void UiRoot::OnEnable()
{
    Pointer::Install();
    Service<EnabledRoots>().roots.push_back(this);
    // Fits the root at once, so its size is right before the first regular update.
    OnUpdate();
}

void UiRoot::OnDisable()
{
    std::erase_if(Service<EnabledRoots>().roots, [this](UiRoot* root) { return root == this; });
}

void UiRoot::OnUpdate()
{
    // The old value limits the reset below to the moment a root comes under another; afterwards
    // its scale and size are left alone.
    const bool wasFitted = std::exchange(fitted, !inWorld && Of(Host()) == this);
    if (fitted) {
        Host().scale = Vec3(1 / INTERFACE_UNITS_PER_WORLD_UNIT);
        Host().size = Service<Screen>().SizeInInterfaceUnits();
    } else if (wasFitted && !inWorld) {
        Host().scale = Vec3(1);
        Host().FillParent();
    }
}

float UiRoot::Scale() const
{
    return Service<Screen>().PixelsPerInterfaceUnit();
}

View UiRoot::OnScreen() const
{
    if (inWorld && camera)
        return camera->OnScreen();
    for (const Camera* seeing : inWorld ? Camera::All() : std::vector<Camera*>()) {
        if (IsDrawnBy(seeing))
            return seeing->OnScreen();
    }
    return View::OfInterface(Service<Screen>().Size());
}

bool UiRoot::IsDrawnBy(const Camera* drawing) const
{
    if (inWorld && !camera)
        return drawing && drawing->Sees(Host().layer);
    // Null on both sides matches too: a root without a camera belongs to the turn without one.
    return camera.Get() == drawing;
}

} // namespace engine
