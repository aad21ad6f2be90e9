// Who calls out what in a battle, and its music. A missing actor, or one without a voice, is silent.
#pragma once

#include "game/battle/flow/Side.h"

namespace game {
struct SkillData;
struct SkillEffectData;
} // namespace game

namespace game::BattleUtils {

// The key of an actor's voice with that number, or "".
std::string GetCharaVoice(const BattleCharaObj* actor, int voice);
void PlayVoice(const std::string& key);
// True while the actor's last attack or damage voice is too recent. Otherwise a new interval begins.
bool CheckVoiceInterval(BattleCharaObj& actor);
int SearchPartyRandom(Side actors); // a living one, or -1
int GetCharaId(const BattleCharaObj& unit);
const SkillEffectData* FindSkillEffect(int id); // whatever its sign

void VoiceBattleBegin(Side party, bool bossFlag);
void VoiceBattleBeginEnemy(Side monsters);
void VoiceBattleWave(Side party, bool bossFlag);
void VoiceBattleWin(Side party, int index);
void VoiceBattleWinEnemy(Side monsters);

// These serve both sides. VoiceDamage comes before the hit points are taken off.
void VoiceAttack(BattleCharaObj* attacker, bool critical);
void VoiceDamage(BattleCharaObj& actor, int64_t damage);
void VoiceDie(const BattleCharaObj& actor);

void VoiceFinish(const BattleCharaObj* killer);
void VoiceFinishEnemy(const BattleCharaObj* killer);
void VoiceTandemSkill(const BattleCharaObj& actor);
void VoiceSkill(const BattleCharaObj& actor, const SkillData& skill);
void VoiceSkillEnemy(const BattleCharaObj& actor, const SkillData& skill);

void BGMBattle(const std::string& key);
void BGMBattleDouble(const std::string& key);
void BGMVictory();
void BGMVictoryInFront();
std::string GetBGMEnum(int bgmId);

} // namespace game::BattleUtils
