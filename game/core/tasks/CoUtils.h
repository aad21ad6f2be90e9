// Tasks that many screens share. The caller awaits them, or runs them on a host of its choice; the component itself,
// Share::Get().utils, is the host for those that must outlive a screen.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;

class CoUtils : public Component {
public:
    using OnComplete = Callback<>;
    using OnResult = Callback<bool>;

    // The root of a packed template, over frames. A missing one is logged and gives nothing.
    static TaskOf<Ref<Object>> CoResourcesLoad(std::string assetPath);

    // Shows the wrapper's object, plays the state and hides the object when that has ended. Without a name it waits for
    // whatever is playing. The object must not be the host of the task.
    static Task CoPlay(Ref<AnimatorWrapper> animatorWrapper, std::string name = "");
};

} // namespace game
