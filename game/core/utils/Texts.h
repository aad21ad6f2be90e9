// Numbers, sizes and coloured values as the player reads them.
#pragma once

#include "game/Prelude.h"

namespace game::CommonColor {

constexpr Color ParamPlus = Color::Rgb(0x0EC610);
constexpr Color ParamMinus = Color::Rgb(0xFF0000);
constexpr Color ParamZero = Color::White();

} // namespace game::CommonColor

namespace game::Utils {

ENUM(Size, Byte, KB, MB, GB, TB)

std::string ToStringComma(int64_t number);
// In the largest unit that fits, with at most `round` decimals: "1.5KB".
std::string GetSizeString(int64_t value, Size fromSize, int round);
Color GetParamColor(int change);

// Wraps the first "{0}", "{1}" and so on in colour tags, with a "%" that follows. It stops at the first number missing.
std::string FormatColorChange(std::string text, std::string_view color);
// Puts `separator` between groups of `groupLength` characters.
std::string PutInString(std::string_view text, std::string_view separator, int groupLength);

} // namespace game::Utils
