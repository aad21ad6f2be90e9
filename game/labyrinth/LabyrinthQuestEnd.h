// Ends the labyrinth battle of the battle's save record without its result page, as giving up does.
#pragma once

#include "engine/scene/Task.h"
#include "game/net/messages/labyrinth/LabyrinthQuestMessages.h"

namespace game {

// Tells the server how party and monsters stand. The reply goes into the model's stock and into its labyrinth
// hand-over, which a refusal leaves without a party.
Task CoLabyrinthQuestEnd(SendLabyrinthQuestEnd::State state, std::array<bool, 3> mission = {});

} // namespace game
