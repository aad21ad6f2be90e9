// The kinds of battle. The numbers are stored in the battle's save file.
#pragma once

#include "game/Prelude.h"

namespace game {

ENUM(QuestType, MainNormal, Character, Event, Union, Raid, Labyrinth, Arena)

// The list that a quest was picked from.
enum class QuestTypeID { MainQuest, CharaQuest, EventQuest, ItemQuest };

} // namespace game
