// What the tables say about the quest in the battle's save record, for its result. Where they lack a row the answer is
// empty: the rewards are the player's all the same.
#pragma once

#include <string>

namespace game::FoughtQuest {

// Only the first win in the normal mode has one.
std::string DueEpilogue();
int MissionId(int battleId, int index);

} // namespace game::FoughtQuest
