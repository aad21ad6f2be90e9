// One part of an effect. Its entry in the effect's row says where it stands between the one who acts and the target,
// how it moves, and when it hides itself.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/data/records/battle/SkillEffectData.h"

namespace engine {
class Particles;
}

namespace game {

class EffectController;

class EffectControllerNode : public Component {
public:
    void InitOnce(EffectController& owner, const SkillEffectData::EffectNode& rowEntry, bool mayTurn);
    void SetEffect();
    // Stretches the drift of the particles to the true distance to the target.
    void SetVelocityParticle();

    SkillEffectData::EffectNode entry;

private:
    struct EffectInfo {
        Ref<Particles> particle;
        Vec2 defaultDrift;
    };

    void OnUpdate() override;
    void Place();
    void Move();
    void StandOnTarget();
    void CorrectFacing();
    void StandOnGround(Vec3 point);
    void StandAmidSide(bool ofUnits);
    void SetOut(Vec3 from, Vec3 to);
    void Fly(Vec3 from, Vec3 way);
    void Face(Vec3 point);
    Vec3 TriggerPosition() const;
    Vec3 TargetPosition() const;
    bool IsCalled(std::string_view name) const;

    Ref<EffectController> effectContloller;
    std::vector<EffectInfo> psArray;
    float minimumDelayTime = 0; // until the first particles come; it holds still so long
    Vec3 defLocalPos{0};
    Quat defLocalRot{1, 0, 0, 0};
    Vec3 attenuationMove{0};
    float elapsedTime = 0;
    bool rotationUpdate = false;

    DESCRIBE(EffectControllerNode, (Component))
};

} // namespace game
