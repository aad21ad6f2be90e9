// The motion with which a list appears: its first rows fade in and rise, one after the other.
// It shifts their pivots, so the list is free to place them meanwhile.
#pragma once

#include "engine/base/Ref.h"
#include "game/Prelude.h"

namespace game {

class RowRise {
public:
    // `shown` are the rows in view, from the top down.
    void Begin(const std::vector<Object*>& shown);
    void Advance(float seconds);
    void Finish();
    bool IsRunning() const { return !rows.empty(); }

private:
    struct RisingRow {
        Ref<Object> object;
        float restingPivot;
    };

    static void Pose(const RisingRow& row, float progress);

    std::vector<RisingRow> rows;
    float time = 0;
};

} // namespace game
