// What all parts of the staging need: the way to the battle, and copies of what lies in bundles.
// Outside the battle's scene the first four raise.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/SceneParts.h"

namespace game::Stagehands {

BattleManager& Manager();
Battle& TheBattle();
Battle3d& Field();
BattleClass::CameraManager& Cameras();

// A hidden copy of the bundle's first template, named as that; nothing if the bundle or the parent is gone.
TaskOf<Ref<Object>> CoLoadCopy(std::string bundle, Ref<Object> parent);

// Puts it at the parent's origin, unturned and unscaled.
void Seat(Object& object, Object& parent);

// In a union or raid battle: counts a Tandem or a summon against the boss's special action, if that is being announced.
// Answers whether it was.
bool AddPreventPoint(int points);

} // namespace game::Stagehands
