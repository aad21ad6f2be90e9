// Twelve pips that go out as a boss nears its next break. Each break takes twice the points of the one before.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;

class BattleBreakGauge : public Component {
public:
    // The points that so many breaks take in all.
    static int GetTotalPoint(int max, int breakCount);

    void Set(int point, int max, int breakCount); // never brings a pip back
    void Break();
    void Off(); // the break is over
    void Clear();

    Ref<AnimatorWrapper> breakAnimatorWrapper;
    std::vector<Ref<Object>> image;

private:
    void PlayLight(const std::string& state);

    DESCRIBE(BattleBreakGauge, (Component), breakAnimatorWrapper, image)
};

} // namespace game
