// The formatter for texts shown to the player, whose patterns often come from data. It never raises.
//
// A place is "{index}", "{index,width}" or either with ":style"; "{{" and "}}" are braces. A place without an argument
// stays as written. Styles: "D3", "F1", "N0", "X2", and pictures such as "0000", "#,0", "0.00", "+#;-#;0".
// Without a style a float has its shortest exact form and a bool is "True" or "False"; an enumerator is its name.
#pragma once

#include "engine/base/Enum.h"

#include <array>
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <variant>

namespace engine {

// One argument, for the length of the call: it only looks at a text.
class FormatArgument {
public:
    FormatArgument(const char* text) : value(std::string_view(text)) {}
    FormatArgument(std::string_view text) : value(text) {}
    FormatArgument(const std::string& text) : value(std::string_view(text)) {}
    FormatArgument(bool flag) : value(std::string_view(flag ? "True" : "False")) {}
    FormatArgument(float number) : value(number) {}
    FormatArgument(double number) : value(number) {}
    template <std::integral T>
    FormatArgument(T number) : value(static_cast<int64_t>(number))
    {
    }
    template <NamedEnum T>
    FormatArgument(T enumerator) : FormatArgument(ToInt(enumerator))
    {
        if (const EnumInfo::Entry* entry = EnumInfoOf<T>().Find(ToInt(enumerator)))
            name = entry->name;
    }

    std::string ToString(std::string_view style) const;

private:
    std::variant<std::string_view, int64_t, float, double> value;
    std::string_view name; // of an enumerator, which shows its number when given a style
};

std::string FormatList(std::string_view pattern, std::span<const FormatArgument> arguments);

// Format("{0}個 ({1:D2})", count, index)
template <class... Args>
std::string Format(std::string_view pattern, const Args&... arguments)
{
    const std::array<FormatArgument, sizeof...(Args)> list{FormatArgument(arguments)...};
    return FormatList(pattern, list);
}

// FormatValue(12500, "#,0")
inline std::string FormatValue(const FormatArgument& value, std::string_view style = "")
{
    return value.ToString(style);
}

} // namespace engine
