// From a boss to its rooms. These end on the page that they started from, or with the request for the next one.
#pragma once

#include "engine/scene/Task.h"
#include "game/multiplayer/union/model/UnionBosses.h"

namespace game {

class MainManager;

// Asks whether to host or to look for a room, and a host for the difficulty.
Task CoCoopDialogue(Ref<MainManager> manager, int unionId);
// If the player has or recovers the AP: on to the support summons, and from there to the room's creation.
Task CoGoCreatePage(Ref<MainManager> manager, UnionBattle::UnionQuest quest);

} // namespace game
