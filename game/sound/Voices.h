// The voice lines of units, and the choice of who calls out the game's title.
#pragma once

#include "game/Prelude.h"

namespace game {

ENUM(UnitVoiceType, NONE, TITLE_CALL, BATTLE_START, WAVE_PROGRESS, WIN, GIVEN_DAMAGE_A, GIVEN_DAMAGE_B,
    CRITICAL_GIVEN_DAMAGE, FINISH_GIVEN_DAMAGE, TAKE_DAMAGE_A, DYING, UNABLE_TO_FIGHT, MURMUR_A, MURMUR_B, MURMUR_C,
    MURMUR_D, MURMUR_E, SKILL_A, SKILL_B, SKILL_C, PARTY_EDIT, UNIT_GET, EQUIPMENT, BOSS_BATTLE_START, TRAINING,
    LIMIT_BREAK, REWARD, SKILL_D, SKILL_E, SKILL_F, SKILL_G)

} // namespace game

namespace game::Utils {

// The sound key of a line. An unknown unit is a data error and raises.
std::string GetUnitVoiceStr(int masterId, int voiceId);
void PlayUnitVoice(int masterId, int voiceId);
void PlayUnitVoice(int masterId, UnitVoiceType voiceType);

// Draws one of six voices and stores it in the main save file, where the title screen finds it.
void SetTitleCall();

} // namespace game::Utils
