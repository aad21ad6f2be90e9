// Chooses how many of each experience item cover a need, within the stock and the gold. It is greedy from the largest
// down, and overshoots by one larger item where the smaller ones cannot close the gap.
#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace game {

class CombinationValue {
public:
    struct Data {
        int id = 0, stock = 0;
        int64_t val = 0;
        int count = 0, costGold = 0;
    };

    // An item worth nothing is left out.
    void Set(int id, int stock, int64_t val, int costGold);
    void Reset() { list.clear(); }
    // The most valuable first. The choice never costs more than `gold`.
    const std::vector<Data>& Cul(int64_t needValue, int64_t gold);

private:
    int64_t Cul(size_t index, int64_t needExp, int64_t gold);

    std::vector<Data> list;
};

} // namespace game
