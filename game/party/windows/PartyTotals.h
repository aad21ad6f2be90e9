// What the units of a party come to together: their strength, and what they add to the points of the running event.
// A sum that doesn't fit stays at the largest number.
#pragma once

#include "game/Prelude.h"

namespace game {

struct StockUnitInfo;

class PartyTotals {
public:
    static constexpr int MAX_PERCENT = 100;

    PartyTotals();

    void Add(int64_t unitHp, int unitAttack);
    // By master ids; 0 for a piece that isn't worn.
    void AddBonus(int unitId, int weaponId, int accessoryId);
    void AddBonus(const StockUnitInfo& unit);

    int Power() const;
    float PointPercent() const { return static_cast<float>(percent) / MAX_PERCENT; }

    int hp = 0, attack = 0;

private:
    int eventId; // 0 unless a point event is running
    int64_t percent = MAX_PERCENT;
};

} // namespace game
