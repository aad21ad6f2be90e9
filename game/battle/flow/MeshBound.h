// Fits an actor's shadow to the model it was given. A monster's row may overrule the measured size by its model
// position.
#pragma once

#include "game/battle/flow/Side.h"

namespace game::MeshBound {

// Finds the root bone of the actor's model and sets the shadow. Answers the size that the model's bodies span.
Vec3 Model(BattleCharaObj& actor);

float SummonShadowScale(const BattleCharaObj& actor, float scale, float sizeX, float sizeZ);
bool MonsterShadowSizeCorrect(const BattleCharaObj& actor);
bool MonsterPositionDesignation(const BattleCharaObj& actor);
bool MonsterShadowCorrect(const BattleCharaObj& actor);

// No step of a battle uses these.
bool ModelCorrect(int masterId); // its model lies on its side
Vec3 CheckXYZ(const BattleCharaObj& actor, Vec3 extents); // corrected for that, or by the monster's row
Vec3 Map(const Object& map); // its size

} // namespace game::MeshBound
