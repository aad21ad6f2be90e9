// Books what a battle or an expedition gave into the model, and makes of it what its result shows.
//
// A chest of an unknown colour is shown as a brown one, and an unknown reason for a drop as none. What the tables lack
// is left out.
#pragma once

#include "game/model/result/BootyParam.h"
#include "game/model/result/ResultNet.h"

namespace game {

BootyParam ExtractAddStockParam(const BootyNet& net);

// Gives the units their new experience. One that the player doesn't own is left out.
std::vector<PartyExpParam> ExtractPartyExp(const SharedList<PartyExpNet>& net);

// Makes the event, which the tables must have, the open one, and books its currency.
void ApplyPointEvent(const PointEventParam& points);

// The units whose voices and pictures the screens that follow will want.
std::vector<int> UnitsIn(const BootyParam& booty);

} // namespace game
