// Lends the Main scene's ready-made icons, so that lists make none while they build and scroll.
//
// Every change of page takes all icons back, whoever holds them, and they may then be lent to another. So what outlives
// a change of page asks before each use, with `Keep`, and gives back with `ReleaseFrom`.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

#include <deque>
#include <typeindex>

namespace game {

class MainPoolElementBase : public Component {
public:
    // Back to the neutral look, on returning to the pool.
    virtual void Reset() = 0;
    // Lets go of the picture; the next update loads it again.
    virtual void ClearPicture() = 0;

    DESCRIBE(MainPoolElementBase, (Component))
};

class MainPoolManager : public Component {
public:
    // Makes the icons, once, and answers inside the call.
    void Init(Callback<> onComplete = {});

    // The icon that has been free longest, shown; a new one if none is free. Null for a class that has no pool.
    template <class T>
    T* Get(Object* parent = nullptr)
    {
        return static_cast<T*>(Get(typeid(T), parent));
    }
    // `icon` if it still stands below `parent`; or else another, which is put there and stored in `icon`.
    template <class T>
    T& Keep(Ref<T>& icon, Object& parent)
    {
        if (!icon || !icon->Host().IsBelow(parent))
            icon = Get<T>(&parent);
        return *icon;
    }

    // Does nothing with an icon that is not out.
    void Release(MainPoolElementBase* icon);
    // Takes back the icons that stand below `parent`.
    void ReleaseFrom(const Object& parent);
    void ReleaseAll();
    // Every icon, free or out, lets go of its picture.
    void ClearResource();

private:
    using Icon = Ref<MainPoolElementBase>;

    struct Pool {
        std::type_index objectType;
        std::string path;
        std::deque<Icon> noused;
        std::vector<Icon> used;
    };

    MainPoolElementBase* Get(std::type_index type, Object* parent);
    MainPoolElementBase* Make(const Pool& pool);
    void Shelve(Pool& pool, MainPoolElementBase* icon);

    Ref<Object> root; // of the free icons
    int poolCount = 100; // of each kind
    std::vector<Pool> pools;

    DESCRIBE(MainPoolManager, (Component), root, poolCount)
};

} // namespace game
