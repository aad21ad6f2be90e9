// A legal or guiding text, in the markup that the agreement viewer lays out.
#pragma once

#include "game/data/master/Record.h"

namespace game {

struct AgreementData : Record<AgreementData> {
    int id = 0;
    std::string title;
    std::string description;
    std::string url; // what its buttons open; the official site unless the row has the column
    std::string emailAddress; // likewise the support address

    void Declare(Columns& columns);
};

} // namespace game
