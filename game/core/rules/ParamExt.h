// Words and numbers for the enumerations of units, weapons, players and chests, and the asset names of characters.
// A value outside a table raises.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/UnitParam.h"
#include "game/data/kinds/WeaponParam.h"
#include "game/model/FriendShip.h"
#include "game/model/TreasureColor.h"

namespace game::ParamExt {

std::string NotationName(UnitParam::Sex sex);
std::string NotationName(UnitParam::Job job);
int PathId(UnitParam::Job job); // the number of the job's picture
bool CheckPhysical(UnitParam::Job job); // its normal attack is no magic
int CharaId2VoiceEnum(int charaId);

// The asset name of the first unit of a character; empty if there is none.
std::string CompareUnitIdentificationName(int iconId);
// The same for a monster's icon id, which may also stand for one of the story's special enemies.
std::string CharaId2EnemyId2(int iconId);
// Sets the two asset names of a monster's actor. Only one character speaks with its unit's voice.
void CharaId2EnemyId(int iconId, std::string& identificationName, std::string& identificationEnemyName);

} // namespace game::ParamExt

namespace game::WaponParamExt {

std::string NotationName(WeaponParam::WeaponCategory category);
std::string GrowTypeName(WeaponParam::GrowType type);
UnitParam::Job EquipJob(WeaponParam::WeaponCategory category);

} // namespace game::WaponParamExt

namespace game::RelevanceEx {

std::string NotationName(Relevance relevance);

} // namespace game::RelevanceEx

namespace game::TreasureColorExt {

int SortPriority(TreasureColor color);

} // namespace game::TreasureColorExt
