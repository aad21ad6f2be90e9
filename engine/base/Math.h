// Vectors, colours and rectangles. x grows to the right and y upwards, everywhere.
#pragma once

#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include <algorithm>
#include <cstdint>
#include <optional>
#include <string_view>

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;
using Mat4 = glm::mat4;

// Channels from 0 to 1, not premultiplied.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    static constexpr Color Rgb(uint32_t rgb, float alpha = 1)
    {
        return {float(rgb >> 16 & 0xFF) / 255, float(rgb >> 8 & 0xFF) / 255, float(rgb & 0xFF) / 255, alpha};
    }
    static constexpr Color White() { return {}; }
    static constexpr Color Black() { return {0, 0, 0, 1}; }
    static constexpr Color Clear() { return {0, 0, 0, 0}; }

    // "#RGB", "#RRGGBB", "#RRGGBBAA" or a name such as "red", in either case.
    static std::optional<Color> Parse(std::string_view text);

    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    bool operator==(const Color&) const = default;
};

// x and y are the lower left corner.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    static Rect Between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }

    Vec2 Min() const { return {x, y}; }
    Vec2 Max() const { return {x + width, y + height}; }
    Vec2 Size() const { return {width, height}; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vec2 point) const
    {
        return point.x >= x && point.x < x + width && point.y >= y && point.y < y + height;
    }
    bool operator==(const Rect&) const = default;
};

// Towards 0 and never out of range; what is not a number gives 0.
int ToInt(double value);
int64_t ToInt64(double value);

// To the nearest whole number, halves to the even one.
int RoundToInt(double value);

constexpr float Clamp01(float value)
{
    return value > 0 ? std::min(value, 1.0f) : 0;
}

// Interpolations keep `t` within 0 to 1.
constexpr float Lerp(float from, float to, float t)
{
    return from + (to - from) * Clamp01(t);
}
Vec2 Lerp(Vec2 from, Vec2 to, float t);
Vec3 Lerp(Vec3 from, Vec3 to, float t);
Color Lerp(Color from, Color to, float t);

// Where `value` lies between the two, from 0 to 1.
float InverseLerp(float from, float to, float value);

// Degrees about z, then x, then y. A positive z turns anticlockwise on the screen.
Quat FromDegrees(Vec3 degrees);
Vec3 ToDegrees(Quat rotation);

} // namespace engine
