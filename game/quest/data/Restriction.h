// Which parties a quest admits, by their units' element, rarity or job.
#pragma once

#include "game/data/records/quests/QuestMissionData.h"
#include "game/model/Party.h"

namespace game {

struct QuestListData;

// Null for none.
const QuestRestrictionData* RestrictionOf(const QuestListData& quest, bool isHard);

// With a least number, so many units must match. Without one all must, and of several values each must be there.
// Other kinds of restriction admit anyone. A unit that the player no longer has counts as an empty slot.
bool ContainsRestriction(const QuestRestrictionData& restriction, const Party::Slots& party);

} // namespace game
