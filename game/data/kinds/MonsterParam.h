// What a monster is, and what happens to it when it is broken or goes berserk.
#pragma once

#include "engine/base/Enum.h"

namespace game {

namespace MonsterParam {

// NONE is the race of lifeless things, KOU that of shelled ones.
ENUM(RaceType, BRUTE, BIRD, NONE, KOU, BUG, GHOST, DEVIL, GOD, DRAGON, HUMAN, MONSTER, MAX)

ENUM(AttackType, PHYSICAL_ATTACK, MAGIC_ATTACK)

} // namespace MonsterParam

namespace MonsterBBParam {

ENUM(StatusType, NONE, DEBUFF_AILMENT_CLEAR, HP_HEAL, ATTACK_UP, SKILL_READY, SKILL_ALL_READY, DEFENSE_DOWN, SILENT)

} // namespace MonsterBBParam

} // namespace game
