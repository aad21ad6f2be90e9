// The colour of the chest that a drop comes in.
#pragma once

namespace game {

enum class TreasureColor { BROWN, SILVER, GOLD, PURPLE, RED };

} // namespace game
