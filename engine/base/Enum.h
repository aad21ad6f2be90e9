// An enumeration that knows its names: `ENUM(Element, Fire, Water = 3, Wind)`, or `NESTED_ENUM` inside a class.
// Both declare a plain `enum class` over int. A number without a name is a valid value, as it is on the wire.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

namespace engine {

struct EnumInfo {
    struct Entry {
        std::string_view name;
        int value;
    };
    std::string_view name;
    std::vector<Entry> entries; // as declared

    const Entry* Find(int value) const;
    const Entry* Find(std::string_view name) const;
    std::string Print(int value) const; // the name, or else the number
    std::optional<int> Parse(std::string_view text) const; // an exact name or any number
};

namespace detail {

// The macros repeat the list of enumerators as a list of variables of this type, whose constructors note the values.
struct Enumerator {
    Enumerator();
    Enumerator(int value);
    Enumerator(const Enumerator& same);
    operator int() const { return value; }
    int value;
};

// Pairs the names in `list` with the values just noted.
EnumInfo FinishEnum(std::string_view name, std::string_view list);

} // namespace detail

template <class T>
concept NamedEnum = std::is_enum_v<T> && requires(T value) { DescribeEnum(value); };

template <NamedEnum T>
const EnumInfo& EnumInfoOf()
{
    static const EnumInfo info = DescribeEnum(T{});
    return info;
}

template <NamedEnum T>
std::string NameOf(T value)
{
    return EnumInfoOf<T>().Print(static_cast<int>(value));
}

template <NamedEnum T>
bool IsDefined(T value)
{
    return EnumInfoOf<T>().Find(static_cast<int>(value)) != nullptr;
}

template <NamedEnum T>
std::optional<T> ParseEnum(std::string_view text)
{
    const std::optional<int> value = EnumInfoOf<T>().Parse(text);
    return value ? std::optional(static_cast<T>(*value)) : std::nullopt;
}

template <NamedEnum T>
std::vector<T> ValuesOf()
{
    std::vector<T> values;
    for (const EnumInfo::Entry& entry : EnumInfoOf<T>().entries)
        values.push_back(static_cast<T>(entry.value));
    return values;
}

template <class T>
    requires std::is_enum_v<T>
constexpr int ToInt(T value)
{
    return static_cast<int>(value);
}

} // namespace engine

#define ENGINE_ENUM(linkage, Name, ...)                                                                                \
    enum class Name { __VA_ARGS__ };                                                                                   \
    [[maybe_unused]] linkage ::engine::EnumInfo DescribeEnum(Name)                                                     \
    {                                                                                                                  \
        [[maybe_unused]] const ::engine::detail::Enumerator __VA_ARGS__;                                               \
        return ::engine::detail::FinishEnum(#Name, #__VA_ARGS__);                                                      \
    }

// No comma after the last enumerator.
#define ENUM(Name, ...) ENGINE_ENUM(inline, Name, __VA_ARGS__)
#define NESTED_ENUM(Name, ...) ENGINE_ENUM(friend, Name, __VA_ARGS__)
