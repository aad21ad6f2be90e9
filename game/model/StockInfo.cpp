/*
 * Resets owned units, settles which ability a unit has, and writes each kind of stock record as
 * one line of text. A unit's ability depends on its master row and on the id remembered in its
 * evolution tree, so SetAbilityId needs `masterId` and `evoltree` filled first.
 */
#include "game/model/StockInfo.h"

#include "engine/format/Format.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/units/UnitListData.h"

namespace game {

// Keeps the tree object and empties it in place, so copies of the record that share it see an
// empty tree too.
void StockUnitInfo::Clear()
{
    *this = {.evoltree = evoltree};
    evoltree->Clear();
}

bool StockUnitInfo::IsBeginningAbility() const
{
    // Looks the unit up by `masterId`, which must therefore be set before the call.
    return Tables().GetUnitListDataTable().At(masterId).ability_id != 0;
}

void StockUnitInfo::SetAbilityId(int id)
{
    if (id == 0)
        return;
    if (!IsBeginningAbility()) {
        // Without a beginning ability the tree decides: the id passed in only triggers the copy,
        // and the result may be 0.
        abilityId = evoltree->abilityIdCopy;
        return;
    }
    abilityId = id;
    // Only the first id is remembered. With a copy of 0, setting 5 and then 7 leaves `abilityId`
    // at 7 and the copy at 5.
    if (evoltree->abilityIdCopy == 0)
        evoltree->abilityIdCopy = id;
}

std::string StockUnitInfo::ToString() const
{
    return Format("StockUnitInfo:uniqueId={0},masterId={1},abilityId={2},weaponUid={3},accessoryUid={4},exp={5},"
                  "limit={6},technic={7},flagFavorite={8},unixGetTime={9},flagEdit={10},evoltree={11},",
        uniqueId, masterId, abilityId, weaponUid, accessoryUid, exp, limit, technic, flagFavorite, unixGetTime,
        flagEdit, evoltree->ToString());
}

std::string StockSummonInfo::ToString() const
{
    return Format("StockSummonInfo:uniqueId={0},masterId={1},arousal={2},unixGetTime={3},", uniqueId, masterId, arousal,
        unixGetTime);
}

std::string StockWeaponInfo::ToString() const
{
    return Format("StockWeaponInfo:uniqueId={0},masterId={1},tandemMId={2},strVal={3},flagFavorite={4},"
                  "unixGetTime={5},abilityNo={6},",
        uniqueId, masterId, tandemMId, strVal, flagFavorite, unixGetTime, abilityNo);
}

std::string StockAccessoryInfo::ToString() const
{
    return Format("StockAccessoryInfo:uniqueId={0},masterId={1},flagFavorite={2},unixGetTime={3},", uniqueId, masterId,
        flagFavorite, unixGetTime);
}

std::string StockMaterialInfo::ToString() const
{
    return Format("StockMaterialInfo:masterId={0},stockNum={1},unixAddTime={2},", masterId, stockNum, unixAddTime);
}

std::string StockItemInfo::ToString() const
{
    return Format("StockItemInfo:masterId={0},stockNum={1},", masterId, stockNum);
}

} // namespace game
