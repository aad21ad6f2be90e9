/*
 * Sets the lens, pose and layers of the field camera and places the stands of the actors it films.
 * `cameraPosType` picks a row from one of two preset tables, for normal or special maps. The
 * camera button steps it, and CameraChangePos2 applies the row and stores its pose as the default
 * to which SetCamera returns on normal maps. On special maps the first view is handed to the
 * follow camera, while the others stand still.
 */
#include "game/battle/staging/BattleCamera.h"

#include "engine/graphics/Camera.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleStatusBar.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/SkillStaging.h"
#include "game/battle/staging/Stagehands.h"
#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/Shake.h"

namespace game {

REGISTER(BattleCamera)

using namespace Stagehands;

namespace {

struct Preset {
    Vec3 position, degrees;
    float fieldOfView;
};

constexpr Preset NORMAL_VIEWS[BattleCamera::CameraPosMax] = {
    {{1.598f, 1.334f, -2.981f}, {25, 333, 353}, 30},
    {{-0.5f, 0.35f, -0.56f}, {25, 90, 0}, 90},
    {{-0.1f, 0.43f, 0.08f}, {20, 150, 0}, 40},
};
constexpr Preset SPECIAL_VIEWS[BattleCamera::CameraPosMax] = {
    {{-0.002f, 0.761f, -1.977f}, {17.08566f, 14.83292f, 2.344356f}, 45},
    {{-0.551f, 0.659f, -0.631f}, {25, 90, 0}, 90},
    {{-0.15f, 0.39f, 0.55f}, {10, 160, 0}, 45},
};
constexpr int VIEW_WITHOUT_MONSTERS = 2; // it looks out from among them
constexpr float TUTORIAL_FIELD_OF_VIEW = 45;

// On normal maps, then on special ones.
constexpr std::array<Vec3, 6> UNIT_SLOTS[] = {
    {{{0.264f, 0, -0.774f}, {0.451f, 0, -0.866f}, {0.626f, 0, -0.824f}, {0.312f, 0, -0.985f}, {0.505f, 0, -1.098f},
        {0.652f, 0, -1.09f}}},
    {{{0.265f, 0, -0.983f}, {0.511f, 0, -0.983f}, {0.78f, 0, -0.983f}, {0.145f, 0, -1.079f}, {0.382f, 0, -1.079f},
        {0.617f, 0, -1.079f}}},
};
constexpr std::array<Vec3, 6> TANDEM_SLOTS = {{{-0.187f, 0, 0.157f}, {-0.014f, 0, 0.157f}, {0.19f, 0, 0.157f},
    {-0.187f, 0, -0.095f}, {0.007f, 0, -0.095f}, {0.19f, 0, -0.095f}}};
constexpr float UNIT_SCALE = 0.85f;

struct MonsterSlot {
    Vec3 position;
    float turn;
};
constexpr std::array<MonsterSlot, 3> MONSTER_SLOTS[] = {
    {{{{0.13f, 0, -0.18f}, 173}, {{0.351f, 0, -0.3f}, 178}, {{0.585f, 0, -0.163f}, 182}}},
    {{{{0, 0, 0}, 0}, {{0.47f, 0, -0.121f}, 180}, {{0, 0, 0}, 0}}},
};

// Actors are placed by moving the parent of their object, which leaves their own local pose alone.
Object& StandOf(const BattleCharaObj& actor)
{
    return *actor.Host().Parent();
}

} // namespace

BattleCamera::BattleCamera() : cameraDefaultPos(NORMAL_VIEWS[0].position), cameraDefaultRote(NORMAL_VIEWS[0].degrees) {}

void BattleCamera::SetCamera(bool fix)
{
    SetCamera(TheBattle().specialMap ? View::DEFAULT_SPECIAL : View::DEFAULT_STANDARD, fix);
}

void BattleCamera::SetCamera(View view, bool fix)
{
    Camera& camera = *Cameras().subCamera;
    currentView = view;
    camera.nearLimit = 0.01f;
    // The last lens set wins: the normal one comes first, the tutorial's replaces it, and the
    // special view below replaces both.
    SetFieldOfView(false, cameraPosType);
    if (Manager().isTutorial)
        camera.fieldOfView = BattleUtils::FOV(TUTORIAL_FIELD_OF_VIEW);

    if (view == View::DEFAULT_SPECIAL) {
        // Uses the first special view whatever `cameraPosType` says.
        StandAt(SPECIAL_VIEWS[0].position, SPECIAL_VIEWS[0].degrees);
        SetFieldOfView(true, 0);
    } else if (view == View::DEFAULT_STANDARD) {
        StandAt(cameraDefaultPos, cameraDefaultRote);
    } else {
        // With no view the object goes to the origin, and `fix` is ignored.
        return StandAt({}, {});
    }
    if (fix) {
        // `fix` needs a current target, as it is dereferenced here.
        Cameras().kamera->Set(TheBattle().target->index);
        Cameras().kamera->SetFix();
    }
}

void BattleCamera::StandAt(Vec3 position, Vec3 degrees)
{
    Host().SetLocalPosition(position);
    Host().SetDegrees(degrees);
    SetTilt(0);
}

void BattleCamera::SetTilt(float degrees)
{
    tiltDegrees = degrees;
    // The angle is stored as given but applied negated: 10 turns the tilt object to -10 about x.
    tilt->SetDegrees({-degrees, 0, 0});
}

void BattleCamera::SetFieldOfView(bool specialMap, int position)
{
    // The boss's lens replaces just the first special view. Position 1 there keeps its 90 even
    // when `fov` is set.
    const bool isBossLens = specialMap && position == 0 && unionSummonCamera.fov != 0;
    const float own = (specialMap ? SPECIAL_VIEWS : NORMAL_VIEWS)[position].fieldOfView;
    Cameras().subCamera->fieldOfView = BattleUtils::FOV(isBossLens ? unionSummonCamera.fov : own);
}

void BattleCamera::CameraChangePos()
{
    if (Share::Get().save.config.isSkillCutin)
        TheBattle().skill->staging->ZoomCancel(false);
    cameraPosType = (cameraPosType + 1) % CameraPosMax;
    // Coming round from view 2, which left the monsters out, they have to be put back. View 1
    // keeps the layers that view 0 had.
    if (cameraPosType == 0)
        SetCullingMask(true, true, true, false);
    CameraChangePos2(false);
}

void BattleCamera::CameraChangePos2(bool isEffectEndChange)
{
    const bool specialMap = TheBattle().specialMap;
    const Preset& view = (specialMap ? SPECIAL_VIEWS : NORMAL_VIEWS)[cameraPosType];
    ApplyPosType();
    SetFieldOfView(specialMap, cameraPosType);
    cameraDefaultPos = view.position;
    cameraDefaultRote = view.degrees;
    const bool follows = specialMap && cameraPosType == 0;
    // The follow camera runs in the first special view and is stopped for the other two. On normal
    // maps its state is left as it is.
    if (specialMap)
        Cameras().kamera->run = follows;
    // After a staging, the following view keeps the pose it has. The camera button starts it from
    // the preset instead.
    if (!follows || !isEffectEndChange)
        StandAt(view.position, view.degrees);
}

void BattleCamera::ApplyPosType()
{
    // The other views leave the layers untouched, so whoever narrowed them must widen them again.
    if (cameraPosType == VIEW_WITHOUT_MONSTERS)
        SetCullingMask(true, false, true, false);
    TheBattle().header->statusBar->SetCameraPicture(cameraPosType);
}

void BattleCamera::CameraChangeCullingMask()
{
    // Special maps need the whole change, since the follow camera has to be started or stopped
    // too. On normal maps lens and layers are enough, and the pose stays.
    if (TheBattle().specialMap)
        return CameraChangePos2(true);
    SetFieldOfView(false, cameraPosType);
    ApplyPosType();
}

Task BattleCamera::CoCameraChangeCullingMask()
{
    co_await RealSeconds(3);
    co_await While([] { return TheBattle().IsSummonPlaying(); });
    // Tested after the waits, because the battle may have moved on in the meantime.
    if (!BattleUtils::CheckAnnihilation(TheBattle().Monsters()) && !TheBattle().cutin->linkCutin->IsEntry())
        CameraChangeCullingMask();
}

void BattleCamera::SetCullingMask(bool unit, bool monster, bool map, bool tandem)
{
    SetCullingMask(*Cameras().subCamera, unit, monster, map, tandem);
}

void BattleCamera::SetCullingMask(Camera& camera, bool unit, bool monster, bool map, bool tandem)
{
    // The list is rebuilt from Default, so a layer added by name through the overload below is
    // lost unless it is one of these four and asked for.
    camera.layers = {Layer::Default};
    for (const auto& [layer, seen] :
        {std::pair(Layer::Unit, unit), {Layer::Monster, monster}, {Layer::Map, map}, {Layer::Tandem, tandem}}) {
        if (seen)
            camera.layers.push_back(layer);
    }
}

void BattleCamera::SetCullingMask(Camera& camera, std::string_view layerName, bool flag)
{
    const Layer layer = ParseEnum<Layer>(layerName).value();
    // Removed first in either case, so that switching a layer on twice doesn't list it twice.
    std::erase(camera.layers, layer);
    if (flag)
        camera.layers.push_back(layer);
}

Vec3 BattleCamera::UnitSlot(int slot, bool summonMap)
{
    // The flag is the index: false picks the normal row, true the special one. A slot outside 0 to
    // 5 throws.
    return UNIT_SLOTS[summonMap].at(slot);
}

void BattleCamera::SetUnitTransformParent(BattleCharaObj& charaObj, bool summonMap)
{
    // StartCheering subtracts the same offset again, so the two must stay in step.
    StandOf(charaObj).SetLocalPosition(UnitSlot(charaObj.selfIndex, summonMap) + charaObj.offsetPos);
    StandOf(charaObj).scale = Vec3(UNIT_SCALE);
}

void BattleCamera::SetUnitPosTandem()
{
    for (const BattleCharaObj* unit : TheBattle().Units())
        StandOf(*unit).SetLocalPosition(TANDEM_SLOTS.at(unit->selfIndex));
}

void BattleCamera::SetMonsterTransformParent(BattleCharaObj& charaObj, bool summonMap)
{
    const MonsterSlot& slot = MONSTER_SLOTS[summonMap].at(charaObj.selfIndex);
    Object& stand = StandOf(charaObj);
    // On a special map the monster's own offset is left out, unlike a unit's, which counts on both
    // kinds.
    stand.SetLocalPosition(slot.position + (summonMap ? Vec3(0) : charaObj.offset));
    stand.scale = Vec3(1);
    stand.SetDegrees({0, slot.turn, 0});
}

bool BattleCamera::IsPurelyMonster(int masterId)
{
    // Even numbers from 296 to 310: 298 passes, 299 and 312 don't.
    return masterId >= 296 && masterId <= 310 && masterId % 2 == 0;
}

void BattleCamera::Mount(Object& node)
{
    Seat(Cameras().subCamera->Host(), node);
}

void BattleCamera::Unmount()
{
    // The camera's own place is below the shake object, so shakes reach it there and not while it
    // hangs on a rig elsewhere.
    Mount(Cameras().shake->Host());
}

} // namespace game
