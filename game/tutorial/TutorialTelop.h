// The captions on a white screen between the tutorial's movie and the second opening. When they have all come, a tap
// fades the screen out.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class AnimatorWrapper;
class ButtonEx;
class Fade;

class TutorialTelop : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("TutorialTelop");

    void WhiteOut();
    // The screen is still dark when `onComplete` comes.
    void Open(Callback<> onComplete);
    void Release();

private:
    Task CoOpen();
    void OnTouch();
    Task CoClose();

    Ref<Object> obj1, obj2; // the captions, and the white behind them
    Ref<Object> touchObj;
    Ref<ButtonEx> touchButton;
    Ref<Fade> fade;
    Ref<AnimatorWrapper> anim;
    Callback<> onComplete;

    DESCRIBE(TutorialTelop, (Component), obj1, obj2, touchObj, touchButton, fade, anim, OnTouch)
};

} // namespace game
