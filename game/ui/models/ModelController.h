// Lets one finger turn a model, which coasts when it lifts, and tells a short tap on it.
// Distances are pixels of the 640 x 1136 reference screen. Without a model it does nothing.
#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class ModelController : public Component {
public:
    // These take screen pixels.
    void SetValue(Vec2 move);
    void CheckTap(Vec2 move);
    static bool CheckColider(Vec2 screenPoint);

    void ResetScaleModel();

    OptionalRef<Object> targetModel;
    bool useSwipe = true;
    bool flagUseColiderTap = true; // turning and tapping only begin over a flat hit box
    Event<> eventTap;
    float tapThreshold = 1, tapTimeLimit = 0.5f;
    Vec2 vecSwipeVal{2}; // degrees a pixel; 0 takes the axis out of turning and of the tap's test
    float EASING = 0.9f;

private:
    void OnEnable() override;
    void OnUpdate() override;
    void Coast();
    void TurnModel();
    void FollowPress();
    bool Counts(Vec2 screenPoint) const { return !flagUseColiderTap || CheckColider(screenPoint); }

    Vec2 vecSlide; // the last step, in degrees
    std::optional<Vec2> vecInPos; // of a press that may become a tap
    double timeIn = 0;

    DESCRIBE(ModelController, (Component), targetModel, useSwipe, flagUseColiderTap, eventTap, tapThreshold,
        tapTimeLimit, vecSwipeVal, EASING, ResetScaleModel)
};

} // namespace game
