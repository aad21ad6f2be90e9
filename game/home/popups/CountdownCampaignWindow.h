// Counts a campaign's days down by one, over the whole screen, and then shows its gifts on top. The step down to 0
// ends in a celebration.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Image;
class Text;
} // namespace engine

namespace game {

class AnimatorWrapper;
class CampaignRewardWindow;

// The effect. Its clips call for the sounds.
class CountdownAnimation : public Component {
public:
    // Fetches what the step from `num` needs, and plays it.
    Task CoStartAnimation(int num);
    // Hides it, and lets go of the sound that only the last step has.
    void Release();

private:
    void CallSeNumberScaleDown();
    void CallSeExplode();
    void CallSePetal();

    Ref<AnimatorWrapper> anim;
    Ref<Text> numNow, numAdd, numNext; // the second glows over the first
    Ref<Image> imgChara, imgBanner;

    DESCRIBE(CountdownAnimation, (Component), anim, numNow, numAdd, numNext, imgChara, imgBanner, CallSeNumberScaleDown,
        CallSeExplode, CallSePetal)
};

class CountdownCampaignWindow : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("CountdownCampaignWindow");

    // `campaignRewardWindow` may be empty. `endEvent` gets true when everything is over.
    void Open(int id, Ref<CampaignRewardWindow> campaignRewardWindow, Callback<bool> endEvent);

private:
    Task CoOpen(int id, Ref<CampaignRewardWindow> rewards, Callback<bool> endEvent);

    Ref<CountdownAnimation> obj;

    DESCRIBE(CountdownCampaignWindow, (Component), obj)
};

} // namespace game
