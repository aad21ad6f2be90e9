// The controller of the scene "Battle": it sets a battle up, presents each wave, runs the main loop and ends it.
//
// The state of the fight is the save record itself (`SaveQB()`), so any save can be resumed. Actors only queue what
// they want to do; the main loop takes one action at a time. Every hit goes through `Damage` and every heal through
// `Heal`. Missing art never holds a battle up; missing master data ends it with a dialog.
//
// Each group of operations below has a source file of its own.
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/flow/WorkingRecords.h"

#include <deque>

namespace engine {
class Camera;
class Group;
} // namespace engine

namespace game {

class AnimatorWrapper;
class BattleCoRaid;
class BattleCoSkill;
class BattleCoUnion;
class BattleDefeated;
class BattleEffectManager;
class BattleFooter;
class BattleHeader;
class BattleLog;
class BattleManager;
class BattleMenu;
class BattleTandemDamage;
class BattleTarget;
class BattleText;
class BattleTutorial;
class BattleTutorial2;
class Fade;
struct MonsterData;
struct QuestWaveData;
struct SkillData;

namespace BattleClass {
class CameraManager;
class Cutin;
} // namespace BattleClass

namespace Kro {
class ObjectManager;
}

class Battle : public Component {
public:
    static constexpr float attackInterval = 0.3f, skillInterval = 0.3f; // the queue's rest after each

    // The keys of `bossSeArray`.
    enum BossSound { FightStart, BossDeath, VictoryInFront, Defeat };

    // How an attacker is shown striking.
    struct Swing {
        bool hit = false; // a spark follows
        bool isEnemySummonSkill = false, tandem = false; // these bring their own staging
        const SkillData* skill = nullptr;
        bool isPartsAttack = false;
    };

    Side Units() const;
    Side Monsters() const;
    BattleCharaObj& Boss() const;
    BattleCharaObj* FindOrigin(int origin) const; // a unit's slot or 100 + a monster's; null for anything else
    BattleEffectManager& Effects() const;
    BattleClass::CameraManager& Cameras() const;
    bool IsLabyrinthBoss() const;
    bool IsLabyrinthTimeUp() const;
    bool IsSingleBoss() const; // shown in the large panel
    bool IsSummonPlaying() const; // or a co-op burst

    // Set-up.
    void InitOnce();
    void Init(); // the record's present wave
    void ChangeGraphicQuality(); // to the player's setting
    void SwitchLevel(int level); // 0 is the light one
    static void MakeUnbeatable(Side side); // for the first tutorial

    // Waves and the main loop.
    Task CoStartWave();
    void StartMainLoop();
    void StopMainLoop(); // a party that a late blow fells is then offered no continue
    bool CheckBossWave(const QuestWaveData* wave);
    void TimeLeap(float time);
    int DropWait(bool win) const;
    void UiShow(bool on);
    void WindowClose();
    bool IsMenuPause() const;
    void EndCamera();

    // The action queue.
    Task CoQuickEntry();
    Task CoMotionWait(Ref<BattleCharaObj> actor);
    BattleCharaObj* GetTargetChara(const BattleCharaObj& attacker);
    int UnitTargetIdx(int monsterSlot) const; // drawn by hate; -1 if no unit lives

    // Normal attacks.
    void QueueAttack(BattleCharaObj& attacker, BattleCharaObj& victim);
    Task CoAttack(Ref<BattleCharaObj> attacker, Ref<BattleCharaObj> victim);
    // After a hit: the damage that is thrown back, then the victim's counter.
    Task CoAttack2(Ref<BattleCharaObj> attacker, Ref<BattleCharaObj> victim, int damageReflection);
    Task CoAttackEffect(Ref<BattleCharaObj> attacker, Ref<BattleCharaObj> victim, Swing swing);
    // The spark. False if a shield swallowed it.
    bool HitEffect(BattleCharaObj& attacker, BattleCharaObj& victim, bool isPartsAttack = false);
    void UnionActionPreventDamage(BattleCharaObj& attacker, const BattleCharaObj& victim);

    // Hits, heals and deaths.
    bool Damage(BattleCharaObj& actor, int damage, const Blow& blow = {}); // true if it killed
    int DamageCutAbility(BattleCharaObj& actor, int damage, bool summon);
    void DamageSound(BattleCharaObj& actor, BattleCharaObj* attacker, bool isMoveStop, int damage);
    void BerserkCheck(BattleCharaObj& actor, bool isUnion);
    void Heal(BattleCharaObj& actor, int heal, bool critical = false);
    void DrainHeal(BattleCharaObj& actor, int heal, bool critical = false); // a second later
    void AssimilationHeal(BattleCharaObj& actor, int heal, bool critical = false) { DrainHeal(actor, heal, critical); }
    void Dead(); // starts the deaths that are due
    void CheckDie(bool die, const BattleCharaObj& actor);

    // Loading during the fight.
    Task CoLoadMonster2(int masterId, int lv, int hpPercent); // calls a monster into a free slot
    Task CoLoadSkillMotionEffect2(Ref<BattleCharaObj> actor, std::string effectKey);
    Task CoLoadTandemObj(Ref<BattleCharaObj> actor, int tandemId, std::string assetPath);

    // The end. BattleEnd.cpp tells the whole rule.
    void End(bool win, bool resumeHp0);
    bool IsEnding() const { return isEnding; } // a victory or a defeat is being shown
    bool Leave() { return !std::exchange(isLeaving, true); } // false if another way out has been taken
    Task CoEndMotion();
    void SetMissionFlag();
    void OnExit(int choice); // of the defeat's windows: 1 goes on, 0 leaves
    void OnRestart();
    void OnResult();
    void Abandon(std::optional<std::string> text = {}); // discards the stored battle, and leaves with an error
    Task CoErrorExit(bool toTitle, std::optional<std::string> text = {});

    // Resumption.
    void Resume();
    void RestoreContinueState();
    void ShowBreakGauge(int breakCount);

    // Sounds.
    void PlaySe(const std::string& key) const; // unless the game is paused
    std::string GetBattleBGM(bool isBoss) const;
    void CheckBossWaveSE(const QuestWaveData& wave);
    void CheckMonsterSe(BossSound sound) const;
    void CheckMonsterSeStop(bool death) const;
    void BossDeathSe(); // once in a battle
    void BossVictoryInFront(const BattleCharaObj& actor);

    // The scene.
    Ref<BattleManager> manager;
    Ref<BattleHeader> header;
    Ref<BattleFooter> footer;
    Ref<BattleTarget> target;
    Ref<BattleClass::Cutin> cutin;
    Ref<BattleDefeated> defeated;
    Ref<BattleMenu> menu;
    Ref<BattleLog> log;
    Ref<BattleCoSkill> skill;
    Ref<BattleCoUnion> coUnion;
    Ref<BattleCoRaid> raid;
    Ref<BattleTandemDamage> tandemDamage;
    Ref<Kro::ObjectManager> numberObjectManager;
    Ref<BattleText> battleText;
    Ref<Fade> fade;
    Ref<Group> layer2; // what follows the actors: their gauges and numbers
    Ref<AnimatorWrapper> wipe; // between waves
    Ref<Object> tutorialRoot;
    Ref<BattleTutorial> tutorial; // each only in its own battle
    Ref<BattleTutorial2> tutorial2;

    // What kind of battle this is.
    int waveMax = 0;
    int mapIdx = 0;
    bool specialMap = false;
    bool isSoroCoop = false; // a co-op boss, fought alone
    bool isResumeBattle = false;
    bool isPurelyMonsterParty = false;
    std::optional<float> startTime; // until the first wave stands
    // Where the server says that a labyrinth battle was left.
    int waveContinue = -1;
    std::array<int, 3> monsterHpArray{-1, -1, -1};

    // The fight.
    bool mainLoop = false; // without it nobody acts, and no touch is taken
    bool activeTimePause = false; // an action is starting: every gauge waits
    std::vector<Ref<BattleCharaObj>> charaObjList; // the units, then the monsters
    std::deque<BattleClass::AttackObj> attackObjList;
    std::deque<BattleClass::SkillObj> skillObjList;
    Ref<BattleCharaObj> skillCharaObj; // the unit whose skill is being carried out
    int preUnitSkillId = 0, preMonsterSkillId = 0; // the last that each side used
    int sortIndex = 0; // later numbers are drawn on top

private:
    void OnPause(bool paused) override;
    Task CoMainLoop();
    void ClearQueues();
    Task CoCallMonster(Ref<BattleCharaObj> monster, const MonsterData* row, int lv, int hpPercent);
    Task CoWin();
    Task CoLose();
    bool CheckContinue() const;

    TaskHandle mainLoopTask;
    bool isEnding = false;
    bool isLeaving = false;
    std::array<int, 3> bossFlagArray{};
    std::array<std::string, 4> bossSeArray;
    bool isOnceVictoryInFrontSe = false, isOnceVictorySe = false;

    DESCRIBE(Battle, (Component), manager, header, footer, target, cutin, defeated, menu, log, skill, coUnion, raid,
        tandemDamage, numberObjectManager, battleText, fade, layer2, wipe, tutorialRoot, SwitchLevel)
};

} // namespace game
