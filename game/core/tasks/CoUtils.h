// Tasks that many screens share. The caller awaits them, or runs them on a host of its choice; the component itself,
// Share::Get().utils, is the host for those that must outlive a screen.
//
// Bundles are loaded one at a time, when the loader is idle, and given back as soon as their asset is out. Stopping a
// task doesn't take back the request under way, whose callback still comes.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;

class CoUtils : public Component {
public:
    using OnComplete = Callback<>;
    using OnResult = Callback<bool>;
    using OnComplete2 = Callback<std::shared_ptr<Asset>>;
    // The place in the list of ids, the model, and a summon's camera controller. Either may be missing.
    using OnLoadObject = Callback<int, std::shared_ptr<Asset>, std::shared_ptr<Asset>>;

    static constexpr const char* UNIT_MODELS = "model/unit";
    static constexpr const char* MONSTER_MODELS = "model/monster"; // a negative id stands for a unit's model
    static constexpr const char* SUMMON_MODELS = "model/summon";

    // Loads a model for each id. Empty slots are passed over: 0, but -1 among summons.
    // After a failure the task ends with `onFailed`.
    static Task CoLoad(std::vector<int> ids, std::string folder, OnLoadObject onLoadObject, OnComplete onComplete = {},
        Callback<> onFailed = {}, bool isHeavyCheck = true);

    // Hands over a bundle's first asset. After a failure it ends without a call.
    static Task CoLoad2(std::string bundlePath, OnComplete2 onComplete2);

    // Fetches all that is needed to show these new units at once. A failure leads back to the title.
    static Task CoDownLoadUnitAssetBundles(std::vector<int> unitIds);

    // The root of a packed template, over frames. A missing one is logged and gives nothing.
    static TaskOf<Ref<Object>> CoResourcesLoad(std::string assetPath);

    // Shows the wrapper's object, plays the state and hides the object when that has ended. Without a name it waits for
    // whatever is playing. The object must not be the host of the task.
    static Task CoPlay(Ref<AnimatorWrapper> animatorWrapper, std::string name = "");
};

} // namespace game
