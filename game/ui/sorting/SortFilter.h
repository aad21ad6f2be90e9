// One dimension of a list's filter (rarity, job …): a flag for each of its values, true for those that are shown.
//
// A player who ticks no box wants no filter, so that is kept as all flags true, and `falseUI` remembers to show the
// boxes unticked again.
#pragma once

#include <vector>

namespace game {

struct SortFilter {
    static constexpr int RARITIES = 5, JOBS = 6, ELEMENTS = 7;

    explicit SortFilter(int count) : flags(count, true) {}

    // The window's boxes. Raises unless there is one for every flag.
    void SetBoxes(std::vector<bool> ticked);
    std::vector<bool> Boxes() const;

    // Some flags are on, and some off.
    bool IsInUse() const;

    // A value that has no flag is shown only while the filter is not in use.
    template <class Value>
    bool Shows(Value value) const
    {
        const auto index = static_cast<std::size_t>(value);
        return index < flags.size() ? flags[index] : !IsInUse();
    }

    std::vector<bool> flags;
    bool falseUI = true;
};

} // namespace game
