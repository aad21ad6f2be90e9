// Takes a picture that covers the screen from clear to opaque (out) or back (in), in fixed steps.
// A new fade takes the place of a running one, whose callback is then never called.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Image;
}

namespace game {

class Fade : public Component {
public:
    enum class FadeType { FadeIn, FadeOut };

    // With `checkType`, nothing fades if the last fade already went that way, and the callback comes at once.
    // Before the first fade the screen counts as faded out.
    void In(Callback<> callback = {}, bool checkType = false);
    void Out(Callback<> callback = {}, bool checkType = false);

    void Alpha(float alpha); // at once; a running fade goes on from its own
    void Show(bool flag);
    void SetColor(float red, float green, float blue); // from the next step on

    bool IsMoving() const override { return task.IsRunning(); }
    bool IsOut() const { return type == FadeType::FadeOut && !IsMoving(); }

    Ref<Image> image; // on another object than this component, as it gets hidden
    float speed = 0.05f; // alpha per step
    float wait = 0.01f; // seconds between steps, at least a frame
    float r = 0, g = 0, b = 0;

private:
    void Begin(FadeType direction, Callback<> callback, bool checkType);
    Task CoLoop(Callback<> callback);

    FadeType type = FadeType::FadeOut;
    TaskHandle task;
    DESCRIBE(Fade, (Component), image, speed, wait, r, g, b)
};

} // namespace game
