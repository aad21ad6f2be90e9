/*
 * Makes an icon record from the unit's computed stats.
 */
#include "game/model/UnitInfoBase.h"

#include "game/core/utils/SafeCast.h"
#include "game/model/CharaIconParam.h"

namespace game {

UnitIconParam UnitInfoBase::iconParam() const
{
    UnitIconParam icon;
    // Level and technic come from `chara`, not from the inputs `lv` and `technic`, so `chara` must
    // be computed first.
    icon.Set(masterId, chara.lv, BattleUtils::SafeCast(chara.hp), chara.attack, chara.speed, chara.technic, limit,
        evoltree->CurrentLevel(), false, 0);
    return icon;
}

} // namespace game
