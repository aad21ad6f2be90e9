/*
 * Two of the components pass a setting to the screen or the pointer when they start; the third
 * fits a quad to its camera on its first update.
 */
#include "game/ui/widgets/ScreenFitting.h"

#include "engine/controls/Pointer.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/TextureImage.h"

namespace game {

REGISTER(ScreenScale)
REGISTER(ScreenDragCast)
REGISTER(AutoScaleQuad)

void ScreenScale::OnStart()
{
    Screen& screen = Service<Screen>();
    screen.maxHeight = maxHeight;
    screen.Follow(screen.Size());
}

void ScreenDragCast::OnStart()
{
    constexpr float CENTIMETRES_PER_INCH = 2.54f;
    // At 254 dots per inch, 0.5 cm is 50 pixels.
    Pointer::SetDragThreshold(cm * Service<Screen>().dotsPerInch / CENTIMETRES_PER_INCH);
}

void AutoScaleQuad::OnUpdate()
{
    SetEnabled(false);
    const Camera& camera = At<Camera>();
    const float height = camera.HeightSeen(), width = height * camera.Aspect();
    targetQuad->scale = Vec3(scaleType == ScaleType::Box ? Vec2(std::max(width, height)) : Vec2(width, height), 1);
    // One unit ahead of the camera, whichever way it is turned.
    targetQuad->SetLocalPosition(Host().WorldRotation() * Vec3(0, 0, 1));
    // For a view of 16 by 9 this takes 0.5625 of the texture's height, starting at 0.21875.
    if (scalableMask)
        targetQuad->At<TextureImage>().region = {0, (1 - height / width) / 2, 1, height / width};
}

} // namespace game
