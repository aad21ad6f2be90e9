// Draws one key from a table of weights, as a monster picks its target by hate. Weights count in thousandths.
#pragma once

#include "game/Prelude.h"

namespace game::Kro::Gacha {

using Weights = OrderedMap<int, float>;

constexpr float K = 1000;

int Key(const Weights& table); // -1 when nothing can be drawn
void PrintRate(const Weights& table);
// Draws `count` keys and tells how often each came.
std::string Sampling(const Weights& table, int count);

} // namespace game::Kro::Gacha
