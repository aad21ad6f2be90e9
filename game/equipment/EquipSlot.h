// What a unit wears in one place: the piece's icon, or an empty frame. Its template, "Prefab/Main/Item/EquipSlot", is a
// button with a long press.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class ItemIcon;
struct StockAccessoryInfo;
struct StockWeaponInfo;

class EquipSlot : public Component {
public:
    // Null, or a record without a master id, empties the slot.
    void ShowWeapon(const StockWeaponInfo* weapon);
    void ShowAccessory(const StockAccessoryInfo* accessory);
    void ShowNothing() { SetFilled(false); }
    bool IsFilled() const;

    Ref<ItemIcon> icon;

private:
    bool SetFilled(bool filled);

    Ref<Object> blank;

    DESCRIBE(EquipSlot, (Component), icon, blank)
};

} // namespace game
