// The way from 64 bits to 32: what doesn't fit becomes the largest or the smallest number.
#pragma once

#include <algorithm>
#include <climits>
#include <cstdint>

namespace game::BattleUtils {

constexpr int SafeCast(int64_t value)
{
    return static_cast<int>(std::clamp<int64_t>(value, INT_MIN, INT_MAX));
}

} // namespace game::BattleUtils
