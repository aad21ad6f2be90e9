// Makes the windows and panels that the pages share, one of each class, when they are first asked for:
//
//     Ref<IconWindow> window = co_await mainManager->mainShare->CoCreate<IconWindow>();
//
// SharedObject.h says where each template is, and no touches come while it loads. An object lasts until it is released,
// which also happens on entering a page that clears the history. A missing template is logged and gives nothing.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

#include <typeindex>

namespace game {

class MainShareManager : public Component {
public:
    using RootType = SharedObject::RootType;

    // Takes no time if the object exists. The load is the manager's: it goes on when whoever asked has gone.
    template <class T>
    TaskOf<Ref<T>> CoCreate();
    // The same for a caller that is no task. Guard the callback.
    template <class T>
    void Create(Callback<Ref<T>> callback);

    template <class T>
    T* Get() const; // or null; loads nothing
    template <class T>
    bool IsLoad() const;
    template <class T>
    void Release(bool forceDelete = false); // does nothing while the template is being loaded
    void ReleaseAll(bool forceDelete);

    Object& GetRoot(RootType type) const;

private:
    struct Entry {
        Ref<Component> component;
        TaskHandle load;
        bool dontDestroy = false;
    };

    template <class T>
    Task CoTell(Callback<Ref<T>> callback);
    TaskHandle Load(std::type_index type, SharedObject data);
    Task CoLoad(std::type_index type, SharedObject data);
    Entry EntryOf(std::type_index type) const;
    void Release(std::type_index type, bool forceDelete);

    Ref<Object> upper, lower;
    std::map<std::type_index, Entry> cache;

    DESCRIBE(MainShareManager, (Component), upper, lower)
};

template <class T>
TaskOf<Ref<T>> MainShareManager::CoCreate()
{
    TaskHandle load;
    do // whoever waited for the same load may have released the object again
        co_await (load = Load(typeid(T), T::SHARED));
    while (!Get<T>() && !load.HasFailed() && IsLive());
    co_return Get<T>();
}

template <class T>
void MainShareManager::Create(Callback<Ref<T>> callback)
{
    Run(CoTell<T>(std::move(callback)));
}

template <class T>
Task MainShareManager::CoTell(Callback<Ref<T>> callback)
{
    callback(co_await CoCreate<T>());
}

template <class T>
T* MainShareManager::Get() const
{
    return static_cast<T*>(EntryOf(typeid(T)).component.Get());
}

template <class T>
bool MainShareManager::IsLoad() const
{
    return EntryOf(typeid(T)).load.IsRunning();
}

template <class T>
void MainShareManager::Release(bool forceDelete)
{
    Release(typeid(T), forceDelete);
}

} // namespace game
