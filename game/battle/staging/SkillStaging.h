// What is seen and heard of a skill: its cut-in, the camera's step towards the caster, the caster's motion, and the
// effects between the two sides.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleCharaObj;
struct SkillData;

class SkillStaging : public Component {
public:
    // Answers the seconds that the cut-in lasts: 0 if the player has switched cut-ins off.
    float SetSkillCutin(BattleCharaObj& caster, const SkillData& skill);
    static void SESkillInvocation();

    // Both run beside the caller; the way back begins after the cut-in.
    void CameraZoomIn(BattleCharaObj& caster);
    void CameraZoomOut(float cutinTime);
    // Leaves the camera where it is. After the battle's end no zoom moves it again.
    void ZoomCancel(bool battle_fin);

    // A monster's own skill motion, with its effect.
    Task CoSkillMotionEffect(Ref<BattleCharaObj> actor);
    Task CoSetAttackMoveRotation(Ref<BattleCharaObj> caster, Ref<BattleCharaObj> target, float delay);
    // In the next frame.
    Task SetSkillEffect(Ref<BattleCharaObj> caster, Ref<BattleCharaObj> target, const SkillData* skill,
        Ref<BattleCharaObj> lowestHpAlly = {});

    bool isZoom = false; // from the start of a zoom until the camera is back

private:
    bool MayZoom() const;
    Task CoZoomIn(Ref<BattleCharaObj> caster);
    Task CoZoomOut(float cutinTime);

    int zoomCharaIndex = -1;
    Vec3 currentCameraPos{0};
    TaskHandle zoomIn, zoomOut;
    bool zoomCancel = false;

    DESCRIBE(SkillStaging, (Component))
};

} // namespace game
