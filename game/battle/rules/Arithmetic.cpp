/*
 * Works out percentages, chances, digit masks and element match-ups in functions that hold no
 * state of their own. The compound ones build on the simple ones, such as AddPercent on Percent
 * and Roll on RandomInt, so a change to rounding or drawing there reaches them too.
 */
#include "game/battle/rules/Arithmetic.h"

#include "engine/base/Math.h"
#include "engine/base/Random.h"

namespace game::BattleUtils {
namespace {

using ElementParam::Element;

bool BeatsInCircle(Element self, Element target)
{
    using enum Element;
    return (self == FIRE && target == WIND) || (self == WIND && target == EARTH) || (self == EARTH && target == WATER)
        || (self == WATER && target == FIRE);
}

} // namespace

int Percent(int value, int64_t percent)
{
    return engine::ToInt(static_cast<float>(value) * static_cast<float>(percent) / 100.0f);
}

int64_t WidePercent(int64_t value, int64_t percent)
{
    return engine::ToInt64(static_cast<double>(value) * static_cast<double>(percent) / 100.0);
}

// Cuts off the share, not the result: 99 less 50 percent is 99 - 49 = 50, while Percent(99, 50) is
// 49.
int AddPercent(int value, int64_t percent)
{
    return Sum(value, Percent(value, percent));
}

int Scaled(int value, float factor)
{
    return engine::ToInt(static_cast<float>(value) * factor);
}

int RandomInt(int min, int max)
{
    return engine::Random::Range(min, max);
}

float RandomFloat(float min, float max)
{
    return engine::Random::Range(min, max);
}

bool Roll(int64_t chance)
{
    // A chance of 1 wins on a 0 alone; 0 or less loses and 100 or more wins on every draw.
    return RandomInt(0, 100) < chance;
}

bool MaskHas(int mask, int member, int memberCount)
{
    if (member < 0 || member >= memberCount)
        return false;
    // Drops the digits right of the member's: for member 0 of 6, five divisions turn 100001 into
    // 1. Missing leading digits read as 0, and a digit other than 1 doesn't count.
    for (int place = memberCount - 1; place > member; --place)
        mask /= 10;
    return mask % 10 == 1;
}

float SpeedToActiveTime(int speed)
{
    // Integer division gives whole seconds: speeds up to 11 take 800 / 61 = 13, a speed of 350
    // takes 2. Above 750 the quotient is 0 and the floor of 0.1 applies.
    const int wholeSeconds = 800 / Sum(std::max(speed, 11), 50);
    return std::max(static_cast<float>(wholeSeconds), 0.1f);
}

bool IsLightAgainstDark(Element one, Element other)
{
    return (one == Element::LIGHT && other == Element::DARK) || (one == Element::DARK && other == Element::LIGHT);
}

bool IsFourWay(Element self, Element target)
{
    return BeatsInCircle(self, target) || IsLightAgainstDark(self, target);
}

bool IsFourWayWeak(Element self, Element target)
{
    return BeatsInCircle(target, self);
}

bool IsFourWay2(ElementParam::Element2 self, Element target)
{
    return IsFourWay(static_cast<Element>(self), target);
}

bool IsFourWay2Weak(ElementParam::Element2 self, Element target)
{
    return IsFourWayWeak(static_cast<Element>(self), target);
}

} // namespace game::BattleUtils
