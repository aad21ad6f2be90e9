// The root of the scene "Adv". Each of its two roots is drawn by a camera of its own, so that a grey or sepia picture
// leaves the message window as it is.
//
// While the scene stands, the global fade lets touches through: a script may leave the screen dark, and taps and skip
// must still lead on. The loading tips cover the scene until the story begins.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class Camera;
class Image;
} // namespace engine

namespace game {

class Adv : public Component {
public:
    Ref<Object> advRootObj; // of the stage, which is scaled to cover the screen
    Ref<Object> uiRootObj; // of the message window
    Ref<Camera> advCamera, uiCamera;
    Ref<Object> flareObject; // shows in place of both during a white-out

private:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;
    Task CoUncover();
    void OnTapFlare();

    Ref<Image> fadeImage;

    DESCRIBE(Adv, (Component), advRootObj, uiRootObj, advCamera, uiCamera, flareObject, OnTapFlare)
};

} // namespace game
