// The elements of units, monsters and weapons, and of a skill's damage (Element2).
#pragma once

#include "engine/base/Enum.h"

#include <string_view>

namespace game {

namespace ElementParam {

ENUM(Element, FIRE, WATER, EARTH, WIND, LIGHT, DARK, NONE, MAX)

ENUM(Element2, FIRE, WATER, EARTH, WIND, LIGHT, DARK, NONE, UNKWON, EMPTY, MAX)

} // namespace ElementParam

namespace ElementParamExt {

// Empty for MAX and for numbers that name no element.
std::string_view NotationName(ElementParam::Element element);

} // namespace ElementParamExt

} // namespace game
