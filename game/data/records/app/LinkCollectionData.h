// A banner of the menu's link collection.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct LinkCollectionData : Record<LinkCollectionData> {
    enum class Type { URL, Twitter, Lobi };

    int id = 0;
    Type type{};
    std::string banner_name;
    std::string url; // for the type URL

    // Fixed rows for trying the window out.
    static std::vector<LinkCollectionData> TestDataList();

    void Declare(Columns& columns);
};

} // namespace game
