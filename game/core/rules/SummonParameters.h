// The rule that makes a summon's skills and treaty out of its master row and its arousal.
#pragma once

namespace game {
struct Summon;
}

namespace game::Utils {

// At the arousal of the player's own; a summon that isn't owned leaves the record alone.
void SetParamSummon(Summon& summon, int masterId);
// An unknown summon leaves the record alone, and an unknown skill the values that it would give.
void SetParamSummon(Summon& summon, int masterId, int arousal);

} // namespace game::Utils
