// The stamps that the player can use, and the ones used last, which live in the main save record.
#pragma once

#include <array>
#include <vector>

namespace game {

struct MyStamp {
    static constexpr int RECENT_USE_STAMP_NUM = 4;

    std::vector<int> haveStamp;

    void Clear() { haveStamp.clear(); }

    // Newest first, filled up with 0.
    std::array<int, RECENT_USE_STAMP_NUM> RecentUseStamp() const;
    void AddRecentUseStamp(int id); // writes the save file
};

} // namespace game
