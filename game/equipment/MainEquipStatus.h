// One piece of equipment with what it gives a unit, or an empty frame. A long press opens its detail window.
#pragma once

#include "engine/scene/Component.h"
#include "game/equipment/OwnedEquipment.h"

namespace engine {
class Text;
}

namespace game {

class EquipSlot;
struct AbilityStatus;
struct Chara;

class MainEquipStatus : public Component {
public:
    // Empties it.
    void Init(MainManager& manager, EquipType type, Outfit outfit);
    // An owned piece of that type; any other id empties it.
    void PresetStockEquip(int64_t uniqueId, const Chara& chara);

private:
    void ShowBonus(const AbilityStatus& bonus);
    void onPreass();

    Ref<MainManager> manager;
    EquipType type = EquipType::WEAPON;
    Outfit outfit = Outfit::Everyday;
    int64_t uid = 0;

    Ref<EquipSlot> weaponSlot, accessorySlot;
    Ref<Text> hpText, atkText, speedText;

    DESCRIBE(MainEquipStatus, (Component), weaponSlot, accessorySlot, hpText, atkText, speedText, onPreass)
};

} // namespace game
