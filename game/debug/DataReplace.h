// Puts fixed test records into the loaded tables, until those are loaded again. Nothing in the game uses it yet.
#pragma once

#include "game/Prelude.h"

namespace game::BattleUtils {

void SkillDataReplace(int id); // and the effect that it named; the skill must exist
void SkillEffectDataReplace(int id);
void SummonMasterReplace(int id);

} // namespace game::BattleUtils
