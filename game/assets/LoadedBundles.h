// The bundles held in memory, each with the number of requests that have not given it back yet.
#pragma once

#include "game/assets/BundleRequest.h"

namespace game {

class LoadedBundles {
public:
    std::shared_ptr<Bundle> Find(const std::string& name) const;
    int ReferenceCount(const std::string& name) const;

    // `bundle` is only taken when none of that name is held yet.
    void AddReference(const std::string& name, std::shared_ptr<Bundle> bundle);
    // The last release unloads. A name that is not held is ignored.
    void Release(const std::string& name, bool destroyTakenAssets);
    // Whatever their counts; what was taken from them stays.
    void ReleaseAll();
    void ReleaseAllBut(std::string_view partOfName);

private:
    struct LoadedAssetBundle {
        // Gives back one reference, and tells whether it was the last.
        bool TryUnload(bool unloadAllLoadedObjects);

        std::shared_ptr<Bundle> assetBundle;
        int referencedCount = 0;
    };

    std::unordered_map<std::string, LoadedAssetBundle> bundles;
};

} // namespace game
