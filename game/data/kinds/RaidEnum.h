// Difficulty and state of a raid boss, and how the raid list shows them.
#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"

#include <string>

namespace game {

namespace RaidEnum {

ENUM(Difficulty, Normal, Hard, Expert, Nightmare, Rare)

// Alive; alive and joined; defeated with rewards waiting; defeated and about to return.
ENUM(NodeState, NORMAL, JOING, ACCEPTANCE, GENERATING)

} // namespace RaidEnum

namespace RaidEnumExt {

std::string_view NotationName(RaidEnum::Difficulty difficulty);
std::string InfoDesc(RaidEnum::NodeState state);
engine::Color InfoColor(RaidEnum::NodeState state);

} // namespace RaidEnumExt

} // namespace game
