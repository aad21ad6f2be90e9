/*
 * Loads the shared windows and keeps one `Entry` for each class, keyed by its type. `Load` starts
 * `CoLoad` or hands out the load that runs or has run, and `CoLoad` puts a copy of the template's
 * component into the entry, where `Get` finds it.
 */
#include "game/ui/framework/MainShareManager.h"

#include "engine/scene/Object.h"
#include "game/core/tasks/CoUtils.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(MainShareManager)

TaskHandle MainShareManager::Load(std::type_index type, SharedObject data)
{
    Entry& entry = cache[type];
    // An object that is already set to be destroyed counts as gone, so a new one is loaded.
    const bool exists = entry.component && !entry.component->Host().IsDoomed();
    if (!exists && !entry.load.IsRunning())
        entry = {.load = Run(CoLoad(type, data)), .dontDestroy = data.dontDestroy};
    return entry.load;
}

Task MainShareManager::CoLoad(std::type_index type, SharedObject data)
{
    const TouchHold hold;
    const Ref<Object> original = co_await CoUtils::CoResourcesLoad(data.path);
    if (!original)
        Raise("The template {} is missing", data.path);
    const std::vector<Component*>& components = original->Components();
    // The class must match exactly: a component of a derived class is not found.
    const auto found =
        std::ranges::find(components, type, [](Component* each) { return std::type_index(typeid(*each)); });
    if (found == components.end())
        Raise("The root of {} is not of the class that names it", data.path);
    cache[type].component = Copy(**found, &GetRoot(data.rootType));
}

MainShareManager::Entry MainShareManager::EntryOf(std::type_index type) const
{
    const auto found = cache.find(type);
    return found == cache.end() ? Entry{} : found->second;
}

void MainShareManager::Release(std::type_index type, bool forceDelete)
{
    const Entry entry = EntryOf(type);
    if (!entry.component || (entry.dontDestroy && !forceDelete))
        return;
    Destroy(entry.component->Host());
    // The entry itself stays, since `ReleaseAll` is walking the map while it calls this.
    cache[type].component = nullptr;
}

void MainShareManager::ReleaseAll(bool forceDelete)
{
    for (const auto& [type, entry] : cache)
        Release(type, forceDelete);
}

Object& MainShareManager::GetRoot(RootType type) const
{
    return type == RootType::Upper ? *upper : *lower;
}

} // namespace game
