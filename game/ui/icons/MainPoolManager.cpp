/*
 * Lends icons out of one pool per icon class and takes them back. `Init` fills the free queue of
 * each pool with copies of its template; `Get` moves an icon from the front of that queue to
 * `used`, and each way of releasing ends in `Shelve`, which puts it at the back. The lists hold
 * Refs, so an icon destroyed along with its borrower reads as null and is skipped.
 */
#include "game/ui/icons/MainPoolManager.h"

#include "engine/animation/AnimatedValue.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Template.h"
#include "game/ui/icons/CharaIcon.h"
#include "game/ui/icons/ItemIcon.h"

namespace game {

REGISTER(MainPoolManager)

void MainPoolManager::Init(Callback<> onComplete)
{
    // A filled `pools` marks the work as done, so a later call only answers `onComplete`.
    if (pools.empty()) {
        pools = {{typeid(CharaIcon), CharaIcon::PATH}, {typeid(ItemIcon), ItemIcon::PATH}};
        for (Pool& pool : pools) {
            for (int made = 0; made < poolCount; ++made)
                Shelve(pool, Make(pool));
        }
        Resources::ReleaseUnused();
    }
    onComplete();
}

MainPoolElementBase* MainPoolManager::Get(std::type_index type, Object* parent)
{
    const auto pool = std::ranges::find(pools, type, &Pool::objectType);
    if (pool == pools.end())
        return nullptr;

    MainPoolElementBase* icon = nullptr;
    // The step pops the entry just read, even when it ends the loop. From null, A, B the null is
    // dropped, A is returned and B stays.
    for (; !icon && !pool->noused.empty(); pool->noused.pop_front())
        icon = pool->noused.front();
    if (!icon) {
        Log::Warning("empty pool:{}", pool->path.substr(pool->path.rfind('/') + 1));
        icon = Make(*pool);
    }
    if (!icon)
        return nullptr;

    pool->used.push_back(icon);
    if (parent)
        icon->Host().SetParent(parent);
    Show(icon);
    return icon;
}

void MainPoolManager::Release(MainPoolElementBase* icon)
{
    for (Pool& pool : pools) {
        // Only an icon found in `used` is shelved, so releasing one twice can't queue it twice and
        // lend it to two borrowers.
        if (icon && std::erase_if(pool.used, [&](const Icon& lent) { return lent.Get() == icon; }) > 0)
            Shelve(pool, icon);
    }
}

void MainPoolManager::ReleaseFrom(const Object& parent)
{
    for (MainPoolElementBase* icon : parent.AllBelow<MainPoolElementBase>())
        Release(icon);
}

void MainPoolManager::ReleaseAll()
{
    for (Pool& pool : pools) {
        for (MainPoolElementBase* icon : std::exchange(pool.used, {}))
            Shelve(pool, icon);
    }
}

void MainPoolManager::ClearResource()
{
    const auto clear = [](MainPoolElementBase* icon) {
        if (icon)
            icon->ClearPicture();
    };
    for (const Pool& pool : pools) {
        std::ranges::for_each(pool.noused, clear);
        std::ranges::for_each(pool.used, clear);
    }
}

MainPoolElementBase* MainPoolManager::Make(const Pool& pool)
{
    const Object* original = FindTemplate(pool.path);
    return original ? &Copy(original->At<MainPoolElementBase>(), root) : nullptr;
}

// An icon that went with its borrower's objects is just forgotten. A disabled button has greyed what stood below it.
void MainPoolManager::Shelve(Pool& pool, MainPoolElementBase* icon)
{
    if (!icon)
        return;
    pool.noused.push_back(icon);
    icon->Reset();
    AnimatedValue(icon->Host(), Property::Grey).Write({});
    Hide(icon);
    // Back under `root`, or the icon would be destroyed with the borrower's objects while waiting
    // in the queue.
    icon->Host().SetParent(root);
}

} // namespace game
