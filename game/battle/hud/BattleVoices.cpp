/*
 * Chooses and plays the spoken lines and the music of a battle. A voice event picks a speaker and
 * a Voice number, GetCharaVoice turns the two into a sound key, and PlayVoice plays it. An empty
 * key means silence, so a missing speaker or name needs no check by the callers. Attack and damage
 * lines share an interval kept in the actor, and several events also hold back a line that is
 * still playing.
 */
#include "game/battle/hud/BattleVoices.h"

#include "engine/base/Random.h"
#include "engine/format/Format.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/SoundData.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/battle/SkillEffectData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/sound/SoundManager.h"

namespace game::BattleUtils {
namespace {

// A key's number is two more.
enum Voice {
    BEGIN = 0,
    WAVE = 1,
    WIN = 2,
    ATTACK_A = 3,
    ATTACK_B = 4,
    CRITICAL = 5,
    FINISH = 6,
    DAMAGE = 7,
    DYING = 8,
    DIE = 9,
    SKILL_A = 15,
    SKILL_B = 16,
    SKILL_C = 17,
    BOSS_BEGIN = 21,
    SKILL_D = 27,
    SKILL_E = 28,
};

constexpr int KEY_OFFSET = 2;
constexpr int ENEMY_TAKE_OFFSET = 1000; // of a character's lines as an enemy, where it has any
constexpr int FIRST_STORY_ENEMY_ICON = 80000;
constexpr int TRIO_BEGIN_KEY = 27, TRIO_WIN_KEY = 28;
constexpr float DYING_SHARE = 0.1f;

SoundManager& Sounds()
{
    return *Share::Get().soundMgr;
}

std::string KeyOf(const std::string& name, int number)
{
    // The number is padded to four digits: ATTACK_A is 3, so its key ends in 0005.
    return Format("Voice_Battle_{0}_{1:D4}", name, number);
}

// Three characters have lines for when they fight together.
bool IsOfTrio(const BattleCharaObj* actor)
{
    const int charaId = GetCharaId(*actor);
    return charaId == 141 || charaId == 142 || charaId == 160;
}

std::string TrioVoice(const BattleCharaObj& actor, int voice)
{
    // The shared lines need exactly three allies of the trio, and exist only for the beginning and
    // the win. Their numbers are already key numbers, so KEY_OFFSET is not added to them.
    const bool isShared = (voice == BEGIN || voice == WIN) && std::ranges::count_if(actor.Allies(), IsOfTrio) == 3;
    const int sharedKey = voice == BEGIN ? TRIO_BEGIN_KEY : TRIO_WIN_KEY;
    const std::string key = KeyOf(actor.identificationName, isShared ? sharedKey : voice + KEY_OFFSET);
    // A line that the sound table lacks becomes silence.
    return Tables().GetSoundDataTable().Contains(key) ? key : "";
}

std::string EnemyVoice(const BattleCharaObj& actor, int voice)
{
    // BEGIN as an enemy is 0 + 2 + 1000, so its key ends in 1002. If that line isn't to be used or
    // doesn't exist, the ordinary one ending in 0002 is taken. The caller must have checked
    // `mdata`.
    const std::string asEnemy = KeyOf(actor.identificationEnemyName, voice + KEY_OFFSET + ENEMY_TAKE_OFFSET);
    if (actor.mdata->icon_id < FIRST_STORY_ENEMY_ICON && Sounds().IsVoiceExists(asEnemy))
        return asEnemy;
    return KeyOf(actor.identificationEnemyName, voice + KEY_OFFSET);
}

void Say(const BattleCharaObj* actor, int voice)
{
    PlayVoice(GetCharaVoice(actor, voice));
}

void PlayUnlessHeard(const std::string& key)
{
    if (!Sounds().IsPlaying(key))
        PlayVoice(key);
}

const BattleCharaObj* AnyLiving(Side side)
{
    const int slot = SearchPartyRandom(side);
    return slot < 0 ? nullptr : side[slot].Get();
}

// The one in that slot, or else the first that lives.
const BattleCharaObj* Spokesman(Side side, size_t slot)
{
    // A negative index from VoiceBattleWin becomes a huge size_t, fails the first test and so
    // leads to the first living actor.
    if (slot < side.size() && side[slot]->IsAlive())
        return side[slot];
    const auto living = std::ranges::find_if(side, [](const BattleCharaObj* actor) { return actor->IsAlive(); });
    return living == side.end() ? nullptr : living->Get();
}

Voice SkillVoiceOf(const BattleCharaObj& unit)
{
    const int charaId = GetCharaId(unit);
    // Covers actors without unit data as well; their id counts as 0, so they get SKILL_B.
    if (!unit.udata || unit.udata->rarity != RarityParam::Rarity::SSR)
        return charaId == 3 ? SKILL_A : SKILL_B;
    if (charaId == 2 || charaId == 5)
        return SKILL_D;
    return charaId == 10 || charaId == 47 ? SKILL_C : SKILL_E;
}

std::string EffectVoiceOr(const SkillData& skill, std::string own)
{
    // An effect id of 0 means no effect. An effect's own voice goes before the character's, and an
    // empty voice_id leaves the character's in place.
    const SkillEffectData* effect = skill.effect_id != 0 ? FindSkillEffect(skill.effect_id) : nullptr;
    return effect && !effect->voice_id.empty() ? effect->voice_id : own;
}

} // namespace

std::string GetCharaVoice(const BattleCharaObj* actor, int voice)
{
    if (!actor)
        return {};
    // A unit's name goes before an enemy name. An actor with neither, or with an enemy name but no
    // monster data, has no voice.
    if (!actor->identificationName.empty())
        return IsOfTrio(actor) ? TrioVoice(*actor, voice) : KeyOf(actor->identificationName, voice + KEY_OFFSET);
    return actor->mdata && !actor->identificationEnemyName.empty() ? EnemyVoice(*actor, voice) : "";
}

void PlayVoice(const std::string& key)
{
    if (!key.empty())
        PlaySound(key);
}

bool CheckVoiceInterval(BattleCharaObj& actor)
{
    // True means that the actor must stay silent. False has already started the next interval, so
    // ask only when a line is about to be spoken.
    if (actor.voiceTime > 0)
        return true;
    actor.voiceTime = BattleCharaObj::VOICE_INTERVAL;
    return false;
}

int SearchPartyRandom(Side actors)
{
    // Returns -1 when nobody is left, which AnyLiving turns into a null speaker.
    return CheckAnnihilation(actors) ? -1 : AliveRandom(actors);
}

int GetCharaId(const BattleCharaObj& unit)
{
    return unit.udata ? unit.udata->chara_id : 0;
}

const SkillEffectData* FindSkillEffect(int id)
{
    // The sign is dropped, so 12 and -12 find the same record.
    return Tables().GetSkillEffectDataTable().Find(std::abs(id));
}

void VoiceBattleBegin(Side party, bool bossFlag)
{
    const BattleCharaObj* speaker = AnyLiving(party);
    // The boss line is used here only by a speaker with monster data; others open with BEGIN.
    Say(speaker, bossFlag && speaker && speaker->mdata ? BOSS_BEGIN : BEGIN);
}

void VoiceBattleBeginEnemy(Side monsters)
{
    for (const BattleCharaObj* monster : monsters) {
        if (monster->IsAlive())
            Say(monster, BEGIN);
    }
}

void VoiceBattleWave(Side party, bool bossFlag)
{
    Say(AnyLiving(party), bossFlag ? BOSS_BEGIN : WAVE);
}

void VoiceBattleWin(Side party, int index)
{
    PlayUnlessHeard(GetCharaVoice(Spokesman(party, index), WIN));
}

void VoiceBattleWinEnemy(Side monsters)
{
    Say(Spokesman(monsters, BOSS_SLOT), WIN);
}

void VoiceAttack(BattleCharaObj* attacker, bool critical)
{
    // A critical hit has its own line, and other attacks choose between two at random.
    if (attacker && !CheckVoiceInterval(*attacker))
        Say(attacker, critical ? CRITICAL : Random::Range(0, 2) == 1 ? ATTACK_A : ATTACK_B);
}

void VoiceDamage(BattleCharaObj& actor, int64_t damage)
{
    // The damage is taken off here, so this must be called before `hp` is lowered.
    const int64_t remaining = actor.chara->hp - damage;
    const bool isLow = remaining <= ToInt64(static_cast<float>(actor.chara->hpMax) * DYING_SHARE);
    // With hpMax 1000 the limit is 100: 150 hit points less 60 leave 90, which is low. The flag is
    // set even by a deadly blow, though that brings no line from here.
    const bool isFirstLow = isLow && !std::exchange(actor.isDying, true);
    // The first low blow speaks without asking for the interval, and doesn't restart it either.
    // Later blows wait their turn.
    if (remaining > 0 && (isFirstLow || !CheckVoiceInterval(actor)))
        PlayUnlessHeard(GetCharaVoice(&actor, isFirstLow ? DYING : DAMAGE));
}

void VoiceDie(const BattleCharaObj& actor)
{
    Say(&actor, DIE);
}

void VoiceFinish(const BattleCharaObj* killer)
{
    PlayUnlessHeard(GetCharaVoice(killer, FINISH));
}

void VoiceFinishEnemy(const BattleCharaObj* killer)
{
    Say(killer, FINISH);
}

void VoiceTandemSkill(const BattleCharaObj& actor)
{
    PlayUnlessHeard(GetCharaVoice(&actor, SKILL_B));
}

void VoiceSkill(const BattleCharaObj& actor, const SkillData& skill)
{
    PlayUnlessHeard(EffectVoiceOr(skill, GetCharaVoice(&actor, SkillVoiceOf(actor))));
}

void VoiceSkillEnemy(const BattleCharaObj& actor, const SkillData& skill)
{
    const std::string own = GetCharaVoice(&actor, SKILL_B);
    // For a monster's Tandem effect the monster's own line is kept, even if the effect has a
    // voice.
    PlayVoice(IsMonsterTandemEffect(skill.effect_id) ? own : EffectVoiceOr(skill, own));
}

void BGMBattle(const std::string& key)
{
    Sounds().Play(key, true);
}

void BGMBattleDouble(const std::string& key)
{
    Sounds().PlayDouble(key, true);
}

void BGMVictory()
{
    BGMBattle("Victory");
}

void BGMVictoryInFront()
{
    BGMBattle("VictoryInFront");
}

std::string GetBGMEnum(int bgmId)
{
    // Ids count from 1 and the sound manager's list from 0, so id 1 asks for entry 0.
    return Sounds().GetBgm(bgmId - 1);
}

} // namespace game::BattleUtils
