// The season as its pages reach it, and the three requests that keep it in step with the server. The model changes
// only when a reply has come.
#pragma once

#include "engine/scene/Task.h"
#include "game/data/kinds/SubResult.h"
#include "game/model/labyrinth/LabyrinthInfo.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/party/election/EditEquip.h"

namespace game::Labyrinth {

// The items that the labyrinth pays in.
constexpr int ELSE_CRYSTAL = 89, ELSE_LIGHTSTONE = 90;
constexpr auto BACKGROUND = "bac_036_02";

LabyrinthInfo& Season();
// In the order of the slots. Empty ones, and ids that are no longer elected, are left out.
std::vector<std::shared_ptr<LabyrinthUnitInfo>> MembersOf(const Party& party);
bool HasAnyUnit(const Party& party);

// What the reply holds is taken whatever its code.
TaskOf<SubResult> CallInfoAPI();
// All but its name.
Task CallSetPartyAPI(Party party);
// Those who lose a piece must be listed too: see EditEquip::GetChangedUnits.
Task CallEquipAPI(EditEquip::Changes equips);

} // namespace game::Labyrinth
