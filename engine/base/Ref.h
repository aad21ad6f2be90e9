// `Ref<T>`: a pointer that owns nothing and is empty once its target has gone. Using an empty one raises.
// Keep a `Ref` in members and across waits; pass `T&` or `T*` within one step. Main thread only.
// `T` may be incomplete where a `Ref` is only held, and may be an interface that some `Referent` implements.
#pragma once

#include <cstddef>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace engine {

// What a `Ref` can point at: objects, components, and whatever else derives from it.
class Referent {
public:
    Referent() = default;
    Referent(const Referent&) {}
    Referent& operator=(const Referent&) { return *this; }
    virtual ~Referent();

protected:
    // Empties every `Ref` to this now, ahead of the destructor.
    void Expire();

private:
    friend class RefBase;
    struct Life {
        Referent* owner;
        int holders;
    };
    mutable Life* life = nullptr;
};

class RefBase {
public:
    RefBase() = default;
    RefBase(void* target, const Referent* owner);
    RefBase(const RefBase& other);
    RefBase& operator=(const RefBase& other);
    ~RefBase();

    Referent* Owner() const { return life ? life->owner : nullptr; }

protected:
    void* Target() const { return life && life->owner ? target : nullptr; }
    void* Required(const char* function) const;

private:
    void* target = nullptr;
    Referent::Life* life = nullptr;
};

template <class T>
class Ref : public RefBase {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}

    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(U* target) : RefBase(const_cast<std::remove_const_t<T>*>(static_cast<T*>(target)), OwnerOf(target))
    {
    }

    template <class U>
        requires(!std::is_base_of_v<RefBase, U> && std::is_convertible_v<U*, T*>)
    Ref(U& target) : Ref(&target)
    {
    }

    template <class U>
        requires(!std::is_same_v<U, T> && std::is_convertible_v<U*, T*>)
    Ref(const Ref<U>& other) : Ref(other.Get())
    {
    }

    T* Get() const { return static_cast<T*>(Target()); }
    operator T*() const { return Get(); }
    T* operator->() const { return static_cast<T*>(Required(__PRETTY_FUNCTION__)); }
    T& operator*() const { return *operator->(); }

private:
    template <class U>
    static const Referent* OwnerOf(U* target)
    {
        if constexpr (std::is_base_of_v<Referent, U>)
            return target;
        else
            return dynamic_cast<const Referent*>(target);
    }
};

// A link that a template may leave without a partner.
template <class T>
class OptionalRef : public Ref<T> {
public:
    using Ref<T>::Ref;
    OptionalRef(const Ref<T>& other) : Ref<T>(other) {}
};

} // namespace engine
