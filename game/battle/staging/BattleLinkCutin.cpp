/*
 * Stages a Tandem from loading to the return to the field. CoSet loads what is missing, checks the
 * actor and runs CoTandem3d, which plays the cut-in for a unit, then the Tandem's own scene, then
 * a flash, and lets BackToField undo what the scenes changed. `tandemEntry` on an actor holds back
 * those who wait in CoWait, and CoExit clears it some time after the scene. `cullingMaskRestore`
 * is true while a Tandem is on stage, and `effectStop` cuts its scenes short. Whatever a scene
 * moves, hides or scales must be put back in EndUnitCutin or BackToField.
 */
#include "game/battle/staging/BattleLinkCutin.h"

#include "engine/animation/Animator.h"
#include "engine/format/Format.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/rules/Vocabulary.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleCutinSkill.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/BattleSky.h"
#include "game/battle/staging/Stagehands.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/Fade.h"
#include "game/core/utils/CrashReport.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/framework/kro/Anime.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(BattleLinkCutin)

using namespace Stagehands;

namespace {

constexpr float CUTIN_FIELD_OF_VIEW = 60;
constexpr float MONSTER_SCALE = 1.3f; // while a unit's Tandem plays
constexpr Vec3 PARTY_AS_VICTIMS{0.33f, 0, -0.21f};
constexpr float FLASH_STEP = 0.303f;

const SkillData& SkillOf(const TandemSkillData& row)
{
    return BattleUtils::FindSkill(row.skill_type);
}

// The one monster that a unit's Tandem strikes, if it strikes only one.
BattleCharaObj* SingleVictim(const BattleCharaObj& starter, const TandemSkillData& row)
{
    const SkillData& skill = SkillOf(row);
    const bool isSingle = skill.target == SkillParam::TargetType::SINGLE && BattleUtils::IsAttackSkill(skill);
    return starter.IsUnit() && isSingle ? TheBattle().target->Aimed() : nullptr;
}

const TandemSkillData* SoundRowOf(const BattleCharaObj& starter)
{
    // A negative id means that the actor has no Tandem. A unit's sound comes from the row of its
    // weapon, a monster's from its own tandemId.
    if (starter.tandemId < 0)
        return nullptr;
    return starter.IsUnit() ? BattleUtils::GetWeaponTandemSkillData(starter.weapon.tandemMId)
                            : BattleUtils::GetTandemSkillData(&starter, starter.tandemId);
}

// Models, not their holders, whose tasks must go on; and no shadow stays behind.
void ShowLiving(Side side, bool shown, const BattleCharaObj* spared = nullptr)
{
    for (BattleCharaObj* member : side) {
        // The dead are left out both ways, so that showing the side again doesn't bring back a
        // fallen member's model.
        if (member != spared && member->IsAlive() && member->model) {
            member->model->SetActive(shown);
            member->SetShadow(shown);
        }
    }
}

void ShowFieldEffects(bool shown)
{
    TheBattle().Effects().SetPlayersShown(shown);
    TheBattle().cutin->cutinSkill->SetRootObj(shown);
}

void PutPartyBack()
{
    for (BattleCharaObj* unit : TheBattle().Units())
        BattleCamera::SetUnitTransformParent(*unit, TheBattle().specialMap);
}

void MonsterSetPos(bool onSpecialMap)
{
    if (BattleUtils::IsCoop())
        BattleCamera::SetMonsterTransformParent(TheBattle().Boss(), onSpecialMap);
}

Vec3 StandOf(const BattleCharaObj& actor)
{
    return actor.Host().Parent()->LocalPosition();
}

// Shows the side that the Tandem acts on, where its scene expects it.
void ArrangeCast(BattleCharaObj& starter, const TandemSkillData& row)
{
    const bool attack = BattleUtils::IsAttackSkill(SkillOf(row));
    // True when a monster attacks or a unit's Tandem isn't an attack, as both act on the party. A
    // unit's attack and a monster's support act on the monsters.
    const bool onParty = attack != starter.IsUnit();
    for (BattleCharaObj* opponent : starter.Enemies())
        opponent->SetModelScale(starter.IsUnit() ? MONSTER_SCALE : 1);
    Cameras().camera->SetCullingMask(onParty, !onParty, false, true);
    if (onParty)
        BattleCamera::SetUnitPosTandem();
    if (onParty && attack) {
        Field().unitRoot->SetLocalPosition(PARTY_AS_VICTIMS);
        Field().unitRoot->SetDegrees({0, 180, 0});
    }
    // What follows is for a unit's attack alone, the one case left.
    if (onParty || !attack)
        return;
    // Comes before the stands are read, because StandOf takes the place of the actor's parent.
    MonsterSetPos(false);
    const Vec3 middle = StandOf(TheBattle().Boss());
    if (TheBattle().isSoroCoop)
        starter.tandemEffectAnimatorWrapper->Host().SetLocalPosition(middle);
    if (const BattleCharaObj* victim = SingleVictim(starter, row))
        Field().tandemRoot->SetLocalPosition(StandOf(*victim) - middle);
}

Task CoFlash()
{
    Ref<Fade> fade = TheBattle().fade;
    // The fader is shared, so its speed and wait are kept and given back in the callback, which
    // holds copies of its own. This task ends after 0.1 seconds and can't be relied on to do it.
    const float speed = std::exchange(fade->speed, FLASH_STEP), wait = std::exchange(fade->wait, 0);
    fade->SetColor(1, 1, 1);
    fade->In([=] {
        fade->SetColor(0, 0, 0);
        fade->speed = speed;
        fade->wait = wait;
    });
    co_await Seconds(0.1);
}

} // namespace

bool BattleLinkCutin::IsEntry(const BattleCharaObj* ignoreCharaObj) const
{
    // With null for the ignored actor, every entry counts.
    return std::ranges::any_of(TheBattle().charaObjList,
        [&](const BattleCharaObj* other) { return other != ignoreCharaObj && other->tandemEntry; });
}

Task BattleLinkCutin::CoWait(Ref<BattleCharaObj> ignoreCharaObj)
{
    co_await While([&] { return IsEntry(ignoreCharaObj); });
}

Task BattleLinkCutin::CoSet(Ref<BattleCharaObj> charaObj, int skillId)
{
    actor = charaObj;
    cullingMaskRestore = true;
    // A load begun ahead may still run, perhaps for another actor. Once it is done, CoLoad adds
    // what this actor lacks.
    co_await loading;
    co_await CoLoad(charaObj);
    // Must follow the load, as the check wants the actor's effect object to be there.
    const TandemSkillData* row = CheckStaging(*charaObj, skillId);
    if (!row) {
        Destroy(skydome);
        // The entry is given up on failure too, or the others would wait in CoWait for good.
        cullingMaskRestore = charaObj->tandemEntry = false;
        co_return;
    }
    Show(skydome);
    linkName->text = row->name;
    linkDesc->text = row->description;
    Record(*charaObj, *row);
    Field().map.SetEffectObject(false);
    effectStop = false;
    co_await CoTandem3d(charaObj, row);
    // Not awaited: the caller goes on as soon as the field is back, while the actor's entry lasts
    // a little longer.
    Run(CoExit(charaObj, row));
}

void BattleLinkCutin::LoadAhead(BattleCharaObj& charaObj)
{
    // A call during a running load is dropped; CoSet loads for its own actor in any case.
    if (!loading.IsRunning())
        loading = Run(CoLoad(&charaObj));
}

// Side by side; what is there already is kept.
Task BattleLinkCutin::CoLoad(Ref<BattleCharaObj> starter)
{
    const int id = starter->IsUnit() ? starter->weapon.tandemMId : starter->tandemId;
    std::vector<TaskHandle> loads = {Run(CoLoadSkydome()), Run(CoLoadBigHitDamage()),
        Run(TheBattle().CoLoadTandemObj(starter, id, "model/tandem"))};
    if (starter->IsUnit())
        loads.push_back(Run(CoLoadCutinData(starter)));
    for (const TaskHandle& load : loads)
        co_await load;
}

Task BattleLinkCutin::CoLoadSkydome()
{
    if (!skydome)
        skydome = co_await CoLoadCopy("map/skybox_tandem_sphere", Field().field);
}

Task BattleLinkCutin::CoLoadCutinData(Ref<BattleCharaObj> starter)
{
    if (!cutinAnimator) {
        const Ref<Object> model = co_await CoLoadCopy("model/tandem/tandem_unit", Field().field);
        cutinAnimator = model ? model->Find<Animator>() : nullptr;
    }
    if (!aura)
        aura = co_await CoLoadCopy("effect/battleeffect/ef_link_unit_aura", Field().field);
    // Done even when nothing was loaded, since a model or aura that was kept may still sit with
    // the unit that used it before.
    if (cutinAnimator)
        Seat(cutinAnimator->Host(), *starter->Host().Parent());
    if (aura)
        Seat(*aura, starter->Host());
}

Task BattleLinkCutin::CoLoadBigHitDamage()
{
    // The first entry stands for the whole array, as the loop below fills all of it in one go.
    // After a failed load it stays empty, and the next Tandem tries again.
    if (bigDamageHitObj.front())
        co_return;
    const Ref<Object> first = co_await CoLoadCopy("effect/battleeffect/ef_bigdamage_hit", Field().tandemRoot);
    if (!first)
        co_return;
    first->SetLayerBelow(Layer::Tandem);
    for (Ref<Object>& hit : bigDamageHitObj)
        hit = &hit == &bigDamageHitObj.front() ? first.Get() : &Copy(*first, Field().tandemRoot);
}

const TandemSkillData* BattleLinkCutin::CheckStaging(const BattleCharaObj& starter, int skillId) const
{
    const int id = starter.tandemId;
    const TandemSkillData* row = nullptr;
    if (id < 0 || !starter.tandemEffectAnimatorWrapper) {
        // The number in the report tells the cases apart: 0 for an actor without a Tandem id, 1
        // for an effect object that isn't there, and 2, below, for an id without a row.
        const int fault = id < 0 ? 0 : 1;
        Utils::CrashReport(
            "CoSet()", Format("#tandem{0}:id={1}, {2}, skillId={3}", fault, id, starter.charaName, skillId));
    } else if (row = BattleUtils::GetTandemSkillData(&starter, id); !row) {
        Utils::CrashReport("CoSet()", Format("#tandem2:id={0}, skillId={1}", id, skillId));
    }
    return row;
}

void BattleLinkCutin::Record(const BattleCharaObj& starter, const TandemSkillData& row)
{
    if (BattleUtils::IsQuest(QuestType::Union))
        TheBattle().coUnion->logList.push_back({.type = SendCoopUpdate::Log::Type::Tandem, .v = row.id});
    // The union log above takes both sides; the count and the prevent points are for units only.
    if (!starter.IsUnit())
        return;
    ++SaveQB().tandemCount;
    if (BattleCoSkill::IsUnionAction(starter))
        unsendTandem = !AddPreventPoint(BattleClass::PreventPointTandem);
}

bool BattleLinkCutin::Plays(const Animator* animator) const
{
    // `effectStop` makes the waiting loops end early, except in the second tutorial, where the
    // scene plays to its end.
    return Kro::Anime::IsPlay(animator) && (!effectStop || Manager().isTutorial2);
}

Task BattleLinkCutin::CoTandem3d(Ref<BattleCharaObj> starter, const TandemSkillData* row)
{
    Cameras().sky->Set(Field().map.tandemMaterial);
    TheBattle().UiShow(false);
    if (starter->IsUnit())
        co_await CoUnitCutin(starter, row);
    co_await CoTandemEffect(starter, row);
    // The field is put back 0.1 seconds after the flash begins, not when it has ended.
    co_await CoFlash();
    BackToField(*starter);
}

Task BattleLinkCutin::CoUnitCutin(Ref<BattleCharaObj> starter, const TandemSkillData* row)
{
    BeginUnitCutin(*starter, *row);
    while (Plays(cutinAnimator)) {
        // Set anew in each frame, so that a change made elsewhere during the cut-in doesn't last.
        Cameras().camera->SetCullingMask(true, false, false, true);
        if (aura && starter->hitObject)
            aura->SetWorldPosition(starter->hitObject->WorldPosition());
        co_await NextFrame();
    }
    EndUnitCutin(*starter);
}

void BattleLinkCutin::BeginUnitCutin(BattleCharaObj& starter, const TandemSkillData& row)
{
    Show(rootObj);
    ShowFieldEffects(false);
    ShowLiving(starter.Allies(), false, &starter);
    // If the Tandem strikes one monster, the others vanish here. EndUnitCutin shows the allies
    // only, so these monsters stay hidden through the Tandem's scene until BackToField.
    if (const BattleCharaObj* victim = SingleVictim(starter, row))
        ShowLiving(starter.Enemies(), false, victim);
    starter.motion->Play(BattleMotion::SKILL);
    // Set after the skill motion has begun. EndUnitCutin clears it before it plays the idle
    // motion, and that order should be kept.
    starter.motion->disable = true;

    BattleLookAt& lookat = *Cameras().lookat;
    lookat.targetObj = starter.hitObject ? starter.hitObject : starter.rootBone;
    lookat.run = true;
    Show(cutinAnimator);
    Show(aura);
    // Without the model or its node the camera isn't mounted, and merely turns to the unit through
    // `lookat`.
    if (Object* boom = cutinAnimator ? cutinAnimator->Find("rotate/distance") : nullptr) {
        Camera& camera = *Cameras().subCamera;
        Cameras().camera->Mount(*boom);
        camera.fieldOfView = BattleUtils::FOV(CUTIN_FIELD_OF_VIEW);
        camera.Host().SetLocalPosition({0, 0, lookat.z});
        camera.Host().SetDegrees({0, 180, 0});
    }
    BattleUtils::VoiceTandemSkill(starter);
}

void BattleLinkCutin::EndUnitCutin(BattleCharaObj& starter)
{
    Cameras().lookat->run = false;
    Cameras().camera->Unmount();
    ShowLiving(starter.Allies(), true);
    Hide(aura);
    Hide(rootObj);
    Hide(cutinAnimator);
    starter.motion->disable = false;
    starter.motion->Play(BattleMotion::IDLE);
    starter.motion->PlayCrossFadeIdle(BattleMotion::IDLE);
    PutPartyBack();
    ShowFieldEffects(true);
}

Task BattleLinkCutin::CoTandemEffect(Ref<BattleCharaObj> starter, const TandemSkillData* row)
{
    ArrangeCast(*starter, *row);
    // If the cut-in was already cut short, the sound isn't started at all, and one that runs is
    // stopped.
    if (effectStop)
        StopEffectSound();
    else if (const TandemSkillData* sounding = SoundRowOf(*starter))
        PlaySound(sounding->sound_key);

    Show(starter->tandemEffectAnimatorWrapper);
    const Ref<Camera> lens = starter->tandemCamera, camera = Cameras().subCamera;
    // Mounted on the parent of the scene's camera, so that the local position and rotation copied
    // below give the same view.
    if (lens)
        Cameras().camera->Mount(*lens->Host().Parent());
    while (Plays(starter->tandemEffectAnimatorWrapper->GetAnimator())) {
        if (lens) {
            camera->Host().SetLocalPosition(lens->Host().LocalPosition());
            camera->Host().rotation = lens->Host().rotation;
            camera->fieldOfView = BattleUtils::FOV(lens->fieldOfView);
        }
        co_await NextFrame();
    }
}

void BattleLinkCutin::BackToField(BattleCharaObj& starter)
{
    Battle3d& field = Field();
    BattleCamera& camera = *Cameras().camera;
    // From here on no Tandem counts as on stage, which CoExit reads when its time is up.
    cullingMaskRestore = effectStop = false;
    camera.SetCullingMask(true, true, true, false);
    camera.Unmount();
    camera.SetCamera(true);
    // CoSet switched these off for any quality; they return only if the player hasn't chosen low
    // quality.
    field.map.SetEffectObject(!Share::Get().save.config.isLowQuality);
    field.map.tandemMaterial = nullptr;
    Cameras().sky->Set(field.map.mapMaterial);
    TheBattle().UiShow(true);

    field.unitRoot->SetLocalPosition({});
    field.unitRoot->SetDegrees({});
    field.tandemRoot->SetLocalPosition({});
    // ArrangeCast gave the opponents a fixed scale, so each gets its own back.
    for (BattleCharaObj* opponent : starter.Enemies())
        opponent->SetModelScale(opponent->scaleXYZ);
    ShowLiving(TheBattle().Monsters(), true);
    PutPartyBack();
    MonsterSetPos(true);

    // The actor's reference is emptied before the object goes. Each Tandem uses up its effect
    // object, and the next has to load a new one to pass CheckStaging.
    Destroy(std::exchange(starter.tandemEffectAnimatorWrapper, nullptr)->Host());
    Destroy(skydome);
    camera.Run(camera.CoCameraChangeCullingMask());
}

Task BattleLinkCutin::CoExit(Ref<BattleCharaObj> starter, const TandemSkillData* row)
{
    // Leaves 0.2 seconds for each hit and 0.3 on top: five hits hold the entry for 1.3 seconds.
    co_await Seconds(SkillOf(*row).damage_count * 0.2 + 0.3);
    // By now the same actor may have begun another.
    if (!cullingMaskRestore || actor != starter)
        starter->tandemEntry = false;
}

void BattleLinkCutin::StopEffectSound()
{
    SoundManager& sounds = *Share::Get().soundMgr;
    // Goes by the actor of the latest CoSet, and does nothing before the first one or when that
    // sound isn't playing.
    if (const TandemSkillData* row = actor ? SoundRowOf(*actor) : nullptr; row && sounds.IsPlaying(row->sound_key))
        sounds.Stop(row->sound_key);
}

} // namespace game
