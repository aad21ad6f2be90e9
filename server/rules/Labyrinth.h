// What the labyrinth's rules share: its season, and the ways through its floors.
//
// Each player's season begins with their visit and ends with the offers (host/Season.h); the town then sleeps until
// 4:00. An election lasts until 4:00. Stones, save points and parties outlast the seasons.
#pragma once

#include "server/rules/Call.h"

namespace server {

namespace Master {
constexpr Table LabyrinthIcons{"LabyrinthData", "id", "labyrinth_icon_type"};
constexpr Table LabyrinthLines{"LabyrinthData", "id", "from_icon_id"};
constexpr Table LabyrinthBattles{"LabyrinthTypeData", "id", "labyrinth_battle_type"};
} // namespace Master

enum class IconType { Quest, SavePoint, HiddenMap, NormalMap, Begin, Scenario };
enum Colour { Blue, Red, Green };

// The first 4:00 in Japan after that time.
int64_t NextReset(int64_t time);
bool IsInSeason(const Call& call);
bool IsElected(const Call& call);
CorpsUnit& ElectedUnit(Call& call, int id); // refuses any other
CorpsParty& CorpsPartyNumber(Call& call, int number); // from 1
// Whether an elected unit has one of these pieces of equipment on.
bool CorpsWearsAny(const Call& call, const Value& uniqueIds);

// Refuses an icon of another type, or one to which no way is open yet.
const Row& ReachedIcon(Call& call, int iconId, IconType type);
bool IsLost(Call& call, const Row& icon); // an update has taken its battle or story
const Row& BattleAt(Call& call, const Row& icon); // of QuestBattleData
bool IsBossAt(Call& call, const Row& icon);
// [kind, id, count now, count paid]
Value PaidRecord(const Player& player, const Goods& paid);

} // namespace server
