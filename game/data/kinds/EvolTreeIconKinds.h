// What an icon of the evolution tree does (IconType), and as what it is drawn and named (IconStatus).
#pragma once

#include "engine/base/Enum.h"

#include <string_view>

namespace game::EvolTree::Util {

ENUM(IconType, STATUS, ABILITY, TREE, SKILL, TANDEM)

ENUM(IconStatus, NONE, HP, ATTACK, AGI, ABILITY, TREE, SKILL, BURST_SKILL)

std::string_view ToName(IconStatus status);

// The letter in the names of the kind's sprites.
std::string_view ToIdentifier(IconStatus status);

} // namespace game::EvolTree::Util
