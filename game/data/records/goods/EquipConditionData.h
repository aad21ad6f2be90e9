// Who may wear a weapon or an accessory. Every limit that is set must hold.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/UnitParam.h"
#include "game/data/master/Record.h"

namespace game {

struct EquipConditionData : Record<EquipConditionData> {
    int id = 0;
    ElementParam::Element element = ElementParam::Element::NONE; // NONE or MAX: any
    int unit_id = 0; // 0: any
    int technic = 0; // the least
    UnitParam::Job job = UnitParam::Job::MAX; // MAX: any

    void Declare(Columns& columns);
};

} // namespace game
