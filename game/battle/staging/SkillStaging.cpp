/*
 * Stages a skill in separate strands: the cut-in, the camera, the motion and the effects. The
 * zooms run as tasks that share isZoom, zoomCharaIndex and currentCameraPos; in special battles
 * the way out returns to the position that the way in has saved, so the way in must come first.
 * SetSkillEffect settles caster, target and aim by the kind of skill, and Placer turns them into
 * paths for the battle's effects.
 */
#include "game/battle/staging/SkillStaging.h"

#include "engine/animation/Animator.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleCutinSkill.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/Stagehands.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(SkillStaging)

using namespace Stagehands;

namespace {

constexpr float MOTION_FADE = 0.1f;
// Degrees over the whole way. Monsters stand high on the screen, and a step towards them would lose their faces.
constexpr float TILT_TO_MONSTER = 17;
constexpr int FIRST_GENERAL_EFFECT = 1000; // those below belong to one skill
// Effects of skills for the whole party that don't play once on each healed member, or once amid the unhealed.
constexpr int PLAYS_FROM_CASTER = 101, HEALS_FROM_CASTER = 111, HEALS_AMID = 116, HEALS_AMID_2 = 147;

bool ShowsCutins()
{
    // This setting also governs the camera: through MayZoom, no zoom starts when cut-ins are off.
    return Share::Get().save.config.isSkillCutin;
}

// Where the follow camera has the view.
bool IsSpecialBattle()
{
    return BattleUtils::IsCoop() || TheBattle().isSoroCoop
        || SaveQB().labyrinth.subQuestType == BattleClass::Labyrinth::SubQuestType::LabyrinthBoss;
}

Vec3 ZoomTargetOf(const BattleCharaObj& caster)
{
    // Three slots make a row, so index 5 is in column 2 and shifts by 0.2 for a unit or 0.4 for a
    // monster, while index 4 is in column 1 and doesn't shift.
    const int column = caster.selfIndex % 3;
    const float shift = column == 0 ? -0.2f : column == 1 ? 0 : caster.IsUnit() ? 0.2f : 0.4f;
    return caster.Host().Parent()->LocalPosition() + Vec3(shift, 0, 0);
}

void FitMotionEffect(const BattleCharaObj& actor, Object& effect)
{
    const bool isOversized = actor.model && (actor.model->name == "90034" || actor.model->name == "90038");
    if (isOversized) {
        for (Object* child : effect.Children())
            child->SetLocalPosition({});
    }
    // The two oversized models get a smaller effect: a model_scale of 3 gives 2 instead of 3.
    effect.scale = Vec3(actor.mdata->model_scale / (isOversized ? 1.5f : 1));
    effect.SetLocalPosition(actor.Host().Parent()->LocalPosition());
}

void FadeInto(const BattleMotion& motion, std::string_view state)
{
    if (motion.animator)
        motion.animator->FadeInto(state, MOTION_FADE);
}

BattleCharaObj& MiddleOf(Side side)
{
    // Slot 1 is the middle of a single row of three, slot 4 that of three rows. A side with more
    // than three slots must therefore have at least five.
    return *side[side.size() > 3 ? 4 : 1];
}

// Places the effects of one use of a skill.
class Placer {
public:
    Placer(const SkillData& skill, bool isUnit) : skill(skill), isUnit(isUnit) {}

    void Between(BattleCharaObj& caster, BattleCharaObj& target) const
    {
        Place(caster, target, &caster.Host(), target.Host());
    }

    void FromModel(BattleCharaObj& caster, const BattleCharaObj& target, Object& aim) const
    {
        // The model may be null here; the effect's nodes then fall back on the caster's position
        // stored in the path.
        Place(caster, target, caster.model, aim);
    }

    void OverOwnSide(BattleCharaObj& caster, BattleCharaObj& target) const
    {
        // The cases depend on their order. Without healing, 101 goes from caster to target and
        // other ids below 1000 play once in the middle, as do the healing 116 and 147. General
        // effects of healing skills show nothing here. What remains plays on each living member
        // with a hit object, except 111, which plays on the caster alone.
        const int id = skill.effect_id;
        const bool unique = id < FIRST_GENERAL_EFFECT, heals = skill.heal_percent >= 1;
        BattleCharaObj& middle = MiddleOf(caster.Allies());
        if (unique && !heals && id == PLAYS_FROM_CASTER)
            return Between(caster, target);
        if (unique && (!heals || id == HEALS_AMID || id == HEALS_AMID_2))
            return Between(middle, middle);
        if (!unique && heals)
            return;
        for (BattleCharaObj* member : caster.Allies()) {
            if (member->IsAlive() && member->hitObject && (id != HEALS_FROM_CASTER || member == &caster))
                FromModel(*member, target, *member->hitObject);
        }
    }

private:
    void Place(const BattleCharaObj& caster, const BattleCharaObj& target, Object* trigger, Object& aim) const
    {
        const EffectPath path{trigger, &aim, caster.Host().WorldPosition(), aim.WorldPosition(), isUnit};
        TheBattle().Effects().SetEffect(&caster, &target, path, skill);
    }

    const SkillData& skill;
    bool isUnit;
};

Object& AimOf(const BattleCharaObj& caster, const BattleCharaObj& target, bool multi)
{
    // When the player has selected a boss part, a unit's skill for a single target aims at the
    // part's parent object. Otherwise the target's hit object serves, or its host if it has none.
    const BattleTarget& chosen = *TheBattle().target;
    if (!multi && caster.IsUnit() && chosen.isBossParts && chosen.isBossPartsSelect && chosen.parentObj)
        return *chosen.parentObj;
    return target.hitObject ? *target.hitObject : target.Host();
}

} // namespace

float SkillStaging::SetSkillCutin(BattleCharaObj& caster, const SkillData& skill)
{
    if (!ShowsCutins())
        return 0;
    BattleCutinSkill& cutin = *TheBattle().cutin->cutinSkill;
    cutin.Play(caster, skill, caster.IsUnit());
    return cutin.playTime();
}

void SkillStaging::SESkillInvocation()
{
    PlaySound("SkillInvocation");
}

bool SkillStaging::MayZoom() const
{
    return Cameras().camera->cameraPosType == 0 && !zoomCancel && ShowsCutins();
}

void SkillStaging::CameraZoomIn(BattleCharaObj& caster)
{
    // While the camera is in, a monster's call does nothing, and a unit's starts a new zoom only
    // for another index: after a zoom to 1, a call for 2 moves the camera and one for 1 doesn't.
    if (MayZoom() && !(isZoom && (caster.IsMonster() || caster.selfIndex == zoomCharaIndex)))
        zoomIn = Run(CoZoomIn(&caster));
}

void SkillStaging::CameraZoomOut(float cutinTime)
{
    if (MayZoom())
        zoomOut = Run(CoZoomOut(cutinTime));
}

void SkillStaging::ZoomCancel(bool battle_fin)
{
    // Once set, the flag stays: a later call with false doesn't allow zooms again.
    zoomCancel |= battle_fin;
    zoomIn.Stop();
    zoomOut.Stop();
}

Task SkillStaging::CoZoomIn(Ref<BattleCharaObj> caster)
{
    // Both are set before the wait, so a further call in that tenth of a second already finds a
    // zoom under way.
    zoomCharaIndex = caster->selfIndex;
    isZoom = true;
    co_await Seconds(0.1);

    Ref<BattleCamera> camera = Cameras().camera;
    // Saved for CoZoomOut, which returns here in special battles.
    currentCameraPos = camera->Host().LocalPosition();
    const Vec3 start = IsSpecialBattle() ? currentCameraPos : camera->cameraDefaultPos;
    if (IsSpecialBattle())
        Cameras().kamera->run = false;
    const Vec3 target = ZoomTargetOf(*caster);
    const float slowness = BattleUtils::IsReaction(*caster) ? 1 : 5;
    // Either way the loop takes three frames, but a larger slowness shortens the way: with 1, t
    // runs 0, 0.2, 0.4 and stops at 40 percent; with 5 it runs 0, 0.04, 0.08 and stops at 8
    // percent. The tilt towards a monster ends at 6.8 or 1.36 degrees accordingly.
    for (float t = 0; t < 0.5f / slowness; t += 0.2f / slowness) {
        camera->SetTilt(caster->IsMonster() ? TILT_TO_MONSTER * t : 0);
        camera->Host().SetLocalPosition(Lerp(start, target, t));
        co_await NextFrame();
    }
}

Task SkillStaging::CoZoomOut(float cutinTime)
{
    co_await Seconds(cutinTime);
    Ref<BattleCamera> camera = Cameras().camera;
    // Starts from wherever the camera is now, since the way in stops short of its target and may
    // have been cut off.
    const Vec3 start = camera->Host().LocalPosition();
    const Vec3 target = IsSpecialBattle() ? currentCameraPos : camera->cameraDefaultPos;
    const float tilt = camera->Tilt();
    for (float t = 0; t < 1; t += 0.1f) {
        camera->SetTilt(Lerp(tilt, 0, t));
        camera->Host().SetLocalPosition(Lerp(start, target, t));
        co_await NextFrame();
    }
    if (IsSpecialBattle())
        Cameras().kamera->run = true;
    // The last step of the loop is at about 0.9, so the exact end is set here.
    camera->Host().SetLocalPosition(target);
    camera->SetTilt(0);
    isZoom = false;
}

Task SkillStaging::CoSkillMotionEffect(Ref<BattleCharaObj> actor)
{
    Ref<BattleMotion> motion = actor->motion;
    // A copy, so that all steps below work on the same effect even if the actor's field changes
    // during a wait.
    const BattleClass::SkillMotionEffect effect = actor->skillMotionEffect;
    motion->skillmotion = true;
    if (!BattleUtils::IsCoop() && effect.self && actor->mdata)
        FitMotionEffect(*actor, *effect.self);
    // Holds the motion back for as long as the skill's entry is set; skillmotion is already true
    // meanwhile.
    co_await While([&] { return actor->chara->skill.entry; });

    Hide(effect.root);
    Show(effect.root);
    FadeInto(*motion, BattleUtils::IsColossus4(*actor) ? "skill_ef" : BattleMotion::SKILL);
    if (!effect.soundKey.empty())
        PlaySound(effect.soundKey);
    co_await Seconds(motion->skillTime);

    // An actor that died during the motion keeps its state, which a fade to idle would override.
    if (actor->IsAlive())
        FadeInto(*motion, BattleMotion::IDLE);
    co_await Seconds(MOTION_FADE);
    motion->skillmotion = false;
    Hide(effect.root);
    co_await NextFrame();
}

Task SkillStaging::CoSetAttackMoveRotation(Ref<BattleCharaObj> caster, Ref<BattleCharaObj> target, float delay)
{
    if (delay != 0)
        co_await Seconds(delay);
    caster->SetAttackMoveRotation(*target);
}

Task SkillStaging::SetSkillEffect(
    Ref<BattleCharaObj> caster, Ref<BattleCharaObj> target, const SkillData* skill, Ref<BattleCharaObj> lowestHpAlly)
{
    if (!caster->model || !target || !target->model)
        co_return;
    co_await NextFrame();

    const Placer place(*skill, caster->IsUnit());
    const Side targetSide = caster->Enemies();
    const bool support = BattleUtils::IsSupportSkill(*skill), multi = HasAreaTarget(*skill);
    // A skill with an area target is staged on slot 1 of the other side, whichever target was
    // passed in.
    if (multi)
        target = targetSide[1];
    // Tested before the support cases, so that a magic circle lies amid the enemies even if the
    // skill is a supporting one.
    if (skill->effect_id == EffectId::MAGIC_CIRCLE)
        co_return place.Between(*caster, MiddleOf(targetSide));
    if (support && multi)
        co_return place.OverOwnSide(*caster, *target);
    if (support) {
        // The ally with the lowest HP becomes both caster and target, so the effect starts and
        // ends on it. Without such an ally it stays on the caster.
        if (skill->target == SkillParam::TargetType::SINGLE_HP_LOWER && lowestHpAlly)
            caster = lowestHpAlly;
        target = caster;
    }
    if (skill->effect_id != EffectId::DEBUFF)
        co_return place.FromModel(*caster, *target, AimOf(*caster, *target, multi));
    // A debuff plays once on each living enemy, even for a single target, and aims at the host
    // instead of the hit object.
    for (BattleCharaObj* victim : targetSide) {
        if (victim->IsAlive())
            place.FromModel(*caster, *victim, victim->Host());
    }
}

} // namespace game
