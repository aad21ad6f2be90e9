// A unit that is not in the player's own list, such as another player's or one elected for the labyrinth: the inputs of
// the stat rule and its result.
#pragma once

#include "game/model/Chara.h"
#include "game/model/EvolTreeInfo.h"

namespace game {

struct UnitIconParam;

struct UnitInfoBase {
    UnitIconParam iconParam() const; // of `chara` as it stands

    int masterId = 0; // 0 for an empty slot
    int lv = 0;
    int64_t exp = 0;
    int technic = 0;
    int limit = 0;
    int weaponMId = 0;
    int weaponAbilityId = 0;
    int weaponStrength = 0;
    int accessoryMId = 0;
    // Never empty. Copies of the record share it.
    std::shared_ptr<EvolTreeInfo> evoltree = std::make_shared<EvolTreeInfo>();
    Chara chara;
};

} // namespace game
