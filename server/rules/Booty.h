// A quest's battle in the tables, what its monsters drop, and the eleven lists in which a reply tells of it.
#pragma once

#include "server/rules/Call.h"

namespace server {

// Each monster drops one of its wave's stacks or pieces; its units and summons fall on the first clear,
// and now and then later; its magic stones until the player has them.
std::vector<Drop> RollDrops(Call& call, const Row& battle, bool isFirstClear);

// [wave, monster, chest, motion], for the battle to show.
Value DropRecord(const Drop& drop);

// Gives the drops to the player.
Value CollectBooty(Call& call, const std::vector<Drop>& drops);

// Empty for a quest that has no battle (any more).
const Row& BattleOf(Call& call, int questId, bool isHard = false);
// False for an empty row, and for a battle of which the tables lack a wave or a monster.
bool CanBeFought(Call& call, const Row& battle);

// The rows of the battle's waves, in order.
std::vector<const Row*> WavesOf(Call& call, const Row& battle);
void CountVictory(Call& call, const Row& battle, int times); // and its monsters, for the achievements

} // namespace server
