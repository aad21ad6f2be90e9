// The end of the labyrinth battle in the battle's save record, as the server is told of it.
#pragma once

#include "engine/scene/Task.h"
#include "game/net/messages/labyrinth/LabyrinthQuestMessages.h"

namespace game {

// How party and monsters stand. A win leaves no monster.
SendLabyrinthQuestEnd LabyrinthEndRequest(SendLabyrinthQuestEnd::State state, std::array<bool, 3> mission);
// What every outcome brings: the units and the gauge go into the labyrinth's hand-over, the toll leaves the stock.
void ApplyLabyrinthEnd(const ReceiveLabyrinthQuestEnd& reply);

// Both, without a result page, as giving up does. A refusal leaves the hand-over without a party.
Task CoLabyrinthQuestEnd(SendLabyrinthQuestEnd::State state, std::array<bool, 3> mission = {});

} // namespace game
