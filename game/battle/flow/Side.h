// The actors of one side, by slot: six for the party, three for the wave. An empty slot holds an actor that is not
// alive. A side is a view of arrays that last as long as the scene, so tasks may take it by value.
#pragma once

#include "game/Prelude.h"

#include <span>

namespace game {

class BattleCharaObj;

using Side = std::span<const Ref<BattleCharaObj>>;

constexpr int BOSS_SLOT = 1; // of the wave, in battles against a single boss
constexpr int MONSTER_ORIGIN_BASE = 100; // where a status names who gave it, monster n is this plus n

} // namespace game
