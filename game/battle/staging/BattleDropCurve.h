// Flies a treasure box to the counters along one or two arcs drawn by chance, spinning and shrinking. Its own object
// hides when the flight is over, and no sooner than two seconds after it began.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleDropCurve : public Component {
public:
    static constexpr float MOVE_TIME = 0.8f;

    // `index` is the monster's slot. Answers the seconds that the flight takes.
    float Set(int index, int rarity, Object& box);

    bool isMove = false;

private:
    // In the space of the box's parent.
    struct Arc {
        Vec2 start, middle, target;
    };

    void OnUpdate() override;
    void SetGoalPos(Vec2 goal);
    Task CoPlay();

    Ref<Object> tresureBox;
    std::vector<Arc> arcs;
    size_t phase = 0;
    float time = 0; // along the present arc, 0 to 1
    float progress = 0; // of the whole flight
    TaskHandle lifetime;

    DESCRIBE(BattleDropCurve, (Component))
};

} // namespace game
