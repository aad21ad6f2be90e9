// Stages a Tandem: a unit's cut-in, the Tandem's own scene under its own camera, a white flash back to the field; and
// then shows its hits. Everybody else asks here whether a Tandem is in progress.
//
// The caller sets the actor's `tandemEntry`. A Tandem that can't be staged is reported, and the caller goes on.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Animator;
class Text;
} // namespace engine

namespace game {

class BattleCharaObj;
struct TandemSkillData;

class BattleLinkCutin : public Component {
public:
    bool IsEntry(const BattleCharaObj* ignoreCharaObj = nullptr) const;
    Task CoWait(Ref<BattleCharaObj> ignoreCharaObj = {});

    // Begins to load what the staging of that actor's Tandem needs, so that it starts without a pause.
    void LoadAhead(BattleCharaObj& charaObj);
    // `skillId` is only for reports.
    Task CoSet(Ref<BattleCharaObj> charaObj, int skillId = -1);
    void StopEffectSound();
    static bool IsTandemEffect() { return true; }

    // The hits on one monster, from the three lists below. `element` is a weakness struck, `elementWeak` a resistance.
    // With `partsIdx` it shows the hits on the monster's part, in that row.
    Task CoDamageHit(Ref<BattleCharaObj> charaObj, Ref<BattleCharaObj> selfCharaObj, bool isMoveStop, bool element,
        bool elementWeak, int partsIdx = -1);
    // Waits for that, at most three seconds.
    Task CoDamaging();

    bool unsendTandem = false; // the last one came while the boss announced nothing
    bool effectStop = false; // the player wants to skip the staging
    // By monster slot; the skill fills them before its first hit.
    std::vector<std::vector<int>> damageList, partsDamageList;
    std::vector<int> amountDamage;

private:
    Task CoLoad(Ref<BattleCharaObj> starter);
    Task CoLoadSkydome();
    Task CoLoadCutinData(Ref<BattleCharaObj> starter);
    Task CoLoadBigHitDamage();
    const TandemSkillData* CheckStaging(const BattleCharaObj& starter, int skillId) const;
    void Record(const BattleCharaObj& starter, const TandemSkillData& row);
    bool Plays(const Animator* animator) const;
    Task CoTandem3d(Ref<BattleCharaObj> starter, const TandemSkillData* row);
    Task CoUnitCutin(Ref<BattleCharaObj> starter, const TandemSkillData* row);
    void BeginUnitCutin(BattleCharaObj& starter, const TandemSkillData& row);
    void EndUnitCutin(BattleCharaObj& starter);
    Task CoTandemEffect(Ref<BattleCharaObj> starter, const TandemSkillData* row);
    void BackToField(BattleCharaObj& starter);
    Task CoExit(Ref<BattleCharaObj> starter, const TandemSkillData* row);
    Task CoDamage(Ref<BattleCharaObj> monster, int place);

    Ref<Object> rootObj; // the panel with these two
    Ref<Text> linkName, linkDesc;

    Ref<Animator> cutinAnimator;
    Ref<Object> aura, skydome;
    std::array<Ref<Object>, 5> bigDamageHitObj;
    Ref<BattleCharaObj> actor;
    TaskHandle loading;
    bool cullingMaskRestore = false; // the staging owns the camera's layers
    int displays = 0; // of hits, that run

    DESCRIBE(BattleLinkCutin, (Component), rootObj, linkName, linkDesc)
};

} // namespace game
