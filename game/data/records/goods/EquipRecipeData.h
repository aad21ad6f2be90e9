// How a weapon or an accessory is crafted. The accessors answer None or 0 for an index without a slot.
#pragma once

#include "game/data/kinds/ItemInfo.h"
#include "game/data/kinds/Slots.h"
#include "game/data/master/Record.h"

namespace game {

struct EquipRecipeData : Record<EquipRecipeData> {
    int id = 0;
    KindParam::Category equip_kind{};
    int equip_id = 0;
    int create_gold = 0;
    std::array<ItemInfo, 8> materials; // a slot without an id is empty, wherever it stands

    KindParam::Category GetMatKind(int index) const { return Slot(materials, index).category; }
    int GetMatId(int index) const { return Slot(materials, index).id; }
    int GetMatCnt(int index) const { return Slot(materials, index).num; }
    int GetNeedMaterialCount() const;
    void Declare(Columns& columns);
};

} // namespace game
