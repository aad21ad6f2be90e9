/*
 * Keeps each loaded bundle under its name with a count of references, and drops it when the count
 * runs out.
 */
#include "game/assets/LoadedBundles.h"

#include "engine/assets/Bundle.h"
#include "engine/format/Strings.h"

namespace game {

std::shared_ptr<Bundle> LoadedBundles::Find(const std::string& name) const
{
    const auto found = bundles.find(name);
    return found == bundles.end() ? nullptr : found->second.assetBundle;
}

int LoadedBundles::ReferenceCount(const std::string& name) const
{
    const auto found = bundles.find(name);
    return found == bundles.end() ? 0 : found->second.referencedCount;
}

// The first call for a name creates an entry at 0 and raises it to 1; a second finds that entry,
// keeps its bundle and raises it to 2.
void LoadedBundles::AddReference(const std::string& name, std::shared_ptr<Bundle> bundle)
{
    ++bundles.try_emplace(name, std::move(bundle)).first->second.referencedCount;
}

void LoadedBundles::Release(const std::string& name, bool destroyTakenAssets)
{
    const auto found = bundles.find(name);
    if (found != bundles.end() && found->second.TryUnload(destroyTakenAssets))
        bundles.erase(found);
}

// From 2 the count falls to 1 and the bundle stays; from 1 it falls to 0 and `Release` erases the
// entry. The flag matters only on that last release.
bool LoadedBundles::LoadedAssetBundle::TryUnload(bool unloadAllLoadedObjects)
{
    if (--referencedCount > 0)
        return false;
    if (unloadAllLoadedObjects)
        assetBundle->DestroyAssets();
    return true;
}

void LoadedBundles::ReleaseAll()
{
    bundles.clear();
}

void LoadedBundles::ReleaseAllBut(std::string_view partOfName)
{
    std::erase_if(bundles, [&](const auto& entry) { return !Contains(entry.first, partOfName); });
}

} // namespace game
