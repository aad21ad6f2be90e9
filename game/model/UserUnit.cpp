/*
 * Copies the basic figures of a unit into the record for the battle.
 */
#include "game/model/UserUnit.h"

namespace game {

// Fields without a parameter, such as `abilityId` and `hp`, keep their old values unless Clear()
// runs first.
void UserUnit::Setter(
    int masterId, int64_t exp, int lv, int weaponMasterId, int strVal, int accessoryMasterId, int limit, int technic)
{
    this->masterId = masterId;
    this->exp = exp;
    this->lv = lv;
    this->weaponMasterId = weaponMasterId;
    this->strVal = strVal;
    this->accessoryMasterId = accessoryMasterId;
    this->limit = limit;
    this->technic = technic;
}

} // namespace game
