// What a value is, told at run time, so that a codec is one ordinary function with a switch over `Kind` and no
// template. `ValueTypeOf<T>()` knows numbers, bool, text, `Bytes`, enumerations, described records, vectors and
// colours, `std::vector`, `std::deque` (the list for bools), `std::array`, `std::optional`, `std::shared_ptr`,
// `OrderedMap` and `Ref`; other headers add theirs by specialising `ValueTypeFor`. A `void*` here always points at a
// value of that type.
#pragma once

#include "engine/base/Bytes.h"
#include "engine/base/Enum.h"
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Ref.h"

#include <array>
#include <deque>
#include <memory>

namespace engine {

class Asset;
enum class AssetKind;
struct TypeInfo;

enum class Kind {
    Bool,
    Integer, // `size` and `isSigned` tell which
    Float,
    Double,
    Text,
    Bytes,
    Enum, // read and written like an Integer; `names` is set if it has names
    Record, // `record`
    List, // `element`, `count`, `resize`, `at`
    Array, // a List without `resize`; vectors, colours and rectangles are arrays of floats
    Maybe, // an optional or a shared pointer: a List of at most one
    Map, // `key`, `element`, `count`, `keyAt`, `at`, `insert`; `resize` only empties it
    Link, // a `Ref`
    Asset, // a shared pointer to an asset
    Event,
};

struct ValueType {
    Kind kind;
    size_t size = 0;
    bool isSigned = false;
    bool isOptional = false; // an `OptionalRef`
    AssetKind assetKind{};

    const EnumInfo& (*names)() = nullptr;
    const TypeInfo& (*record)() = nullptr;
    const ValueType& (*element)() = nullptr;
    const ValueType& (*key)() = nullptr;

    size_t (*count)(const void* value) = nullptr;
    void (*resize)(void* value, size_t count) = nullptr; // new elements have their defaults
    void* (*at)(void* value, size_t index) = nullptr;
    const void* (*keyAt)(const void* map, size_t index) = nullptr;
    // Has `fill(key, context)` write a fresh key, and answers the value under that key, added if need be.
    void* (*insert)(void* map, void (*fill)(void* key, void* context), void* context) = nullptr;

    bool (*parse)(void* value, std::string_view text) = nullptr; // a spelling of its own
    void* (*cast)(Referent* target) = nullptr; // Link: the target as the type linked to, or null
    bool (*setAsset)(void* value, const std::shared_ptr<Asset>& asset) = nullptr; // false: another kind
    std::shared_ptr<Asset> (*getAsset)(const void* value) = nullptr;

    const void* At(const void* value, size_t index) const { return at(const_cast<void*>(value), index); }
};

// Integers and enumerations of any width. Setting answers false, and changes nothing, if the number does not fit.
int64_t GetInteger(const void* value, const ValueType& type);
bool SetInteger(void* value, const ValueType& type, int64_t number);

// Plain values and arrays of them as text ("true", "1.5", "Fire", "10 20", "#FFE08A").
// Parsing answers false on a text that is no such value.
bool ParseValue(void* value, const ValueType& type, std::string_view text);
std::string PrintValue(const void* value, const ValueType& type);

template <class T>
struct ValueTypeFor;

template <class T>
const ValueType& ValueTypeOf()
{
    return ValueTypeFor<T>::value;
}

namespace detail {

template <class List>
constexpr ValueType ListType(Kind kind)
{
    ValueType type{.kind = kind, .size = sizeof(List), .element = ValueTypeOf<typename List::value_type>};
    type.count = [](const void* list) { return static_cast<const List*>(list)->size(); };
    type.at = [](void* list, size_t index) -> void* { return &(*static_cast<List*>(list))[index]; };
    if constexpr (requires(List list) { list.resize(0); })
        type.resize = [](void* list, size_t count) { static_cast<List*>(list)->resize(count); };
    return type;
}

template <class Maybe, class T>
constexpr ValueType MaybeType()
{
    ValueType type{.kind = Kind::Maybe, .size = sizeof(Maybe), .element = ValueTypeOf<T>};
    type.count = [](const void* maybe) -> size_t { return *static_cast<const Maybe*>(maybe) ? 1 : 0; };
    type.at = [](void* maybe, size_t) -> void* { return &**static_cast<Maybe*>(maybe); };
    type.resize = [](void* value, size_t count) {
        Maybe& maybe = *static_cast<Maybe*>(value);
        if (count == 0)
            maybe.reset();
        else if constexpr (requires { maybe.emplace(); })
            maybe ? void() : void(maybe.emplace());
        else if (!maybe)
            maybe = std::make_shared<T>();
    };
    return type;
}

template <class T>
constexpr ValueType LinkType(bool isOptional)
{
    return {
        .kind = Kind::Link, .size = sizeof(Ref<T>), .isOptional = isOptional, .cast = [](Referent* target) -> void* {
            return dynamic_cast<T*>(target);
        }};
}

template <class T>
constexpr ValueType EnumType()
{
    ValueType type{.kind = Kind::Enum, .size = sizeof(T), .isSigned = std::is_signed_v<std::underlying_type_t<T>>};
    if constexpr (NamedEnum<T>)
        type.names = EnumInfoOf<T>;
    return type;
}

template <Kind kind, class T>
struct PlainType {
    static constexpr ValueType value{.kind = kind, .size = sizeof(T), .isSigned = std::is_signed_v<T>};
};

template <size_t count>
struct FloatsType {
    static const ValueType value;
};
extern template struct FloatsType<2>;
extern template struct FloatsType<3>;
extern template struct FloatsType<4>;

} // namespace detail

// clang-format off
template <std::integral T> struct ValueTypeFor<T> : detail::PlainType<Kind::Integer, T> {};
template <> struct ValueTypeFor<bool> : detail::PlainType<Kind::Bool, bool> {};
template <> struct ValueTypeFor<float> : detail::PlainType<Kind::Float, float> {};
template <> struct ValueTypeFor<double> : detail::PlainType<Kind::Double, double> {};
template <> struct ValueTypeFor<std::string> : detail::PlainType<Kind::Text, std::string> {};
template <> struct ValueTypeFor<Bytes> : detail::PlainType<Kind::Bytes, Bytes> {};
template <> struct ValueTypeFor<Vec2> : detail::FloatsType<2> {};
template <> struct ValueTypeFor<Vec3> : detail::FloatsType<3> {};
template <> struct ValueTypeFor<Vec4> : detail::FloatsType<4> {};
template <> struct ValueTypeFor<Rect> : detail::FloatsType<4> {};
template <> struct ValueTypeFor<Color> { static const ValueType value; };
// clang-format on

template <class T>
    requires std::is_enum_v<T>
struct ValueTypeFor<T> {
    static constexpr ValueType value = detail::EnumType<T>();
};

template <class T>
struct ValueTypeFor<std::vector<T>> {
    static_assert(!std::is_same_v<T, bool>, "The elements of a vector<bool> have no address: use a std::deque<bool>");
    static constexpr ValueType value = detail::ListType<std::vector<T>>(Kind::List);
};

template <class T>
struct ValueTypeFor<std::deque<T>> {
    static constexpr ValueType value = detail::ListType<std::deque<T>>(Kind::List);
};

template <class T, size_t count>
struct ValueTypeFor<std::array<T, count>> {
    static constexpr ValueType value = detail::ListType<std::array<T, count>>(Kind::Array);
};

template <class T>
struct ValueTypeFor<std::optional<T>> {
    static constexpr ValueType value = detail::MaybeType<std::optional<T>, T>();
};

template <class T>
struct ValueTypeFor<std::shared_ptr<T>> {
    static constexpr ValueType value = [] {
        using Pointer = std::shared_ptr<T>;
        if constexpr (std::is_base_of_v<Asset, T>) {
            ValueType type{.kind = Kind::Asset, .size = sizeof(Pointer), .assetKind = T::KIND};
            type.getAsset = [](const void* held) -> std::shared_ptr<Asset> {
                return *static_cast<const Pointer*>(held);
            };
            type.setAsset = [](void* held, const std::shared_ptr<Asset>& asset) {
                return (*static_cast<Pointer*>(held) = std::dynamic_pointer_cast<T>(asset)) == asset;
            };
            return type;
        } else {
            return detail::MaybeType<Pointer, T>();
        }
    }();
};

template <class Key, class Value>
struct ValueTypeFor<OrderedMap<Key, Value>> {
    using Map = OrderedMap<Key, Value>;
    static constexpr ValueType value{.kind = Kind::Map,
        .size = sizeof(Map),
        .element = ValueTypeOf<Value>,
        .key = ValueTypeOf<Key>,
        .count = [](const void* map) { return static_cast<const Map*>(map)->size(); },
        .resize = [](void* map, size_t) { static_cast<Map*>(map)->clear(); },
        .at = [](void* map, size_t index) -> void* { return &static_cast<Map*>(map)->begin()[index].second; },
        .keyAt = [](const void* map, size_t index) -> const void* {
            return &static_cast<const Map*>(map)->begin()[index].first;
        },
        .insert = [](void* map, void (*fill)(void*, void*), void* context) -> void* {
            Key key{};
            fill(&key, context);
            return &(*static_cast<Map*>(map))[key];
        }};
};

template <class T>
struct ValueTypeFor<Ref<T>> {
    static constexpr ValueType value = detail::LinkType<T>(false);
};

template <class T>
struct ValueTypeFor<OptionalRef<T>> {
    static constexpr ValueType value = detail::LinkType<T>(true);
};

} // namespace engine
