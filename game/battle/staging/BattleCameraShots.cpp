// The scripted shots.
#include "game/battle/staging/BattleCamera.h"

#include "engine/animation/Animator.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/Group.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/Stagehands.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/Anime.h"
#include "game/framework/kro/ObjectUtils.h"

namespace game {

using namespace Stagehands;

namespace {

// The path, below a rig, of the node that carries the camera.
constexpr const char* BOOM = "rotate/distance";
constexpr int GODDESS = 80; // a character who stands taller than the others

bool Plays(AnimatorWrapper& rig)
{
    return Kro::Anime::IsPlay(rig.GetAnimator());
}

auto EndOrTouch(Ref<AnimatorWrapper> rig)
{
    // The rig is captured by value, because the condition is tested after this function has
    // returned.
    return Until([rig] { return !Plays(*rig) || Kro::Utils::GetMouseButton(); });
}

void SetLens(float fieldOfView, float nearLimit)
{
    Cameras().subCamera->fieldOfView = BattleUtils::FOV(fieldOfView);
    Cameras().subCamera->nearLimit = nearLimit;
}

} // namespace

// Films the party and then the monsters. The first rig is merely hidden, as the second shot takes
// the camera over directly; the one EndShot at the end restores view, layers and lens for both.
Task BattleCamera::CoCameraStart()
{
    const Ref<BattleClass::CameraAnim> rigs = Cameras().cameraAnim;
    co_await CoStartShot(rigs->startUnitAnimatorWrapper, true);
    Hide(rigs->startUnitAnimatorWrapper);
    co_await CoStartShot(rigs->startMonsterAnimatorWrapper, false);
    EndShot(*rigs->startMonsterAnimatorWrapper, false);
}

Task BattleCamera::CoStartShot(Ref<AnimatorWrapper> rig, bool ofUnits)
{
    // One side is seen at a time, so the other can't stand in the picture.
    SetCullingMask(ofUnits, !ofUnits, true, false);
    Show(rig);
    if (TheBattle().specialMap) // the party stands wider there, and the boss elsewhere
        rig->Play("StartSpecial");
    Mount(rig->Host());
    SetLens(40, 0.2f);
    co_await EndOrTouch(rig);
}

Task BattleCamera::CoCameraEntry()
{
    const Ref<AnimatorWrapper> rig = Cameras().cameraAnim->entryAnimatorWrapper;
    // Without a rig the monsters play no entry motion either.
    if (!rig)
        co_return;
    for (BattleCharaObj* monster : TheBattle().Monsters()) {
        if (!monster->IsAlive())
            continue;
        // `|=` can set these flags but not clear them, so one that was set elsewhere survives.
        monster->motion->isSpecialBossEntry |= !BattleUtils::IsReaction(*monster);
        monster->motion->isSpecialBossAttack |= BattleUtils::IsColossus(*monster);
        monster->motion->PlayCrossFadeIdle(BattleMotion::ENTRY);
    }
    co_await CoCameraAnime(rig, false);
}

Task BattleCamera::CoCameraDeath(Ref<BattleCharaObj> charaObj, std::string animName)
{
    const Ref<BattleMotion> motion = charaObj->motion;
    const Ref<AnimatorWrapper> rig = Cameras().cameraAnim->deathAnimatorWrapper;
    if (animName.empty())
        animName = BattleMotion::DEATH;
    // With no rig to time the scene, the motion's own death time sets the wait.
    if (!rig) {
        motion->PlayCrossFade(animName);
        co_await Seconds(motion->deathTime);
        co_return;
    }
    motion->Play(animName);
    // Set after Play, so that the death motion has been started, and held until the shot is over.
    motion->disable = true;
    co_await CoCameraAnime(rig, true);
    motion->disable = false;
}

Task BattleCamera::CoCameraAnime(Ref<AnimatorWrapper> rig, bool death)
{
    Show(rig);
    BeginBossShot(*rig, death);
    co_await EndOrTouch(rig);
    // A rig that still plays here means that a touch ended the wait, so the sounds are dealt with
    // just in that case.
    if (Plays(*rig))
        TheBattle().CheckMonsterSeStop(death);
    EndShot(*rig, death);
    for (BattleCharaObj* unit : death ? TheBattle().Units() : Side())
        unit->info->DispObj(false);
}

Task BattleCamera::CoTutorialCameraAnime(Ref<AnimatorWrapper> rig, bool death, std::string animName)
{
    if (animName.empty())
        Show(rig);
    else
        rig->Play(animName);
    BeginBossShot(*rig, death);
    // `rig` is a parameter and lives in the task's frame, so capturing it by reference holds for
    // the whole wait.
    co_await While([&] { return Plays(*rig); });
    EndShot(*rig, death);
}

void BattleCamera::BeginBossShot(AnimatorWrapper& rig, bool death)
{
    // A rig without this node leaves the camera where it hangs. A node without a "Camera" child
    // moves it but keeps the present lens.
    if (Object* boom = rig.Find(BOOM)) {
        Mount(*boom);
        if (const Camera* lens = boom->Find<Camera>("Camera"))
            SetLens(lens->fieldOfView, lens->nearLimit);
    }
    SetCullingMask(false, true, true, false);
    TheBattle().layer2->alpha = 0;
    if (death)
        TheBattle().UiShow(false);
}

// Undoes what BeginBossShot and CoStartShot changed, and must be given the same `death` as the
// start, or the interface would stay hidden. SetCamera comes last and replaces the shot's lens,
// taking a near limit of 0.2 back to 0.01.
void BattleCamera::EndShot(AnimatorWrapper& rig, bool death)
{
    Unmount();
    Hide(rig.Host());
    SetCullingMask(true, true, true, false);
    TheBattle().layer2->alpha = 1;
    if (death)
        TheBattle().UiShow(true);
    SetCamera(true);
}

Task BattleCamera::CoCameraQuestClear(bool summonMap, int idx)
{
    const Ref<AnimatorWrapper> rig = Cameras().cameraAnim->clearArrayAnimatorWrapper.at(idx);
    const BattleCharaObj& hero = *TheBattle().Units()[idx];
    const bool isGoddess = hero.IsAlive() && hero.udata && hero.udata->chara_id == GODDESS;
    Object& boom = rig->At(BOOM);
    rig->Host().SetLocalPosition(UnitSlot(idx, summonMap));
    // Raises and draws back the camera for the taller figure: (0, 1, -2) becomes (0, 1.5, -2.2).
    if (isGoddess)
        boom.SetLocalPosition(boom.LocalPosition() * Vec3(1, 1.5f, 1.1f));
    Show(rig);
    Mount(boom);
    SetLens(30, 0.3f);
    // Index 1 gives "clear_chara01", or "clear_chara01_goddess" for the tall character. A summon
    // map uses one state for all indices.
    const std::string ownState = "clear_chara0" + std::to_string(idx) + (isGoddess ? "_goddess" : "");
    Kro::Anime::Play(rig->GetAnimator(), summonMap ? "clear_chara01_root" : ownState);

    StartCheering();
    // No EndShot follows, so the camera stays on the rig and the rig stays shown.
    co_await EndOrTouch(rig);
    for (BattleCharaObj* unit : TheBattle().Units())
        unit->motion->StopWin();
}

void BattleCamera::StartCheering()
{
    // Drawn once, so that the units of purely monster form start together, up to 1.4 later; the
    // others pass -1.
    const float sharedDelay = BattleUtils::RandomFloat(0, 1.4f);
    for (BattleCharaObj* unit : TheBattle().Units()) {
        if (!unit->IsAlive())
            continue;
        unit->motion->PlayWin(IsPurelyMonster(unit->chara->masterId) ? sharedDelay : -1);
        Object& stand = *unit->Host().Parent();
        // Takes back the offset that SetUnitTransformParent added, which leaves the bare slot. A
        // second run without placing the units again would shift them once more.
        stand.SetLocalPosition(stand.LocalPosition() - unit->offsetPos);
    }
}

} // namespace game
