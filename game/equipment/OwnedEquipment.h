// The player's weapons and accessories as the lists of equipment hold them. An entry is a copy, made when the list is;
// only its lock can be brought up to date.
#pragma once

#include "game/model/EquipType.h"
#include "game/ui/icons/EquipIconParam.h"

#include <unordered_map>

namespace game {

class ItemDetailWindow;
class ItemIcon;
class MainManager;
class SortData;
struct StockUnitInfo;

// Units wear one set of equipment every day, and another in the labyrinth.
enum class Outfit { Everyday, Labyrinth };

// From the unique id of each piece that is worn to its unit.
std::unordered_map<int64_t, int64_t> WearersOf(EquipType type, Outfit outfit = Outfit::Everyday);

// A copy of an owned unit, wearing that outfit. Raises for one that isn't owned, or for the labyrinth not elected.
StockUnitInfo InOutfit(int64_t uniqueId, Outfit outfit);
// What a unit has carried into a battle of the labyrinth stays with it there.
bool IsFixed(int64_t uniqueId, EquipType type, Outfit outfit);

struct EquipEntry {
    virtual ~EquipEntry() = default;
    virtual EquipIconParam& Icon() = 0;
    virtual EquipType Type() const = 0;

    // Neither locked nor worn, so it may be sold or used up.
    bool IsSpare() { return !Icon().flagFavorite && unitUId == 0; }
    void RefreshFavorite();
    // With `sort`, the value that it orders by stands above the icon.
    void Draw(ItemIcon& icon, const SortData* sort);

    int64_t uniqueId = 0;
    int64_t unitUId = 0; // the wearer, or 0
    int64_t timeGet = 0;
    bool flagMyJob = true; // false for a weapon that the unit being equipped cannot wield
};

struct EquipWeaponParam : WeaponIconParam, EquipEntry {
    EquipIconParam& Icon() override { return *this; }
    EquipType Type() const override { return EquipType::WEAPON; }
};

struct EquipAccessoryParam : AccessoryIconParam, EquipEntry {
    EquipIconParam& Icon() override { return *this; }
    EquipType Type() const override { return EquipType::ACCESSORY; }
};

using EquipList = std::vector<std::shared_ptr<EquipEntry>>;

// In the order they came; with a master id only those.
EquipList ListOwnedEquipment(EquipType type, Outfit outfit = Outfit::Everyday, int masterId = 0);
// The places in `list` of the entries that the settings show, in their order. A WeaponSort leaves accessories out, an
// AccessorySort weapons, an EquipSort neither. Empty entries are passed over.
std::vector<int> SortEquipment(const EquipList& list, const SortData& sort);

void OpenOwnedDetail(
    MainManager& manager, EquipType type, int64_t uniqueId, Callback<> onClose = {}, Outfit outfit = Outfit::Everyday);
// Keeps the entry's lock up to date.
void OpenOwnedDetail(MainManager& manager, const std::shared_ptr<EquipEntry>& entry, Callback<> onClose,
    Outfit outfit = Outfit::Everyday);

// "所持している武器はありません", or the same of accessories.
const char* NotHaveText(EquipType type);

} // namespace game
