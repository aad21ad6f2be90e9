// A class lists its members and operations once, and that list serves templates, save files, JSON, message bodies and
// dumps:
//
//     struct Reward { int id; std::string name; DESCRIBE(Reward, (), id, name) };
//     class Shop : public Page { …  DESCRIBE(Shop, (Page), title, OnBuy) };
//
// `TypeOf<T>()` answers the list, the bases' members first. It is only compiled where it is asked for, so a header pays
// nothing for it and may name incomplete types. A class that templates make by name also needs `REGISTER(Shop)` in its
// source file. An operation takes nothing or one plain value; one that returns a `Task` is run on its component.
#pragma once

#include "engine/base/ForEach.h"
#include "engine/base/ValueType.h"

#include <functional>
#include <typeinfo>

namespace engine {

struct Field {
    std::string_view name;
    size_t offset;
    const ValueType* type;

    void* In(void* record) const { return static_cast<char*>(record) + offset; }
    const void* In(const void* record) const { return static_cast<const char*>(record) + offset; }
};

struct Operation {
    using Invoke = bool (*)(const Operation& operation, void* self, std::string_view argument);

    std::string_view name;
    size_t offset = 0; // of the base class that declares it
    Invoke invoke = nullptr;
    std::array<void*, 2> function{}; // a pointer to a member function, as bytes

    // For an argument that somebody wrote for it. One without a parameter takes none, but can answer any event.
    bool Takes(std::string_view argument) const { return invoke(*this, nullptr, argument); }

    // `self` is the whole object. Raises if `argument` is not what the operation takes.
    void Call(void* self, std::string_view argument = {}) const;
};

struct TypeInfo {
    std::string_view name;
    std::vector<Field> fields;
    std::vector<Operation> operations;

    // Set by REGISTER.
    Referent* (*make)() = nullptr;
    void* (*cast)(Referent* object) = nullptr; // the object as this class, or null if it is none

    const Field* FindField(std::string_view name) const;
    const Operation* FindOperation(std::string_view name) const; // a derived class's before its base's
    void Inherit(const TypeInfo& base, size_t offset);
};

// The registered classes, by name or by the dynamic type of an object. Null for any other.
const TypeInfo* FindType(std::string_view name);
const TypeInfo* FindType(const std::type_info& type);

struct Describing {
    template <class T>
    static constexpr bool IS_DESCRIBED = requires { typename T::Described; };

    template <class T, class List>
    static void Describe(List& list)
    {
        if constexpr (std::is_same_v<typename T::Described, T>)
            T::Describe(list);
        else
            list.template Begin<typename T::Described>(typeid(T).name());
    }
};

template <class T>
concept Described = Describing::IS_DESCRIBED<T>;

template <class T>
const TypeInfo& TypeOf();

namespace detail {

void Register(const std::type_info& type, TypeInfo info);

// Any aligned address will do for measuring offsets, as nothing is read there.
constexpr uintptr_t PROBE = 0x1000;

template <class T, class Member>
__attribute__((no_sanitize("undefined"))) size_t OffsetOf(Member T::* member)
{
    return reinterpret_cast<uintptr_t>(&(reinterpret_cast<T*>(PROBE)->*member)) - PROBE;
}

template <class T, class Base>
__attribute__((no_sanitize("undefined"))) size_t OffsetOfBase()
{
    return reinterpret_cast<uintptr_t>(static_cast<Base*>(reinterpret_cast<T*>(PROBE))) - PROBE;
}

// Answers whether the operation takes `argument`; without a `self` it does no more.
template <class T, class Function, class... Parameter>
bool Invoke(const Operation& operation, void* self, std::string_view argument)
{
    static_assert(sizeof...(Parameter) <= 1, "An operation takes at most one value");
    Function function;
    std::memcpy(&function, operation.function.data(), sizeof function);

    const auto call = [&](std::decay_t<Parameter>... value) {
        if (!(ParseValue(&value, ValueTypeOf<decltype(value)>(), argument) && ...))
            return false;
        if (!self)
            return sizeof...(Parameter) == 1;
        T* object = static_cast<T*>(self);
        if constexpr (!std::is_member_function_pointer_v<Function>)
            function(value...);
        else if constexpr (requires { object->Run((object->*function)(value...)); })
            object->Run((object->*function)(value...));
        else
            (object->*function)(value...);
        return true;
    };
    return call(std::decay_t<Parameter>{}...);
}

template <class T>
struct MemberList {
    template <class... Bases>
    void Begin(std::string_view name)
    {
        info.name = name;
        (Inherit<Bases>(), ...);
    }

    template <class Base>
    void Inherit()
    {
        if constexpr (Described<Base>)
            info.Inherit(TypeOf<Base>(), OffsetOfBase<T, Base>());
    }

    template <class Member, class Owner>
        requires(!std::is_function_v<Member>)
    void Add(std::string_view name, Member Owner::* member)
    {
        info.fields.push_back({name, OffsetOf<T, Member>(member), &ValueTypeOf<Member>()});
    }

    template <class Result, class Owner, class... Parameter>
    void Add(std::string_view name, Result (Owner::*function)(Parameter...))
    {
        AddOperation<Result (T::*)(Parameter...), Parameter...>(name, function);
    }

    template <class Result, class... Parameter>
    void Add(std::string_view name, Result (*function)(Parameter...))
    {
        AddOperation<decltype(function), Parameter...>(name, function);
    }

    template <class Function, class... Parameter>
    void AddOperation(std::string_view name, Function function)
    {
        Operation operation{.name = name, .invoke = Invoke<T, Function, Parameter...>};
        std::memcpy(operation.function.data(), &function, sizeof function);
        info.operations.push_back(operation);
    }

    TypeInfo info;
};

} // namespace detail

template <class T>
const TypeInfo& TypeOf()
{
    static const TypeInfo info = [] {
        detail::MemberList<T> list;
        if constexpr (Described<T>)
            Describing::Describe<T>(list);
        return std::move(list.info);
    }();
    return info;
}

template <class T>
bool RegisterType(std::string_view name)
{
    TypeInfo info = TypeOf<T>();
    info.name = name;
    info.make = []() -> Referent* { return new T; };
    info.cast = [](Referent* object) -> void* { return dynamic_cast<T*>(object); };
    detail::Register(typeid(T), std::move(info));
    return true;
}

template <Described T>
struct ValueTypeFor<T> {
    static constexpr ValueType value{.kind = Kind::Record, .size = sizeof(T), .record = TypeOf<T>};
};

} // namespace engine

#define ENGINE_UNWRAP(...) __VA_ARGS__
#define ENGINE_JOIN_NOW(a, b) a##b
#define ENGINE_JOIN(a, b) ENGINE_JOIN_NOW(a, b)
#define ENGINE_MEMBER(member) list.Add(#member, &Self::member);

#define DESCRIBE(Class, Bases, ...)                                                                                    \
    friend struct ::engine::Describing;                                                                                \
    using Described = Class;                                                                                           \
    template <class List, class Self = Class>                                                                          \
    static void Describe(List& list)                                                                                   \
    {                                                                                                                  \
        list.template Begin<ENGINE_UNWRAP Bases>(#Class);                                                              \
        ENGINE_EACH(__VA_ARGS__)                                                                                       \
    }

#define REGISTER(Class)                                                                                                \
    [[maybe_unused]] static const bool ENGINE_JOIN(registered, __COUNTER__) = ::engine::RegisterType<Class>(#Class);
