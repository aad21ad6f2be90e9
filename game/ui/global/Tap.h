// The sparkle under the finger, and the trail that follows it. It takes no touches, and shows even while they are
// blocked.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/core/state/LogCollection.h"

namespace engine {
class Particles;
}

namespace game {

class AnimatorWrapper;

class Tap : public Component {
public:
    void Show(bool flag) { SetShow(flag); }
    void SetShow(bool flag);
    void SetPlaySlideAnimation(bool isPlay);

    // Records where the screen is pressed, in pixels.
    void LogStart() { log.Start(); }
    void LogEnd() { log.End(); }
    const std::vector<Vec2>& GetLogs() const { return log.Get(); }

private:
    void OnUpdate() override;
    void OnPause(bool paused) override;
    void OnFingerDown();
    void MoveToFinger(Object& object) const;

    Ref<AnimatorWrapper> tapAnim;
    Ref<Object> slideParticleRoot;
    std::vector<Ref<Particles>> slideParticles;
    bool show = true, isSlide = false;
    LogCollection<Vec2> log;

    DESCRIBE(Tap, (Component), tapAnim, slideParticleRoot, slideParticles)
};

} // namespace game
