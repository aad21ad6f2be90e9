// What a monster does beside its normal attacks: it draws skills by its phase, announces and enters them for the action
// queue, plays its special skills at two thresholds, and is broken or goes berserk for a time. It lives on the actor's
// object and is stepped by the actor.
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/flow/Side.h"

namespace game {

struct Chara;
struct MonsterData;

namespace Kro {
class ParticleFade;
}

class MonsterBehaviour : public Component {
public:
    void Clear(); // for another monster
    void StartWave(); // a monster without a stored queue makes its first decision on its first step
    void Resume(); // the effects of a stored break or berserk
    void DecideFirst();
    void Step();

    // After one of its skills: a monster with the ability uses another at once.
    void MonsterChainSkill(int nowSkillId);
    void BossBerserkClear();
    void HideModeEffects();

    // Thresholds that it is already below when the player meets it are not played.
    void RaidEntrySpecialSkill();
    void LabyrinthResume();

private:
    using ModeEffects = std::array<Ref<Kro::ParticleFade>, 2>;

    Chara& Stats() const;
    const MonsterData& Row() const;
    bool IsBelow(int percent) const;
    bool HasReached(int threshold) const;

    void Decide();
    void CheckRemainHp();
    void NextPhase();
    int SlotsInPhase() const;
    void HpPhase(bool reset);
    Task CoDecisionSkill(int slot, bool reset);
    Task CoAwaitCharge();
    void QueueSkill(int slot);
    void Enter(int skillId, float fadeTime);
    void SetReady(int skillId, int slot);
    bool IsDueForNotice(int slot) const;
    void ResetCooltime(bool isFull);
    void ChargeSkillCoolTime();
    bool FollowTutorial();
    void TutorialResetCooltime();

    void CheckMonsterspecialSkill();
    Task CoSpecialSkill();
    void EndSpecialSkill(int threshold);
    Task CoMonsterChainSkill(int nowSkillId);

    void CountBreak();
    void CountBerserk();
    void CheckModes();
    Task CoBeginBreak();
    Task CoBeginBerserk();
    Task CoSetEffect(bool isBreak);
    void BerserkClear();
    void Tell(const std::string& particle, const std::string& text) const;

    Ref<BattleCharaObj> actor;
    bool isInitSkill = false; // the first decision is made
    bool isMonsterSkillNotice = false;
    bool isWaitSkillRun = false; // a count-down runs
    int prePhase = 0;
    int preDecisionSkillIndex = -1; // the slot of the queued skill
    int decisionSkillIndex = -1; // the slot whose draw announced it
    int bufferSkillId = 0, bufferSkillNextId = 0; // the normal skills, during special ones
    TaskHandle specialSkill, modeChange;
    ModeEffects breakArray, berserkArray;

    DESCRIBE(MonsterBehaviour, (Component), actor)
};

} // namespace game
