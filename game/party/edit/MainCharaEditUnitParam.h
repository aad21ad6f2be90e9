// A unit in a list from which the player picks, with how it stands to the party that is being put together.
#pragma once

#include "game/model/CharaIconParam.h"

namespace game {

struct MainCharaEditUnitParam : UnitIconParam {
    int64_t uniqueId = 0;
    int charaId = 0;
    bool flagSameCharaId = false; // a unit of its character is in the way
    bool flagEdit = false; // one of its master id stands in the party
    bool flagSelect = false; // this very one does
    bool flagFullSelect = false; // no slot is free
};

} // namespace game
