// What an ItemIcon shows of a weapon or an accessory. A missing master row is a data error and raises.
// `equipUId` is the unique id of the unit that wears the piece, or 0.
#pragma once

#include "game/data/kinds/ElementParam.h"
#include "game/data/kinds/WeaponParam.h"
#include "game/ui/icons/ItemIconParam.h"

namespace game {

struct AbilityStatus;
struct StockWeaponInfo;

struct EquipIconParam : ItemIconParam {
    RarityParam::Rarity rarity = RarityParam::Rarity::N;
    bool flagEquipIn = false, flagFavorite = false, flagSelect = false;
    int wearersMId = 0; // 0 for nobody
    int attack = 0, hp = 0, speed = 0, power = 0;
    int eventID = 0; // in which it earns more points

    // The conditions that the unit being equipped does not meet. Filling clears them.
    bool flagCondiElement = false, flagCondiTechnic = false, flagCondiChara = false, flagConditionJob = false;

protected:
    void SetMarks(bool flagDark, bool flagEquipIn, bool flagFavorite, int64_t equipUId);
    void SetBonuses(const AbilityStatus& status);
};

struct WeaponIconParam : EquipIconParam {
    void SetIcon(int masterId, int strengthValue, int abilityNo, bool flagDark, bool flagEquipIn, bool flagFavorite,
        int64_t equipUId);
    // Warns that the granted ability is left out.
    void SetIcon(int masterId, int strengthValue, bool flagDark, bool flagEquipIn, bool flagFavorite, int64_t equipUId);
    void SetIcon(const StockWeaponInfo& stock, bool flagDark, bool flagEquipIn, int64_t equipUId);
    // A weapon that is not owned.
    void SetIconSimple(int masterId, bool flagDark);

    int strengthValue = 0;
    WeaponParam::WeaponCategory catWeapon{};
    ElementParam::Element element = ElementParam::Element::NONE;
};

struct AccessoryIconParam : EquipIconParam {
    void SetIcon(int masterId, bool flagDark, bool flagEquipIn, bool flagFavorite, int64_t equipUId);
};

} // namespace game
