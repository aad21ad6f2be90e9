// An index of a table of skills, whose rows are the levels of skill families: from family and level to the first such
// row.
#pragma once

#include "game/data/master/MasterDictionary.h"

namespace game {

template <auto family, auto level>
class LevelIndex {
public:
    template <class Row>
    explicit LevelIndex(const MasterDictionary<int, Row>& table)
    {
        for (const auto& row : table)
            ids.emplace(KeyOf(row.*family, row.*level), row.id);
    }

    // The row's id, or 0.
    int IdOf(int familyId, int levelNumber) const
    {
        auto found = ids.find(KeyOf(familyId, levelNumber));
        return found == ids.end() ? 0 : found->second;
    }

private:
    static uint64_t KeyOf(uint32_t familyId, uint32_t levelNumber) { return uint64_t{familyId} << 32 | levelNumber; }

    std::unordered_map<uint64_t, int> ids;
};

} // namespace game
