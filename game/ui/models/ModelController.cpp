/*
 * Each frame either turns the model by a moving finger's step or, with no touch, lets the last
 * step fade, and then looks for a tap. `vecSlide` carries the step from the drag into the
 * coasting.
 */
#include "game/ui/models/ModelController.h"

#include "engine/base/Clock.h"
#include "engine/hits/HitBox.h"
#include "engine/input/Input.h"
#include "engine/scene/Object.h"
#include "game/core/utils/ScreenGeometry.h"

namespace game {

REGISTER(ModelController)

void ModelController::SetValue(Vec2 move)
{
    vecSlide = Utils::GetPerResolutionVector(move) * vecSwipeVal;
    TurnModel();
}

void ModelController::CheckTap(Vec2 move)
{
    const Vec2 moved = glm::abs(Utils::GetPerResolutionVector(move));
    const auto movedAlong = [&](int axis) { return vecSwipeVal[axis] != 0 && moved[axis] > tapThreshold; };
    // A tap is both short and nearly still, measured from press to release on each axis that can
    // turn.
    if (Clock::Time() - timeIn < tapTimeLimit && !movedAlong(0) && !movedAlong(1))
        eventTap();
}

bool ModelController::CheckColider(Vec2 screenPoint)
{
    return Hits::FirstFlatAlong(Hits::RayThrough(screenPoint)) != nullptr;
}

void ModelController::ResetScaleModel()
{
    targetModel->scale = Vec3(1);
}

void ModelController::OnEnable()
{
    if (targetModel && targetModel->IsActive())
        vecSlide = {};
}

void ModelController::OnUpdate()
{
    if (!targetModel)
        return;
    const std::vector<Touch>& touches = Input::Touches();
    if (touches.empty())
        Coast();
    else if (touches.size() == 1 && useSwipe && touches[0].phase == TouchPhase::Moved && Counts(touches[0].position))
        SetValue(touches[0].delta);
    FollowPress();
}

void ModelController::Coast()
{
    constexpr float AT_REST = 0.001f;
    // With an easing of 0.9 a step of 20 degrees becomes 18, then 16.2; below 0.001 it drops to 0,
    // which ends the fading.
    for (const int axis : {0, 1})
        vecSlide[axis] *= std::abs(vecSlide[axis]) < AT_REST ? 0 : EASING;
    TurnModel();
}

void ModelController::TurnModel()
{
    // A sideways move turns about y and an upright one about x. Normalising first keeps rounding
    // errors from building up over many frames.
    targetModel->rotation = glm::normalize(targetModel->rotation) * FromDegrees({vecSlide.y, -vecSlide.x, 0});
}

void ModelController::FollowPress()
{
    if (Input::WentDown()) {
        // A press that doesn't count clears the point, so its release can't pass for a tap.
        vecInPos = Counts(Input::Position()) ? std::optional(Input::Position()) : std::nullopt;
        timeIn = Clock::Time();
    }
    if (Input::WentUp() && vecInPos)
        CheckTap(Input::Position() - *vecInPos);
}

} // namespace game
