// The battle's numbers and its chances. Where a value is cut off decides the result, so every rule goes through these:
// a step on a 32-bit value is taken in single precision, one on a 64-bit value, such as hit points, in double, and both
// are truncated towards zero. What doesn't fit its type becomes the largest or the smallest number.
#pragma once

#include "game/core/utils/SafeCast.h"
#include "game/data/kinds/ElementParam.h"

#include <limits>

namespace game::BattleUtils {

int Percent(int value, int64_t percent);
int64_t WidePercent(int64_t value, int64_t percent);
int64_t Percent(int64_t value, int64_t percent) = delete; // each keeps to its own type, as their last digits differ
int WidePercent(int value, int64_t percent) = delete;
int AddPercent(int value, int64_t percent);
int Scaled(int value, float factor);

constexpr int Sum(auto... terms)
{
    return SafeCast((int64_t{0} + ... + terms));
}

// Stores a value in a narrower field.
template <class Field>
constexpr void SetSaturated(Field& field, int64_t value)
{
    using Limits = std::numeric_limits<Field>;
    field = static_cast<Field>(std::clamp<int64_t>(value, Limits::min(), Limits::max()));
}

template <class Field>
constexpr void AddSaturated(Field& field, int64_t value)
{
    SetSaturated(field, field + value);
}

int RandomInt(int min, int max); // below max
float RandomFloat(float min, float max);
// Draws 0 to 99, also when the outcome is certain.
bool Roll(int64_t chance);

// The tables write a set as decimal digits, the first member on the left: 100001 holds the first and the last of six.
bool MaskHas(int mask, int member, int memberCount);

// The seconds that an active-time gauge takes.
float SpeedToActiveTime(int speed);

// Fire beats wind beats earth beats water beats fire. Light and dark beat each other, and are weak against nothing.
bool IsFourWay(ElementParam::Element self, ElementParam::Element target);
bool IsFourWayWeak(ElementParam::Element self, ElementParam::Element target);
bool IsLightAgainstDark(ElementParam::Element one, ElementParam::Element other); // either way round
bool IsFourWay2(ElementParam::Element2 self, ElementParam::Element target);
bool IsFourWay2Weak(ElementParam::Element2 self, ElementParam::Element target);

} // namespace game::BattleUtils
