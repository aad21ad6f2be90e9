// The ways to the battle's parts, and its sounds.
#include "game/battle/flow/Battle.h"

#include "engine/ui/Group.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleTandemDamage.h"
#include "game/battle/staging/BattleText.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/Fade.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/SoundData.h"
#include "game/data/records/battle/QuestWaveData.h"
#include "game/data/records/quests/QuestBattleData.h"
#include "game/framework/kro/ObjectManager.h"
#include "game/sound/SoundManager.h"

namespace game {

// Gives the rest of the battle its access to the actors, effects and cameras held by the manager's
// Battle3d, answers what kind of fight this is, and picks the sounds of a boss wave. CheckBossWave
// and CheckBossWaveSE store the wave's boss flags and sound keys, and the later sound calls read
// them, so both belong before the fighting of that wave. An empty key means silence. The victory
// sounds are guarded by flags that let each be asked for once.
REGISTER(Battle)

namespace {

// The wave's boss flags. The second kind keeps its music to the end.
constexpr int BOSS = 1, BOSS_WITH_OWN_MUSIC = 2;

} // namespace

Side Battle::Units() const
{
    return manager->battle3d->unitCharaObjArray;
}

Side Battle::Monsters() const
{
    return manager->battle3d->monsterCharaObjArray;
}

BattleCharaObj& Battle::Boss() const
{
    return *Monsters()[BOSS_SLOT];
}

// 102 is the monster in slot 2, and 4 is the unit in slot 4. A negative number, a slot past the
// end of the side or an unfilled slot gives null, so callers must check.
BattleCharaObj* Battle::FindOrigin(int origin) const
{
    const bool isMonster = origin >= MONSTER_ORIGIN_BASE;
    const Side side = isMonster ? Monsters() : Units();
    const int slot = isMonster ? origin - MONSTER_ORIGIN_BASE : origin;
    return slot >= 0 && slot < std::ssize(side) && side[slot]->IsFilled() ? side[slot].Get() : nullptr;
}

BattleEffectManager& Battle::Effects() const
{
    return *manager->battle3d->effectManager;
}

BattleClass::CameraManager& Battle::Cameras() const
{
    return *manager->battle3d->cameraManager;
}

bool Battle::IsLabyrinthBoss() const
{
    return BattleUtils::IsQuest(QuestType::Labyrinth)
        && SaveQB().labyrinth.subQuestType == BattleClass::Labyrinth::SubQuestType::LabyrinthBoss;
}

bool Battle::IsLabyrinthTimeUp() const
{
    return BattleUtils::IsQuest(QuestType::Labyrinth) && SaveQB().labyrinth.gameTime <= 0;
}

bool Battle::IsSingleBoss() const
{
    return BattleUtils::IsCoop() || IsLabyrinthBoss() || isSoroCoop;
}

bool Battle::IsSummonPlaying() const
{
    return SaveQB().summon.entry || coUnion->IsBurstTandemRun();
}

// Also stores the flags that BossVictoryInFront reads later. Without a wave the answer is false
// and the former flags stay. A wave may not hold more monsters than the array has places.
bool Battle::CheckBossWave(const QuestWaveData* wave)
{
    if (!wave)
        return false;
    std::ranges::transform(wave->monsters, bossFlagArray.begin(), &QuestWaveData::Monster::boss_flag);
    return std::ranges::any_of(bossFlagArray, [](int flag) { return flag == BOSS || flag == BOSS_WITH_OWN_MUSIC; });
}

void Battle::PlaySe(const std::string& key) const
{
    if (!manager->gamePause)
        PlaySound(key);
}

// Empty when the battle has no row in the master data.
std::string Battle::GetBattleBGM(bool isBoss) const
{
    const QuestBattleData* row = BattleUtils::GetBattleData();
    return !row ? "" : isBoss ? row->boss_bgm_id : row->normal_bgm_id;
}

void Battle::CheckBossWaveSE(const QuestWaveData& wave)
{
    for (const SoundPlayData& row : Tables().GetSoundPlayDataTable()) {
        // The keys must stand in the order of BossSound, which is used as the index. The search
        // goes on after a match, so the last row for the wave wins; with no match the former keys
        // remain.
        if (row.wave_id == wave.wave_id)
            bossSeArray = {
                row.battle_start_key, row.battle_end_key, row.battle_victory_front_key, row.battle_defeat_key};
    }
}

void Battle::CheckMonsterSe(BossSound sound) const
{
    if (!bossSeArray[sound].empty())
        PlaySound(bossSeArray[sound]);
}

// Stops either the death sound or the starting one; the other two kinds are not stopped from here.
void Battle::CheckMonsterSeStop(bool death) const
{
    if (const std::string& key = bossSeArray[death ? BossDeath : FightStart]; !key.empty())
        Share::Get().soundMgr->Stop(key);
}

void Battle::BossDeathSe()
{
    // The exchange marks the sound as used before it is tried, so a missing key uses up the one
    // chance as well.
    if (!std::exchange(isOnceVictorySe, true))
        CheckMonsterSe(BossDeath);
}

// Changes the music and plays a sound when the last living monster is nearly beaten. Expects to be
// called while that monster still counts as alive, since exactly one must be left.
void Battle::BossVictoryInFront(const BattleCharaObj& actor)
{
    // Strictly under a fifth: of 1000 hit points, 199 is enough and 200 is not.
    const bool isNearlyBeaten = actor.chara->hp < ToInt64(static_cast<float>(actor.chara->hpMax) * 0.2f);
    if (BattleUtils::CountAlive(Monsters()) != 1 || !isNearlyBeaten)
        return;
    // A party purely of monsters, or a boss with its own music, skips the music but still gets the
    // sound. A wave with no boss flag of either kind gets neither.
    if (!isPurelyMonsterParty && std::ranges::count(bossFlagArray, BOSS_WITH_OWN_MUSIC) == 0) {
        if (std::ranges::count(bossFlagArray, BOSS) == 0)
            return;
        BattleUtils::BGMVictoryInFront();
    }
    if (!std::exchange(isOnceVictoryInFrontSe, true))
        CheckMonsterSe(VictoryInFront);
}

} // namespace game
