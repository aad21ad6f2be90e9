/*
 * Stores another player's unit and has `chara` computed from the stored figures.
 */
#include "game/model/OtherUnitInfo.h"

#include "game/core/rules/UnitParameters.h"
#include "game/model/Party.h"

namespace game {

int OtherUnitInfo::PartyIndex() const
{
    // A position outside 1 to 6 goes to the nearest slot: 0 (unplaced) and 1 both give index 0,
    // and 9 gives 5.
    return std::clamp(partyPosition, 1, Party::UNIT_SLOTS) - 1;
}

void OtherUnitInfo::Set(int masterId, int lv, int64_t exp, int technic, int limit, int weaponMId, int weaponAbilityId,
    int weaponStrength, int accessoryMId, const EvolTreeInfo& evoltree, int partyPosition)
{
    this->masterId = masterId;
    this->lv = lv;
    this->exp = exp;
    this->technic = technic;
    this->limit = limit;
    this->weaponMId = weaponMId;
    this->weaponAbilityId = weaponAbilityId;
    this->weaponStrength = weaponStrength;
    this->accessoryMId = accessoryMId;
    // A new tree, not a write into the old one, which copies of this record may still share.
    this->evoltree = std::make_shared<EvolTreeInfo>(evoltree);
    this->partyPosition = partyPosition;
    // Runs last, since it is handed this record and needs the figures in place.
    if (masterId != 0)
        Utils::SetParamOtherChara(chara, this);
}

void OtherUnitInfo::SetEmpty(int partyPosition)
{
    // The `{}` is a default tree, so `evoltree` still points at one.
    Set(0, 0, 0, 0, 0, 0, 0, 0, 0, {}, partyPosition);
}

} // namespace game
