// The stored sort settings of the list pages, indexed by SortPageType. Written with Share::FileSaveSort. Names, types
// and order of the fields are the file's format.
#pragma once

#include "game/Prelude.h"

namespace game {

struct SaveSort {
    std::array<int, 256> sortContent{}; // what to sort by, as that page numbers it
    std::array<int, 256> sortOrder{}; // 0 ascending, 1 descending

    void Clear();
    DESCRIBE(SaveSort, (), sortContent, sortOrder)
};

} // namespace game
