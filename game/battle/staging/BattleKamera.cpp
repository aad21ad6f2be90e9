/*
 * Eases a camera object to its stand while turning it to a monster's head. SetFindObj must run
 * first, as it fills `heads`; Set then picks one by slot. In each frame Aim moves the look-at
 * point, and Lerp brings the camera closer to it in fixed steps. SetFix does the same in one jump.
 */
#include "game/battle/staging/BattleKamera.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/FigureBody.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/staging/Stagehands.h"
#include "game/data/records/battle/MonsterData.h"

namespace game {

REGISTER(BattleKamera)
REGISTER(BattleLookAt)

namespace {

constexpr float STEP_SECONDS = 0.02f; // it eases in steps of its own, whatever the frame rate

Object* HeadOf(const Object& model)
{
    Object* head = nullptr;
    // The search also gives names that merely contain the word, so only an exact match counts, and
    // the last one wins.
    for (Object* part : model.AllContaining("Head"))
        head = part->name == "Head" ? part : head;
    const FigureBody* body = model.FindBelow<FigureBody>();
    return head ? head : body ? body->rootBone.Get() : nullptr;
}

} // namespace

void BattleKamera::SetFindObj()
{
    for (const BattleCharaObj* monster : Stagehands::TheBattle().Monsters()) {
        if (Object* head = monster->model ? HeadOf(*monster->model) : nullptr)
            heads.at(monster->selfIndex) = {head, head->WorldPosition()};
    }
}

void BattleKamera::SetParam(const BattleCharaObj& charaObj)
{
    if (const MonsterData* monster = charaObj.mdata) {
        motionSync = monster->motion_sync;
        offset = {monster->offset_x, monster->offset_y, monster->offset_z};
    }
}

const BattleKamera::Head* BattleKamera::Followed() const
{
    return index >= 0 && index < std::ssize(heads) && heads[index].object ? &heads[index] : nullptr;
}

void BattleKamera::SetFix()
{
    if (index == -1)
        return;
    Aim();
    // A share of 0.02 * 1000 = 20 is clamped to 1, so the camera arrives at once.
    if (run)
        Lerp(1000);
}

void BattleKamera::OnUpdate()
{
    if (!run)
        return;
    Aim();
    // The rest is carried over: 0.05 seconds make two steps and leave 0.01 for the next frame.
    for (unsteppedSeconds += Clock::Delta(); unsteppedSeconds >= STEP_SECONDS; unsteppedSeconds -= STEP_SECONDS)
        Lerp(smooth);
}

void BattleKamera::Aim()
{
    if (const Head* head = Followed()) {
        // With motionSync 0.5, a head that moved 0.4 from where it was found shifts the point by
        // 0.2.
        const Vec3 point = head->foundAt + (head->object->WorldPosition() - head->foundAt) * motionSync;
        lookAtObj->SetWorldPosition(Vec3(point.x, offsetY, point.z) + offset);
    }
}

void BattleKamera::Lerp(float a)
{
    const float share = Clamp01(STEP_SECONDS * a);
    const Object& stand = Stagehands::TheBattle().specialMap ? *position2Obj : *positionObj;
    moveObj->SetWorldPosition(engine::Lerp(moveObj->WorldPosition(), stand.WorldPosition() + positionOffset, share));
    // LookAt overwrites the rotation, so the old one is kept to blend from.
    const Quat before = moveObj->rotation;
    moveObj->LookAt(lookAtObj->WorldPosition());
    moveObj->rotation = glm::slerp(before, moveObj->rotation, share);
}

void BattleLookAt::OnLateUpdate()
{
    if (run && targetObj)
        Host().LookAt(targetObj->WorldPosition());
}

} // namespace game
