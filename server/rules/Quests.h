// Which quests are open to a player.
//
// The main story opens quest by quest, a chapter's hard mode with its last quest. A character's quests open by the
// level of a unit of that character, an event's while the event is open, and its hidden one after all the others.
#pragma once

#include "server/rules/Call.h"

namespace server {

constexpr int SkipTicket = 74;

// The ordinary ones, after those that the player holds of running events: an item's column `event_id` names its event.
std::vector<Goods> SkipTickets(Call& call);

enum class QuestType { Main, Character, Event };

QuestType TypeOf(const Row& quest);
bool IsOpen(Call& call, int questId, bool isHard);
int HiddenQuestBehind(Call& call, int questId); // an open one of the same event; 0 for none

// An empty record for a quest that was never started.
QuestRecord RecordOf(const Player& player, int questId, bool isHard);
int TriesToday(const Call& call, int questId, bool isHard);

// For the rewards of any kind of battle.
int LevelOf(Call& call, const Row& battle); // of its strongest monster
Value RewardUnits(Call& call, const Party& party, int exp);
Value LenderRecord(Call& call, int64_t id);

} // namespace server
