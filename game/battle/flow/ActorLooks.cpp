// What an actor's model tells without numbers: tints, its shadow, steps, knock-backs and turns.
#include "game/battle/flow/BattleCharaObj.h"

#include "engine/base/Clock.h"
#include "engine/graphics/Material.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/BattleMotion.h"

namespace game {
namespace {

using SkillParam::StatusType;

constexpr float STEP_SIZE = 0.07f, MONSTER_STEP = 0.046666667f, HEAVY_KNOCK_BACK = 0.084f;
// Coming and going differ in speed, so CoSlide may not return exactly to its start; the callers
// set the position to zero afterwards.
constexpr float POS_FOWARD_DELTA = 0.02f, POS_BACK_DELTA = 0.03f; // a frame
constexpr float COLOR_FLASH_SPEED = 0.15f;
constexpr int UNITS_IN_ROW = 3;

constexpr Color YELLOW = Color::Rgb(0xF8B411), AZURE = Color::Rgb(0xA7FFFE), GREEN = Color::Rgb(0x00C309);
constexpr Color GRAY = Color::Rgb(0x808080), PINK = Color::Rgb(0xFF00FF), RED = Color::Rgb(0xFF0000);
constexpr Color PURPLE = Color::Rgb(0x8B008B), DARK = Color::Rgb(0x404040);

using Tint = std::pair<StatusType, Color>;
// The worst first.
constexpr Tint STACKED_TINTS[] = {{StatusType::BLEEDING, RED}, {StatusType::CURSE, DARK}, {StatusType::WEAKNESS, AZURE},
    {StatusType::DEPRESSION, GRAY}, {StatusType::INSECT_POISON, PURPLE}, {StatusType::LACERATION, RED},
    {StatusType::FREEZE, AZURE}, {StatusType::BURN, RED}};
// Kept apart from the stacked ones because they are looked up with StatusCheck instead of
// StatusCheckAll.
constexpr Tint PLAIN_TINTS[] = {{StatusType::PARALYSIS, YELLOW}, {StatusType::SLEEP, AZURE},
    {StatusType::POISON, GREEN}, {StatusType::SILENT, GRAY}, {StatusType::PHANTOM, PINK}};

// The first match wins and the stacked table goes first: an actor both burning and poisoned is
// tinted red, not green. Empty if no listed ailment is found.
std::optional<Color> AilmentTint(const BattleClass::BuffStatusArray& entries)
{
    for (const auto& [type, color] : STACKED_TINTS) {
        if (entries.StatusCheckAll(type) != -1)
            return color;
    }
    for (const auto& [type, color] : PLAIN_TINTS) {
        if (entries.StatusCheck(type) != -1)
            return color;
    }
    return {};
}

// What is left of white after taking away the colour. Red at strength 0.5 gives (0.5, 1, 1), and
// strength 0 gives plain white whatever the colour.
constexpr Color Opposite(Color color, float strength = 1)
{
    return {1 - color.r * strength, 1 - color.g * strength, 1 - color.b * strength, 1};
}

// By the unit's slot and its target's.
float YawTowards(int slot, int targetSlot)
{
    // One row for each of six unit slots, one column for each of three target slots. A target
    // beyond the third column gives no turn, but the unit's slot is not checked and must be below
    // 6.
    constexpr float YAWS[][3] = {{0, 10, 30}, {-23, -8, 7}, {-45, -20, 0}, {0, 10, 20}, {-23, -8, 7}, {-35, -20, 0}};
    return targetSlot < std::ssize(YAWS[0]) ? YAWS[slot][targetSlot] : 0;
}

} // namespace

// The colour passed in is what the model loses, so callers hand over the opposite of the tint they
// want: at full strength the two reversals cancel out and the tint itself multiplies the model's
// own colours. Strength 0 restores those colours. colorList needs an entry for each material, or
// at() throws.
void BattleCharaObj::ChangeColor(Color color, float strength)
{
    for (size_t index = 0; index < materialList.size(); ++index)
        materialList[index]->color = Opposite(color, std::clamp(strength, 0.0f, 1.0f)) * colorList.at(index);
}

// OnUpdate calls this while isAilmentAnomary is set. When the last ailment has gone, black is
// passed, which takes nothing away: that call restores the model's own colours, clears the flag
// and so ends the calls.
void BattleCharaObj::AilmentStatusColor()
{
    // Both effects write the same materials, so the flash has them to itself. The flag is left as
    // it was, and the pulse goes on afterwards.
    if (criticalFlash.IsRunning())
        return;
    const std::optional<Color> tint = AilmentTint(chara->status.buffStatusArray);
    isAilmentAnomary = tint.has_value();
    // A triangle wave of two seconds: 0 at the start, 0.5 after half a second, 1 after one second,
    // and back to 0.5 after one and a half.
    const auto pulse = static_cast<float>(1 - std::abs(std::fmod(Clock::Time(), 2) - 1));
    ChangeColor(tint ? Opposite(*tint) : Color::Black(), pulse);
}

// A second critical hit starts the flash afresh; without the stop, two coroutines would write the
// colours in the same frames.
void BattleCharaObj::CriticalColor()
{
    criticalFlash.Stop();
    criticalFlash = Run(CoCriticalColor());
}

// Seven steps of 0.15 bring the strength to 1.05, and about as many take it back. The overshoot at
// both ends is clamped by ChangeColor, so the flash closes on the model's own colours.
Task BattleCharaObj::CoCriticalColor()
{
    float strength = 0;
    for (; strength < 1; co_await NextFrame())
        ChangeColor(Opposite(RED), strength += COLOR_FLASH_SPEED);
    for (; strength > 0; co_await NextFrame())
        ChangeColor(Opposite(RED), strength -= COLOR_FLASH_SPEED);
}

// Without a model the shadow stays off even if it is asked for.
void BattleCharaObj::SetShadow(bool flag)
{
    shadow->SetActive(flag && model);
}

void BattleCharaObj::SetShadowSize(float shadowSize, float shadowSizeY)
{
    startShadowSize = shadowSize;
    startShadowSizeY = shadowSizeY;
}

// Holds only until ShadowTransform next finds a root bone, as that writes the scale from the
// stored start sizes.
void BattleCharaObj::SetShadowLocal(float scale)
{
    shadow->scale = Vec3{SHADOW_DEFAULT * scale};
}

// It shrinks as the model leaves the ground.
void BattleCharaObj::ShadowTransform()
{
    if (!rootBone)
        return;
    const Vec3 bone = rootBone->LocalPosition();
    shadow->SetLocalPosition({bone.x, shadow->LocalPosition().y, bone.z});
    // At 0.05 above its starting height an ordinary model keeps half of its shadow, but a summon's
    // model still has 95 percent. Below the starting height the share stays at 1.
    const float share = Clamp01(1 - (bone.y - startAltitude) * (IsSummonModel() ? 1.0f : 10.0f));
    shadow->scale = share * Vec3{startShadowSize, startShadowSizeY, startShadowSize};
}

void BattleCharaObj::SetModelScale(float scale)
{
    if (model)
        model->scale = Vec3{scale};
}

void BattleCharaObj::TandemOkEffect(bool isAdd)
{
    UnitInfo().TandemImage(isAdd);
}

// Starts the clock that AttackMoveRotation uses to turn a unit back. Monsters are not turned.
void BattleCharaObj::SetAttackMoveRotation(const BattleCharaObj& target)
{
    attackTime = 0;
    isAttack = true;
    if (IsUnit())
        obj->SetDegrees({0, YawTowards(selfIndex, target.selfIndex), 0});
}

void BattleCharaObj::AttackMoveRotation()
{
    if (!isAttack || !IsUnit())
        return;
    attackTime += Clock::Delta();
    // The unit faces forward again after four fifths of the attack motion, for example 0.8 seconds
    // into a motion of one second.
    if (attackTime > motion->attackTime * 0.8f) {
        obj->SetDegrees({0, 0, 0});
        isAttack = false;
    }
}

// True when no new step may begin. One coroutine at a time moves the actor, since two would add up
// their changes and each would reset the position under the other.
bool BattleCharaObj::IsCheckMoveBreak() const
{
    return (specialModel && IsSummonModel()) || move.IsRunning();
}

// Stops before a step that would reach the distance. For 0.07 at 0.02 a frame it takes three
// steps, 0.06 in all; back at 0.03 it takes two, also 0.06. A monster's 0.0467 gives 0.04 out and
// 0.03 back, so a remainder is possible.
Task BattleCharaObj::CoSlide(float perFrame, float distance)
{
    for (float total = std::abs(perFrame); total < distance; total += std::abs(perFrame)) {
        obj->depth += perFrame;
        co_await NextFrame();
    }
}

void BattleCharaObj::AttackMovePosition()
{
    if (!IsCheckMoveBreak())
        move = Run(CoAttackStep());
}

Task BattleCharaObj::CoAttackStep()
{
    co_await NextFrame();
    const float distance = IsUnit() ? STEP_SIZE : MONSTER_STEP;
    co_await CoSlide(POS_FOWARD_DELTA, distance);
    co_await Seconds(motion->attackTime * (IsUnit() ? 0.6f : 0.5f));
    co_await CoSlide(-POS_BACK_DELTA, distance);
    // Removes the remainder that unequal steps leave, so that it cannot grow from attack to
    // attack.
    obj->SetLocalPosition({});
}

// Tells whether a knock-back was started. An actor carrying out a skill, or already moving, is not
// pushed; isHeavy matters for monsters only.
bool BattleCharaObj::DamageMovePosition(bool isHeavy)
{
    if (chara->skill.play || IsCheckMoveBreak())
        return false;
    move = Run(CoKnockBack(IsUnit() ? STEP_SIZE : isHeavy ? HEAVY_KNOCK_BACK : MONSTER_STEP));
    return true;
}

Task BattleCharaObj::CoKnockBack(float distance)
{
    co_await NextFrame();
    co_await CoSlide(-POS_BACK_DELTA, distance);
    co_await Seconds(0.15f);
    co_await CoSlide(POS_FOWARD_DELTA, distance);
    obj->SetLocalPosition({});
}

void BattleCharaObj::AttackMovePosition2Target(const BattleCharaObj& target)
{
    using UnitParam::Job;
    const bool isRanged = job == Job::Archer || job == Job::Mage || job == Job::Healer;
    if (isRanged || IsCheckMoveBreak())
        return;
    const Vec3 at = target.attackPosObject->WorldPosition();
    // Spreads the three columns around the target: slot 5 has remainder 2, so column 1, and stands
    // 0.08 to the side. The front three slots stop a little further off in depth than the others.
    const auto column = static_cast<float>(selfIndex % UNITS_IN_ROW - 1);
    move = Run(CoMeleeStep({at.x + column * 0.08f, 0, at.z - (selfIndex < UNITS_IN_ROW ? 0.01f : 0.0025f)}));
}

// A Tandem puts everybody in its own formation, and back afterwards.
Task BattleCharaObj::CoMeleeStep(Vec3 goal)
{
    // The last frame uses 4/5, so the unit stops at four fifths of the way and never stands on the
    // goal itself.
    constexpr int FRAMES = 5;
    const BattleLinkCutin& tandem = *GetBattle().cutin->linkCutin;
    Object& stand = *Host().Parent();
    const Vec3 origin = stand.LocalPosition();
    for (int frame = 0; frame < FRAMES && !tandem.IsEntry(); ++frame) {
        stand.SetLocalPosition(Lerp(origin, goal, static_cast<float>(frame) / FRAMES));
        co_await NextFrame();
    }
    co_await Seconds(motion->attackTime * 0.6f);
    // Once a Tandem has begun, the stand's position belongs to it; writing the origin back would
    // pull the unit out of the formation.
    if (!tandem.IsEntry())
        stand.SetLocalPosition(origin);
}

} // namespace game
