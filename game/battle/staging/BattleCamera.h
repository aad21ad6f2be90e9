// Places the one camera that films the field: the three views that the player cycles through, the layers it sees, where
// the actors stand, and the scripted shots. A held touch cuts every shot short but the tutorial's.
//
// Its own object carries the view; the camera hangs below it, or below a rig while a shot runs.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Camera;
}

namespace game {

class AnimatorWrapper;
class BattleCharaObj;

class BattleCamera : public Component {
public:
    enum class View { NONE = -1, DEFAULT_STANDARD, DEFAULT_SPECIAL };
    static constexpr int CameraPosMax = 3;

    // The lens of a special map's boss; a `fov` of 0 means none.
    struct UnionSummonCamera {
        Vec3 pos{0}, rot{0};
        float fov = 0;

        void Clear() { *this = {}; }
    };

    BattleCamera();

    // The view of the map's kind. With `fix` the follow camera jumps to the target.
    void SetCamera(bool fix);
    void SetCamera(View view, bool fix);
    View GetCurrentView() const { return currentView; }
    void Clear() { currentView = View::NONE; }

    // Looks up from the view, until the next view is set.
    void SetTilt(float degrees);
    float Tilt() const { return tiltDegrees; }

    void CameraChangePos(); // the camera button
    // Brings the chosen view's lens and layers back after a staging. The task does so three seconds after a Tandem, or
    // when the summon that plays then is over; if another Tandem has begun, it leaves that to that one's own task.
    void CameraChangeCullingMask();
    Task CoCameraChangeCullingMask();

    void SetCullingMask(bool unit, bool monster, bool map, bool tandem);
    static void SetCullingMask(Camera& camera, bool unit, bool monster, bool map, bool tandem);
    static void SetCullingMask(Camera& camera, std::string_view layerName, bool flag);

    static void SetUnitTransformParent(BattleCharaObj& charaObj, bool summonMap);
    static void SetMonsterTransformParent(BattleCharaObj& charaObj, bool summonMap);
    static void SetUnitPosTandem();
    static bool IsPurelyMonster(int masterId); // only in the first form; `Common::PURELY_IDS` has both

    // Hangs the camera, unturned, below a node of a rig; or back in its own place.
    void Mount(Object& node);
    void Unmount();

    Task CoCameraStart();
    Task CoCameraEntry();
    Task CoCameraDeath(Ref<BattleCharaObj> charaObj, std::string animName = "");
    Task CoCameraQuestClear(bool summonMap, int idx);
    Task CoCameraAnime(Ref<AnimatorWrapper> rig, bool death);
    Task CoTutorialCameraAnime(Ref<AnimatorWrapper> rig, bool death, std::string animName = "");

    int cameraPosType = 0;
    Vec3 cameraDefaultPos, cameraDefaultRote; // of the chosen view
    UnionSummonCamera unionSummonCamera;
    Ref<Object> unionDefaultTransform;

private:
    void CameraChangePos2(bool isEffectEndChange);
    void ApplyPosType();
    void StandAt(Vec3 position, Vec3 degrees);
    void SetFieldOfView(bool specialMap, int position);
    static Vec3 UnitSlot(int slot, bool summonMap);
    Task CoStartShot(Ref<AnimatorWrapper> rig, bool ofUnits);
    void BeginBossShot(AnimatorWrapper& rig, bool death);
    void EndShot(AnimatorWrapper& rig, bool death);
    void StartCheering();

    Ref<Object> tilt;
    float tiltDegrees = 0;
    View currentView = View::NONE;

    DESCRIBE(BattleCamera, (Component), tilt)
};

} // namespace game
