// One actor of the field, a unit or a monster. The nine of them last as long as the scene and are filled anew.
//
// `chara` is the actor's entry in the battle's save record, so whatever happens to it is stored with the next save.
// An actor steps itself every frame, but never acts directly: it queues its attacks and skills with `Battle`.
// It fights on without a model, a portrait or any of its effects.
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/flow/WorkingRecords.h"
#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/UnitParam.h"
#include "game/model/Chara.h"
#include "game/model/Weapon.h"

namespace engine {
class Camera;
class FigureBody;
class HitBox;
class Material;
class Texture;
} // namespace engine

namespace game {

class AnimatorWrapper;
class BaseBattleInfo;
class Battle;
class BattleManager;
class BattleMeasure;
class BattleMotion;
class BattleUnitInfo;
class MonsterBehaviour;
class TreasureBoxes;
struct MonsterData;
struct UnitListData;

namespace Kro {
class ParticleFade;
class Shake;
} // namespace Kro

class BattleCharaObj : public Component {
public:
    static constexpr float VOICE_INTERVAL = 2;
    static constexpr float SHADOW_DEFAULT = 0.15f;

    bool IsAlive() const { return chara && chara->masterId != 0 && chara->hp > 0; }
    bool IsHpZero() const { return chara->hp <= 0; }
    bool IsEnd() const { return chara->masterId != 0 && !chara->deadEnd; } // the wave still waits for it
    bool IsFilled() const { return chara && chara->masterId != 0; }
    bool IsUnit() const { return chara->charaType == BattleClass::CharaType::UNIT; }
    bool IsMonster() const { return chara->charaType == BattleClass::CharaType::MONSTER; }
    int ModelId() const; // of a monster; 0 for a unit
    bool IsSummonModel() const { return ModelId() >= 90000; } // a very large one

    Battle& GetBattle() const;
    Side Allies() const; // itself included
    Side Enemies() const;
    BattleUnitInfo& UnitInfo() const; // `info`, of a unit
    void FloatText(std::string_view text) const;

    // Its life in the battle.
    void Clear();
    void ClearModel();
    void ClearATB() { chara->atb.time = 0; }
    void StartWaveUnit(bool resume);
    void StartWaveMonster();
    void Resume(); // shows what the record says; harmless on a fresh wave
    void Recovery(); // back from the dead, at full strength
    void Reappear(); // as a living actor
    void MakeReady(); // it acts almost at once, and has its skill
    Task CoDead();
    void EffctHide();
    void Model2NotActive();
    void RefreshElementIcons();
    void ShowHp(); // its gauge moves there
    void ResetHpGauge(); // and this is at once

    // For every hit taken.
    void CheckSkillGaugeAdd();
    void CheckDamageDefenseAdd();
    void CheckChargeSkillPrevent();

    // How it looks and moves.
    void ChangeColor(Color color, float strength); // takes that colour away; black restores it
    void CriticalColor();
    void SetShadow(bool flag);
    void SetShadowSize(float shadowSize, float shadowSizeY);
    void SetShadowLocal(float scale);
    void SetModelScale(float scale);
    void SetAttackMoveRotation(const BattleCharaObj& target);
    void AttackMovePosition();
    void AttackMovePosition2Target(const BattleCharaObj& target);
    bool DamageMovePosition(bool isHeavy); // false if it cannot be knocked back now
    void TandemOkEffect(bool isAdd);

    // Who it is.
    Ref<BattleManager> manager;
    Ref<BaseBattleInfo> info;
    Chara* chara = nullptr;
    int selfIndex = -1;
    const UnitListData* udata = nullptr; // of a unit
    const MonsterData* mdata = nullptr; // of a monster
    std::string charaName, identificationName, identificationEnemyName;
    ElementParam::Element element = ElementParam::Element::NONE;
    UnitParam::Job job{};
    Weapon weapon;
    BattleClass::MonsterWork monsterWork;
    int summonId = 0; // of a monster that is a summon
    int tandemId = 0, tandemRequireCount = 0;

    // What the rules note on it.
    BattleClass::TempParam tempParam;
    int equipmentPercent = 0;
    ElementParam::Element elementOverWrite = ElementParam::Element::NONE;
    ElementParam::Element elementEnchantBuffer = ElementParam::Element::NONE; // the element before an enchantment
    int abilityOverWrite = 0;
    float voiceTime = 0; // until it may speak again
    bool startFlag = false; // it is stepped
    bool tandemEntry = false;
    bool isSkillNotice = false; // a monster has announced its next skill
    bool isChainSkill = false;
    bool isAilmentAnomary = false; // tinted for an ailment
    bool isDying = false; // has said so
    bool isTapAction = false;
    bool shieldEffect = false; // a shield swallows the next spark
    bool skillTargetEmpty = false;
    bool isCalled = false; // a monster is on its way into this slot
    bool deathWait = false; // its death camera runs

    // Its parts in the template. The host's parent is where it stands.
    Ref<Object> obj; // steps and turns; holds the model
    Ref<Object> shadow, scaleObj, hitObject, gaugeObject, attackPosObject, auraObject, targetMarker;
    Ref<HitBox> boxCollider;
    Ref<BattleMotion> motion;
    Ref<BattleMeasure> measure;
    Ref<Kro::Shake> shake;
    Ref<TreasureBoxes> tresure;
    Ref<MonsterBehaviour> behaviour; // idle in a unit

    // What is loaded for it.
    Ref<Object> model, rootBone;
    Ref<FigureBody> mainMesh;
    bool specialModel = false;
    std::vector<std::shared_ptr<Material>> materialList;
    std::vector<Color> colorList; // their colours when loaded
    std::shared_ptr<Texture> cutInTexture, tandemTexture;
    Ref<AnimatorWrapper> tandemEffectAnimatorWrapper, breakCutinAnimatorWrapper;
    Ref<Camera> tandemCamera;
    Ref<Kro::ParticleFade> auraEffect, readyEffect;
    BattleClass::SkillMotionEffect skillMotionEffect;

    // Its measures.
    Vec3 customSize{0};
    float scaleXYZ = 1;
    Vec3 offset{0}; // of a monster, in this wave
    Vec3 offsetPos{0}, offsetHp{0}; // of a unit and of its gauge, in this wave
    float startAltitude = 0, startShadowSize = 0, startShadowSizeY = 0;

    // Sounds that a side makes at most once a second: what is left of that second.
    float regenSeCoolTime = 0, skillAvailableSeCoolTime = 0;
    // False while that time runs for any ally; otherwise it starts it.
    bool TakeTurnToSound(float BattleCharaObj::* coolTime);

private:
    void OnUpdate() override;
    void Action();
    void AdoptHpMax();
    void CountAttackWindows();
    void FillActiveTime();
    void FillSkillGauge();

    void ResumeAlive();
    void ResumeDead();
    void StandUp();
    void CreditDeath();
    Task CoBossFinish();
    void Vanish();
    Task CoHpGaugeHide();
    void Model2Grayscale();

    void ShadowTransform();
    void AttackMoveRotation();
    void AilmentStatusColor();
    bool IsCheckMoveBreak() const;
    Task CoCriticalColor();
    Task CoSlide(float perFrame, float distance);
    Task CoAttackStep();
    Task CoMeleeStep(Vec3 goal);
    Task CoKnockBack(float distance);

    int64_t hpMaxCopy = 0;
    bool gaugeFull = false;
    float attackTime = 0; // since it turned
    bool isAttack = false;
    TaskHandle move, criticalFlash;

    DESCRIBE(BattleCharaObj, (Component), obj, shadow, scaleObj, hitObject, gaugeObject, attackPosObject, auraObject,
        targetMarker, boxCollider, motion, measure, shake, tresure, behaviour)
};

} // namespace game
