/*
 * Places and moves one part of an effect according to the type of its entry. SetEffect resets the
 * clock, places the node and shows it; OnUpdate then keeps it with the trigger, moves it on its
 * way, or hides it when its time is over. Positions come from the owner's path, joined with the
 * local position and rotation that InitOnce saved.
 */
#include "game/battle/staging/EffectControllerNode.h"

#include "engine/animation/Particles.h"
#include "engine/base/Clock.h"
#include "engine/format/Strings.h"
#include "engine/graphics/Camera.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/staging/EffectController.h"
#include "game/battle/staging/Stagehands.h"

namespace game {

REGISTER(EffectControllerNode)

namespace {

using Type = SkillEffectData::EffectType;

constexpr float ATTENUATION_RATIO = 0.14f; // of the remaining way, each frame
constexpr float GROUND_Y = 0.01f;

void CollectParticles(const Object& object, std::vector<Particles*>& found)
{
    if (Particles* particles = object.Find<Particles>())
        found.push_back(particles);
    // An inactive child is left out together with everything beneath it.
    for (const Object* child : object.Children()) {
        if (child->IsActive())
            CollectParticles(*child, found);
    }
}

void MirrorBehind(const Object& holder, float z)
{
    for (Object* child : holder.Children()) {
        // Reflects at the plane z: with z at 2, a child at 1.5 goes to 2.5. It moves before its
        // own children are visited, so their world positions are judged after the shift.
        if (const Vec3 position = child->WorldPosition(); position.z < z)
            child->SetWorldPosition({position.x, position.y, 2 * z - position.z});
        MirrorBehind(*child, z);
    }
}

} // namespace

void EffectControllerNode::InitOnce(EffectController& owner, const SkillEffectData::EffectNode& rowEntry, bool mayTurn)
{
    effectContloller = &owner;
    entry = rowEntry;
    rotationUpdate = mayTurn && !Contains(Host().name, "ef_collect_skill");
    // The pose must be read before the first placement overwrites it; later steps add it as an
    // offset in world space.
    defLocalPos = Host().LocalPosition();
    defLocalRot = Host().rotation;
    if (Object* ivy =
            IsCalled("ef_cassandra_skill_hit_00") && BattleUtils::IsCoop() ? Find("0069_ivy_attack") : nullptr)
        ivy->depth *= 0.9f;

    std::vector<Particles*> systems;
    CollectParticles(Host(), systems);
    // Starts empty so that a default of 0 can't win the minimum. Emitting systems with delays of
    // 0.3 and 0.5 give 0.3; with none emitting, the node may move at once.
    std::optional<float> earliest;
    for (Particles* system : systems) {
        psArray.push_back({system, system->drift});
        if (system->emits)
            earliest = std::min(earliest.value_or(system->startDelay), system->startDelay);
    }
    minimumDelayTime = earliest.value_or(0);
}

void EffectControllerNode::SetEffect()
{
    elapsedTime = 0;
    // Placing comes before showing, so the node never appears at the spot of its last run.
    Place();
    Hide(Host());
    Show(Host());
}

void EffectControllerNode::OnUpdate()
{
    elapsedTime += Clock::Delta();
    // The end is tested first, so an expired node doesn't move again. A TRIGGER node follows its
    // actor from the first update, while the other types wait for their particles.
    if (elapsedTime >= entry.end_time)
        Hide(Host());
    else if (entry.effect_type == Type::TRIGGER)
        Host().SetWorldPosition(TriggerPosition() + defLocalPos);
    else if (elapsedTime >= minimumDelayTime)
        Move();
}

void EffectControllerNode::Place()
{
    const EffectPath& path = effectContloller->path;
    // This sum grows over a run, so a replay would otherwise start from where the last one came to
    // rest.
    attenuationMove = Vec3(0);
    switch (entry.effect_type) {
    case Type::TRIGGER:
    case Type::LOOK_TARGET:
        Host().SetWorldPosition(TriggerPosition() + defLocalPos);
        // A TRIGGER entry turns to the target only if it has a distance; otherwise it takes on the
        // trigger's rotation, with its own on top.
        if (entry.effect_type == Type::LOOK_TARGET || entry.distance > 0)
            Host().LookAt(path.targetRootPos);
        else if (path.trigger)
            Host().SetWorldRotation(path.trigger->WorldRotation() * defLocalRot);
        // Comes after the placement, because the distance is measured from the node's world
        // position.
        return SetVelocityParticle();
    case Type::TARGET: return StandOnTarget();
    case Type::FIELD: return Host().SetWorldPosition({});
    case Type::MOVE_TARGET:
    case Type::ATTENUATION_MOVE_TARGET:
    case Type::MOVE_TARGET_POSITION:
    case Type::MOVE_TARGET_ROTATION: return SetOut(TriggerPosition(), TargetPosition());
    case Type::MOVE_TARGET_RETURN: return SetOut(TargetPosition(), TriggerPosition());
    case Type::TRIGGER_GROUND: return StandOnGround(TriggerPosition());
    case Type::TARGET_GROUND: return StandOnGround(TargetPosition());
    case Type::ALL_TRIGGER: return StandAmidSide(path.isUnit);
    case Type::ALL_TARGET: return StandAmidSide(!path.isUnit);
    default: return;
    }
}

void EffectControllerNode::Move()
{
    const EffectPath& path = effectContloller->path;
    const Vec3 trigger = TriggerPosition(), target = TargetPosition();
    switch (entry.effect_type) {
    case Type::MOVE_TARGET: {
        // Fly adds the local offset at every point of the way. Taking it off here makes this one
        // arrow end exactly on the target, where others end beside it by that offset.
        const Vec3 way = target - trigger - (IsCalled("ef_laila_skill_arrow_00") ? defLocalPos : Vec3(0));
        Fly(trigger, way);
        // Overrides the flight just computed: this arrow stays at the trigger and only turns.
        if (IsCalled("0078_minerva_skill_arrow"))
            Host().SetWorldPosition(trigger + defLocalPos + Vec3(0.05f, -0.05f, 0));
        return Face(trigger + way);
    }
    case Type::ATTENUATION_MOVE_TARGET:
        // Each update covers 0.14 of what remains: on a way of 1 the sum is 0.14, then 0.26, so it
        // slows down and never quite arrives. The step ignores the frame time.
        attenuationMove += (path.targetRootPos - path.triggerRootPos - attenuationMove) * ATTENUATION_RATIO;
        Host().SetWorldPosition(trigger + attenuationMove + defLocalPos);
        return Face(Host().WorldPosition() + attenuationMove);
    case Type::MOVE_TARGET_RETURN: Fly(target, trigger - target); return Face(trigger);
    case Type::MOVE_TARGET_POSITION: return Fly(trigger, target - trigger);
    case Type::MOVE_TARGET_ROTATION: Host().SetWorldPosition(trigger + defLocalPos); return Face(target);
    default: return;
    }
}

void EffectControllerNode::StandOnTarget()
{
    const EffectPath& path = effectContloller->path;
    Host().SetWorldPosition(path.targetRootPos);
    if (rotationUpdate) {
        // Looks at a point as far behind the target as the trigger is before it, and so away from
        // the trigger: from 0 to a target at 3, that point is 6. The offset is added afterwards so
        // that it can't skew the direction.
        Host().LookAt(2.0f * path.targetRootPos - path.triggerRootPos);
        CorrectFacing();
    }
    Host().SetWorldPosition(Host().WorldPosition() + defLocalPos);
}

// For effects that were drawn to be seen from one side.
void EffectControllerNode::CorrectFacing()
{
    Object& node = Host();
    if (IsCalled("ef_laila_skill_hit_00")) {
        node.LookAt(Stagehands::Cameras().subCamera->Host().WorldPosition());
        node.SetDegrees(node.Degrees() + Vec3(10, 0, 0));
    } else if (IsCalled("ef_pernod_skill_hit_00")) {
        node.SetDegrees({0, ToDegrees(Stagehands::Cameras().subCamera->Host().WorldRotation()).y, 0});
    } else if (IsCalled("ef_edward_hit_01")) {
        node.SetWorldPosition(node.WorldPosition() * Vec3(1, 0, 1) + Vec3(0, GROUND_Y, 0));
        node.SetDegrees({});
    } else if (IsCalled("ef_karin_skill_hit_00") || IsCalled("ef_louise_skill_hit_00")) {
        MirrorBehind(node, TriggerPosition().z);
    } else if (IsCalled("ef_milia_skill_hit_00")) {
        node.SetDegrees(node.Degrees() * Vec3(1, 0, 1));
    }
}

void EffectControllerNode::StandOnGround(Vec3 point)
{
    // The height is fixed, so the y of the local offset is dropped on purpose of the type; x and z
    // still count.
    Host().SetWorldPosition({point.x + defLocalPos.x, GROUND_Y, point.z + defLocalPos.z});
    Host().SetDegrees({});
}

void EffectControllerNode::StandAmidSide(bool ofUnits)
{
    Host().SetWorldPosition(ofUnits ? BattleUtils::UnitCenterPos : BattleUtils::MonsterCenterPos);
    // The place depends on the side asked for, but the turn on who acts: a monster's effect gets
    // the same angle on either side.
    Host().SetDegrees(effectContloller->path.isUnit ? Vec3(0) : BattleUtils::AllTargetUnitAngle);
}

void EffectControllerNode::SetOut(Vec3 from, Vec3 to)
{
    Host().SetWorldPosition(from);
    // Turning before the offset is added keeps the direction parallel to the line between the two
    // points.
    Face(to);
    Host().SetWorldPosition(from + defLocalPos);
}

void EffectControllerNode::Fly(Vec3 from, Vec3 way)
{
    // The flight fills the time from the first particles to the end: with a delay of 0.2 and an
    // end of 1.0, an elapsed 0.6 is half the way.
    Host().SetWorldPosition(from + way * InverseLerp(minimumDelayTime, entry.end_time, elapsedTime) + defLocalPos);
}

void EffectControllerNode::Face(Vec3 point)
{
    Host().LookAt(point);
    // LookAt has just replaced the rotation, so the node's own has to be put back on top.
    Host().rotation *= defLocalRot;
}

// The drift along x is the one towards the target.
void EffectControllerNode::SetVelocityParticle()
{
    if (entry.distance <= 0)
        return;
    const float shortBy = IsCalled("ef_amelia_skill_arrow_00") ? 0.325f : 0;
    const float way = glm::length(effectContloller->path.targetRootPos - Host().WorldPosition()) - shortBy;
    const float ratio = way / entry.distance;
    // Scales the saved drift, not the current one, so that replays don't add up. A row distance of
    // 2 and a true way of 3 give a ratio of 1.5.
    for (const auto& [particle, defaultDrift] : psArray)
        particle->drift = defaultDrift * Vec2(ratio, IsCalled("ef_noah_skill_arrow_00") ? 1 : ratio);
}

// An actor may lose its model while an effect plays.
Vec3 EffectControllerNode::TriggerPosition() const
{
    const EffectPath& path = effectContloller->path;
    return path.trigger ? path.trigger->WorldPosition() : path.triggerRootPos;
}

Vec3 EffectControllerNode::TargetPosition() const
{
    const EffectPath& path = effectContloller->path;
    return path.target ? path.target->WorldPosition() : path.targetRootPos;
}

bool EffectControllerNode::IsCalled(std::string_view name) const
{
    return Host().name == name;
}

} // namespace game
