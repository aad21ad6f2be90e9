// Fetches what a battle shows from bundles, one at a time, and attaches it to the scene.
//
// A damaged asset, and any effect, portrait or camera that cannot be fetched, is left out. A map or model that cannot
// be fetched ends in the loader's dialog, and the task then never does.
#pragma once

#include "engine/scene/Task.h"
#include "game/battle/flow/Side.h"

namespace game {
class Battle;
namespace Kro {
class ParticleFade;
}
} // namespace game

namespace game::BattleLoading {

// False if the bundle holds no scene.
TaskOf<bool> CoLoadAssetMap(Battle& battle, int mapIdx);
void SpecialMapAttach(const Battle& battle);

// Model and portrait, and for a monster the glow that announces its skills.
Task CoLoadUnit(BattleCharaObj& unit);
Task CoLoadMonster(BattleCharaObj& monster);
// Only the model of its `mdata`, for an actor that stands on the party's side and doesn't fight.
Task CoLoadGuest(BattleCharaObj& guest);
// For developers: any other model. One that cannot be fetched leaves the actor without.
Task CoReplaceModel(BattleCharaObj& actor, int modelId);

// Each does nothing for a monster that has none.
Task CoLoadSkillMotionEffect(BattleCharaObj& monster);
Task CoLoadMonsterCamera(BattleCharaObj& monster);
Task CoLoadAura(BattleCharaObj& monster);
Task CoLoadEnvEffect(BattleCharaObj& monster);
void CheckEnemySummon(BattleCharaObj& monster);
void GetMonsterParts(BattleCharaObj& monster);
int BossTandemEffect(const BattleCharaObj& monster); // its number, or -1

Task CoLoadBurstTandem(Battle& battle);

// A hidden copy of the bundle's effect, on the monsters' layer; or none. The name has no extension.
TaskOf<Ref<Kro::ParticleFade>> CoLoadParticles(std::string bundle, Ref<Object> parent);

} // namespace game::BattleLoading
