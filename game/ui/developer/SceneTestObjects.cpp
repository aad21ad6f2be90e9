/*
 * Three unrelated components for test scenes, each driven by its own engine callbacks. One plays
 * an animation chosen from a file name, one drops copies of an object in an endless task, and one
 * moves its object between two points.
 */
#include "game/ui/developer/SceneTestObjects.h"

#include "engine/animation/Animator.h"
#include "engine/animation/FreeBody.h"
#include "engine/base/Clock.h"
#include "engine/format/Strings.h"
#include "engine/scene/Object.h"
#include "game/framework/kro/Debug.h"

#include <filesystem>

namespace game {

REGISTER(SimpleAnimationController)
REGISTER(InstantateObjects)
REGISTER(Bounce)

namespace {

constexpr Vec3 DROP_TORQUE = {0, 0, 1000};
// Both count from the drop, so the life includes the push.
constexpr float PUSH_SECONDS = 1, LIFE_SECONDS = 30;
constexpr float TURNING_DISTANCE = 0.1f;

std::string NamePart(std::string_view fileName, int index, std::string_view warning)
{
    const std::vector<std::string> parts = Split(fileName, '@');
    if (parts.size() >= 2)
        return std::filesystem::path(parts[index]).stem();
    Debug::LogWarning(warning);
    return "";
}

Task CoExpire(Ref<Object> dropped)
{
    co_await Seconds(PUSH_SECONDS);
    RemoveComponent(dropped->Find<SteadyForce>());
    // 1 + 29 = 30 seconds in all. This bounds the number of copies: with an interval of 1, about
    // 30 exist at a time.
    co_await Seconds(LIFE_SECONDS - PUSH_SECONDS);
    Destroy(*dropped);
}

} // namespace

std::string SimpleAnimationController::GetModelName(std::string_view src)
{
    return NamePart(src, 0, "<b>モデル名が見つかりませんでした。</b>");
}

std::string SimpleAnimationController::GetAnimName(std::string_view src)
{
    return NamePart(src, 1, "<b>アニメーション名が見つかりませんでした。</b>");
}

void SimpleAnimationController::OnStart()
{
    if (fbxName.empty() || assetPath.empty())
        return Debug::LogError("初期化エラー ファイル名がセットされていません");
    const std::string animName = GetAnimName(fbxName), modelName = GetModelName(fbxName);
    // Each missing piece gets its own warning, so one run reports them all. The state plays only
    // if none is missing, although the model name serves just as a check.
    Animator* animator = Find<Animator>();
    if (animName.empty())
        Debug::LogWarning("<b>AnimNameが見つかりませんでした。</b>");
    if (modelName.empty())
        Debug::LogWarning("<b>AnimControllNameが見つかりませんでした。</b>");
    if (!animator)
        Debug::LogWarning("<b>Animatorが見つかりませんでした。</b>");
    else if (!animName.empty() && !modelName.empty())
        animator->Play(animName);
}

void InstantateObjects::OnCreate()
{
    // The original is only a pattern for the copies and is never dropped itself.
    Hide(original);
}

void InstantateObjects::OnStart()
{
    Run(CoDrop());
}

Task InstantateObjects::CoDrop()
{
    while (true) {
        FreeBody& body = Copy(original->At<FreeBody>());
        Object& dropped = body.Host();
        dropped.SetWorldPosition(Host().WorldPosition());
        dropped.SetAngle(0);
        body.AddTorque(DROP_TORQUE);
        // Shown last, when the copy has its place, angle and spin.
        Show(dropped);
        body.Run(CoExpire(dropped));
        co_await Seconds(interval);
    }
}

void Bounce::OnUpdate()
{
    const Vec3 here = Host().WorldPosition();
    // Reads towardsA at each call, so after a turn the same call gives the new goal.
    const auto target = [&] { return (towardsA ? pointA : pointB)->WorldPosition(); };
    if (glm::distance(here, target()) < TURNING_DISTANCE)
        towardsA = !towardsA;

    const float step = speed * Clock::Delta(), distance = glm::distance(here, target());
    // A step that reaches the goal lands exactly on it, which prevents overshooting and a division
    // by zero. Otherwise, a step of 0.02 at distance 4 covers 0.005 of the way.
    Host().SetWorldPosition(step >= distance ? target() : Lerp(here, target(), step / distance));
}

} // namespace game
