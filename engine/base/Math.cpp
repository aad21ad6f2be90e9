/*
 * Converts numbers without overflow, reads colours, interpolates, and turns Euler angles into
 * quaternions and back. FromDegrees and ToDegrees must keep to the same axis order, or a rotation
 * would not survive the round trip.
 */
#include "engine/base/Math.h"

namespace engine {
namespace {

template <class Integer>
Integer Truncate(double value)
{
    using Limits = std::numeric_limits<Integer>;
    if (std::isnan(value))
        return 0;
    // The largest int64_t becomes 2^63 as a double, one too many, so equality must be caught here
    // as well: casting that value would be undefined.
    if (value >= static_cast<double>(Limits::max()))
        return Limits::max();
    if (value <= static_cast<double>(Limits::min()))
        return Limits::min();
    return static_cast<Integer>(value);
}

std::optional<Color> ParseHex(std::string_view digits)
{
    uint32_t value = 0;
    const auto [end, error] = std::from_chars(digits.begin(), digits.end(), value, 16);
    // Parsing stops at the first character that is no hex digit, so "12G" ends early and is
    // refused; no digits at all is an error.
    if (error != std::errc{} || end != digits.end())
        return std::nullopt;
    switch (digits.size()) {
    // Doubles each digit: F80 gives 0xFF0000 + 0x8800 + 0x00, which is 0xFF8800.
    case 3: return Color::Rgb((value & 0xF00) * 0x1100 + (value & 0xF0) * 0x110 + (value & 0xF) * 0x11);
    case 6: return Color::Rgb(value);
    // The last byte is alpha: FF000080 is red at 128/255, about half.
    case 8: return Color::Rgb(value >> 8, float(value & 0xFF) / 255);
    default: return std::nullopt;
    }
}

} // namespace

std::optional<Color> Color::Parse(std::string_view text)
{
    static constexpr std::pair<std::string_view, uint32_t> NAMES[] = {{"red", 0xFF0000}, {"green", 0x008000},
        {"blue", 0x0000FF}, {"yellow", 0xFFFF00}, {"white", 0xFFFFFF}, {"black", 0x000000}, {"orange", 0xFFA500},
        {"lime", 0x00FF00}, {"cyan", 0x00FFFF}, {"magenta", 0xFF00FF}, {"grey", 0x808080}, {"gray", 0x808080}};

    if (text.starts_with('#'))
        return ParseHex(text.substr(1));
    for (const auto& [name, rgb] : NAMES) {
        // Only `text` is lowered, so the names in the table must be in lower case.
        if (std::ranges::equal(text, name, [](unsigned char a, char b) { return std::tolower(a) == b; }))
            return Rgb(rgb);
    }
    return std::nullopt;
}

int ToInt(double value)
{
    return Truncate<int>(value);
}

int64_t ToInt64(double value)
{
    return Truncate<int64_t>(value);
}

int RoundToInt(double value)
{
    // Halves go to the even number under the default rounding mode: 2.5 gives 2 and 3.5 gives 4.
    return ToInt(std::nearbyint(value));
}

Vec2 Lerp(Vec2 from, Vec2 to, float t)
{
    return from + (to - from) * Clamp01(t);
}

Vec3 Lerp(Vec3 from, Vec3 to, float t)
{
    return from + (to - from) * Clamp01(t);
}

Color Lerp(Color from, Color to, float t)
{
    return {Lerp(from.r, to.r, t), Lerp(from.g, to.g, t), Lerp(from.b, to.b, t), Lerp(from.a, to.a, t)};
}

float InverseLerp(float from, float to, float value)
{
    // Equal ends would divide by zero. A falling range works too: from 10 to 0, the value 4 gives
    // -6 / -10 = 0.6.
    return from == to ? 0 : Clamp01((value - from) / (to - from));
}

Quat FromDegrees(Vec3 degrees)
{
    const Vec3 radians = glm::radians(degrees);
    // The rightmost factor turns first: z, then x, then y.
    return glm::angleAxis(radians.y, Vec3(0, 1, 0)) * glm::angleAxis(radians.x, Vec3(1, 0, 0))
        * glm::angleAxis(radians.z, Vec3(0, 0, 1));
}

Vec3 ToDegrees(Quat rotation)
{
    const glm::mat3 m = glm::mat3_cast(rotation);
    // Rounding can push the element slightly past 1, where asin gives no number.
    const float x = std::asin(std::clamp(-m[2][1], -1.0f, 1.0f));
    const bool locked = std::abs(m[2][1]) > 0.99999f; // looking straight up or down: y and z are one axis
    // When locked, y takes the whole turn and z stays 0.
    const float y = locked ? std::atan2(-m[0][2], m[0][0]) : std::atan2(m[2][0], m[2][2]);
    const float z = locked ? 0 : std::atan2(m[0][1], m[1][1]);
    // Brings negative angles into 0 to 360: -90 becomes 270.
    return glm::mod(glm::degrees(Vec3(x, y, z)), 360.0f);
}

} // namespace engine
