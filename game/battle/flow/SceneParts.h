// Two groups of links into the scene, each on the root of the template that it describes.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Camera;
}

namespace game {

class AnimatorWrapper;
class BattleBreakCutin;
class BattleBurstTandemCutin;
class BattleCamera;
class BattleCutinObj;
class BattleCutinSkill;
class BattleCutinWave;
class BattleKamera;
class BattleLinkCutin;
class BattleLookAt;
class BattleSky;

namespace Kro {
class Shake;
}

namespace BattleClass {

// The rigs of the scripted shots. A boss's own are loaded below its host.
class CameraAnim : public Component {
public:
    Ref<AnimatorWrapper> startUnitAnimatorWrapper, startMonsterAnimatorWrapper;
    std::vector<Ref<AnimatorWrapper>> clearArrayAnimatorWrapper; // by party slot
    Ref<AnimatorWrapper> entryAnimatorWrapper, deathAnimatorWrapper; // none without such a boss

    DESCRIBE(CameraAnim, (Component), startUnitAnimatorWrapper, startMonsterAnimatorWrapper, clearArrayAnimatorWrapper)
};

class CameraManager : public Component {
public:
    void Shake(float time, float range) const;

    Ref<Camera> subCamera; // films the field
    Ref<BattleCamera> camera;
    Ref<BattleKamera> kamera;
    Ref<BattleLookAt> lookat;
    Ref<Kro::Shake> shake;
    Ref<CameraAnim> cameraAnim;
    Ref<BattleSky> sky;

    DESCRIBE(CameraManager, (Component), subCamera, camera, kamera, lookat, shake, cameraAnim, sky)
};

class Cutin : public Component {
public:
    Ref<BattleCutinObj> cutinStart, cutinBoss, cutinCongratulations, cutinGameOver;
    Ref<BattleCutinWave> cutinWave;
    Ref<BattleCutinSkill> cutinSkill;
    Ref<BattleBreakCutin> breakCutin;
    Ref<BattleLinkCutin> linkCutin;
    Ref<BattleBurstTandemCutin> burstTandemCutin;

    DESCRIBE(Cutin, (Component), cutinStart, cutinBoss, cutinCongratulations, cutinGameOver, cutinWave, cutinSkill,
        breakCutin, linkCutin, burstTandemCutin)
};

} // namespace BattleClass
} // namespace game
