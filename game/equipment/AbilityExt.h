// How an ability of a piece of equipment is worded, with its value. Empty for the ability NONE.
#pragma once

#include <string>

namespace game {

struct AbilityData;

namespace AbilityExt {

// The name, then the value with its sign: "攻撃アップ+12".
std::string ToName(const AbilityData& data, int value);
std::string ToName(const AbilityData& data, float value);

std::string ToDescription(const AbilityData& data, int value);

} // namespace AbilityExt

} // namespace game
