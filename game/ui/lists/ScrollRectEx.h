// The scroll view under a recycling list. A fling is braked within a fixed time, and the bars show only for a first
// look and while the player scrolls.
#pragma once

#include "engine/controls/ScrollView.h"
#include "game/Prelude.h"

namespace game {

class ScrollRectEx : public ScrollView {
public:
    // The view's own length along its axis.
    float ScrollRange() const;
    // Fades the bars, by real time.
    void UpdateHandleAlpha(float alpha, float time);
    // A handle is invisible, whatever the fade, while the content fits into the view.
    void SetVisibleScrollBar();
    // A push that a positive `power` directs towards the start of the list.
    void AddForce(float power);

    void OnBeginDrag(const PointerEvent& event) override;
    void OnEndDrag(const PointerEvent& event) override;
    void OnScroll(const PointerEvent& event) override;

    float decelTime = 0.3f; // seconds in which the deceleration rate goes from its default to `decelRateFull`
    float decelRateFull = 0.0001f;
    float defaultDecelRate = 0; // the view's own, taken at the start
    float addForceDecelTimeRate = 0.5f;
    bool useHandleInvisible = true;
    float delayInInvisible = 0, delayOutInvisible = 0.25f; // seconds of the bars' fades
    float timeBarFirstFade = 3;
    float thresholdScrollFinish = 100; // units a second

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;
    void OnLateUpdate() override;

    bool IsSlowerThan(float speed) const;

private:
    void OfferLook();
    Task CoFadeAfterLook();
    Task CoAddForce(float power);
    void EndPush();
    void BeginScroll();
    void ReleaseBrake(float seconds);
    void Brake();
    bool IsBarHeld() const;

    TaskHandle look, push;
    std::optional<Movement> movementBeforePush;
    float decelLerpRate = 0, decelTimeLocal = 0;
    bool isScroll = false; // the bars show for a scroll under way

    DESCRIBE(ScrollRectEx, (ScrollView), decelTime, decelRateFull, addForceDecelTimeRate, useHandleInvisible,
        delayInInvisible, delayOutInvisible, timeBarFirstFade, thresholdScrollFinish, AddForce)
};

} // namespace game
