// Sets one axis of an object's position or scale and keeps the others. Nothing in the game uses it yet.
#pragma once

#include "engine/scene/Placement.h"
#include "game/Prelude.h"

namespace game::TransformExtension {

void LocalPositionX(Placement& placement, float x);
void LocalPositionY(Placement& placement, float y);
void LocalPositionZ(Placement& placement, float z);

// In the world.
void PositionX(Placement& placement, float x);
void PositionY(Placement& placement, float y);
void PositionZ(Placement& placement, float z);

void LocalScaleX(Placement& placement, float x);
void LocalScaleY(Placement& placement, float y);
void LocalScaleZ(Placement& placement, float z);

} // namespace game::TransformExtension
