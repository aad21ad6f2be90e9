// `Service<T>()`: the one `T` of the running world, made on first use and destroyed with the world, last made first.
// This is where state lives that would otherwise be a static, so that every test and every restart begins afresh.
// Without a world (a plain unit test) services last until the next world begins. Main thread only.
#pragma once

#include <cstddef>
#include <memory>

namespace engine {

namespace detail {

struct ServiceSlot {
    void* service = nullptr;
    void (*destroy)(void*) = nullptr;

    void Fill(void* made, void (*destroyer)(void*));
};

template <class T>
inline constinit ServiceSlot serviceSlot{};

} // namespace detail

// Puts another implementation in the place of `T`'s, and answers it.
template <class T, class Implementation = T, class... Args>
Implementation& SetService(Args&&... args)
{
    auto* made = new Implementation(std::forward<Args>(args)...);
    detail::serviceSlot<T>.Fill(
        static_cast<T*>(made), [](void* service) { delete static_cast<Implementation*>(static_cast<T*>(service)); });
    return *made;
}

template <class T>
T* FindService()
{
    return static_cast<T*>(detail::serviceSlot<T>.service);
}

template <class T>
T& Service()
{
    T* found = FindService<T>();
    return found ? *found : SetService<T>();
}

// The world calls this when it begins and when it ends.
void DestroyServices();

} // namespace engine
