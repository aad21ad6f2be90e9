/*
 * Builds, sorts and draws lists of the player's equipment and opens the detail window for a piece.
 * ListOwnedEquipment copies stock into entries and adds who wears them, using WearersOf.
 * SortEquipment leaves that list alone and returns indexes into it, so they are valid only for the
 * list they were made from. InOutfit and IsFixed answer for the labyrinth, where units have
 * equipment of their own.
 */
#include "game/equipment/OwnedEquipment.h"

#include "game/core/rules/ParamExt.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/inventory/ItemDetailWindow.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/sorting/ListSort.h"
#include "game/ui/sorting/SortedPlaces.h"

namespace game {
namespace {

using enum EquipType;

// The type check makes the downcast valid. Accessories have no such value and count as 0.
int StrengthOf(EquipEntry& entry)
{
    return entry.Type() == WEAPON ? static_cast<EquipWeaponParam&>(entry).strengthValue : 0;
}

// Copies the sortable values into rows, sorts those and returns the places. Each row carries its
// index in `list`: for a weapon, an accessory and a weapon with `only` set to WEAPON, the rows
// carry 0 and 2, and the result holds these two in sorted order.
template <class Settings>
std::vector<int> Sorted(const EquipList& list, std::optional<EquipType> only, const Settings& settings, auto sort)
{
    ListSort::Rows<Settings> rows;
    rows.reserve(list.size());
    for (int index = 0; index < std::ssize(list); ++index) {
        EquipEntry* entry = list[index].get();
        if (!entry || (only && entry->Type() != only))
            continue;
        const EquipIconParam& icon = entry->Icon();
        auto& row = rows.emplace_back();
        row.obj = index;
        row.mId = icon.masterId;
        row.uniqueId = entry->uniqueId;
        row.rarity = icon.rarity;
        row.timeGet = entry->timeGet;
        std::tie(row.hp, row.attack, row.speed, row.power) = std::tie(icon.hp, icon.attack, icon.speed, icon.power);
        // Row types differ by settings. These checks are made at compile time, so a field is
        // filled only where the row type has it.
        if constexpr (requires { row.strengthValue; })
            row.strengthValue = StrengthOf(*entry);
        if constexpr (requires { row.job; })
            row.job = WaponParamExt::EquipJob(static_cast<EquipWeaponParam*>(entry)->catWeapon);
    }
    return ListSort::PlacesOf(sort(rows, settings));
}

void OpenIn(
    ItemDetailWindow& window, MainManager& manager, EquipType type, int64_t uniqueId, Callback<> onClose, Outfit outfit)
{
    // The windows report an id on closing that callers here have no use for, so it is dropped.
    const auto closed = [onClose](int64_t) { onClose(); };
    if (outfit == Outfit::Labyrinth && type == WEAPON)
        window.OpenLabyrinthWeaponWindow(uniqueId, manager, closed);
    else if (outfit == Outfit::Labyrinth)
        window.OpenLabyrinthAccessoryWindow(uniqueId, manager, closed);
    else if (type == WEAPON)
        window.OpenWeaponWindow(uniqueId, manager, closed);
    else
        window.OpenAccessoryWindow(uniqueId, manager, closed);
}

} // namespace

std::unordered_map<int64_t, int64_t> WearersOf(EquipType type, Outfit outfit)
{
    const Param& model = Share::Get().param;
    std::unordered_map<int64_t, int64_t> wearers;
    if (outfit == Outfit::Labyrinth) {
        for (const auto& unit : model.labyrinthInfo.unitInfoList)
            wearers.emplace(type == WEAPON ? unit->weaponUId : unit->accessoryUId, unit->masterId);
    } else {
        for (const auto& unit : model.stockUnitInfoList)
            wearers.emplace(type == WEAPON ? unit->weaponUid : unit->accessoryUid, unit->uniqueId);
    }
    // Units with an empty slot all land on key 0. With pieces 0, 0 and 71 the map holds 0 and 71,
    // and only 71 may stay, or piece 0 would seem to be worn.
    wearers.erase(0);
    return wearers;
}

StockUnitInfo InOutfit(int64_t uniqueId, Outfit outfit)
{
    const Param& model = Share::Get().param;
    const auto owned = model.GetStockUnitInfo(uniqueId);
    // Labyrinth units are looked up by master id, so the owned unit has to be found first to
    // translate the unique id.
    const auto elected = owned ? model.labyrinthInfo.GetUnitInfo(owned->masterId) : nullptr;
    if (!owned || (outfit == Outfit::Labyrinth && !elected))
        Raise("The unit {} has no such outfit", uniqueId);
    // A copy, so putting the labyrinth's pieces on it below leaves the player's stored unit
    // untouched.
    StockUnitInfo unit = *owned;
    if (outfit == Outfit::Labyrinth) {
        unit.weaponUid = elected->weaponUId;
        unit.accessoryUid = elected->accessoryUId;
    }
    return unit;
}

bool IsFixed(int64_t uniqueId, EquipType type, Outfit outfit)
{
    // A piece is fixed when a labyrinth unit wears it and that unit's flag for the slot,
    // isEquipWeapon or isEquipAccessory, is off.
    const auto keepsIt = [=](const auto& unit) {
        return type == WEAPON ? unit->weaponUId == uniqueId && !unit->isEquipWeapon
                              : unit->accessoryUId == uniqueId && !unit->isEquipAccessory;
    };
    // Id 0 is ruled out because it would match units with an empty slot. Everyday equipment is
    // never fixed.
    return outfit == Outfit::Labyrinth && uniqueId != 0
        && std::ranges::any_of(Share::Get().param.labyrinthInfo.unitInfoList, keepsIt);
}

void EquipEntry::RefreshFavorite()
{
    const Param& model = Share::Get().param;
    if (const auto weapon = Type() == WEAPON ? model.GetStockWeaponInfo(uniqueId) : nullptr)
        Icon().flagFavorite = weapon->flagFavorite;
    else if (const auto accessory = model.GetStockAccessoryInfo(uniqueId))
        Icon().flagFavorite = accessory->flagFavorite;
}

// The kind of settings decides how the value is shown. Without settings the casts give null and
// the icon gets no value.
void EquipEntry::Draw(ItemIcon& icon, const SortData* sort)
{
    icon.UpdateAnyIcon(Icon());
    if (dynamic_cast<const WeaponSort*>(sort))
        icon.SetStatusWeapon(sort->GetContentNum());
    else if (dynamic_cast<const AccessorySort*>(sort))
        icon.SetStatusAccessory(sort->GetContentNum());
    else if (sort)
        icon.SetStatusEquip(sort->GetContentNum());
}

EquipList ListOwnedEquipment(EquipType type, Outfit outfit, int masterId)
{
    const auto wearers = WearersOf(type, outfit);
    EquipList list;
    // The entry type cannot be deduced from the arguments, which is why the calls below name it
    // through operator().
    const auto add = [&]<class Entry>(const auto& stocks, auto fill) {
        for (const auto& stock : stocks) {
            if (masterId != 0 && stock->masterId != masterId)
                continue;
            const auto entry = std::make_shared<Entry>();
            const auto wearer = wearers.find(stock->uniqueId);
            entry->uniqueId = stock->uniqueId;
            entry->timeGet = stock->unixGetTime;
            entry->unitUId = wearer == wearers.end() ? 0 : wearer->second;
            // Runs last, because the fill functions read the unitUId set just above.
            fill(*entry, *stock);
            list.push_back(entry);
        }
    };
    const Param& model = Share::Get().param;
    if (type == WEAPON) {
        add.operator()<EquipWeaponParam>(model.stockWeaponInfoList,
            [](auto& entry, const auto& stock) { entry.SetIcon(stock, false, entry.unitUId != 0, entry.unitUId); });
    } else {
        add.operator()<EquipAccessoryParam>(model.stockAccessoryInfoList, [](auto& entry, const auto& stock) {
            entry.SetIcon(stock.masterId, false, entry.unitUId != 0, stock.flagFavorite, entry.unitUId);
        });
    }
    return list;
}

std::vector<int> SortEquipment(const EquipList& list, const SortData& sort)
{
    if (const auto* settings = dynamic_cast<const WeaponSort*>(&sort))
        return Sorted(list, WEAPON, *settings, ListSort::SortWeapon);
    if (const auto* settings = dynamic_cast<const AccessorySort*>(&sort))
        return Sorted(list, ACCESSORY, *settings, ListSort::SortAccessory);
    // The general case takes both types, as `only` is empty. Casting a reference throws
    // std::bad_cast if the settings are of none of the three kinds.
    return Sorted(list, {}, dynamic_cast<const EquipSort&>(sort), ListSort::SortEquip);
}

void OpenOwnedDetail(MainManager& manager, EquipType type, int64_t uniqueId, Callback<> onClose, Outfit outfit)
{
    // The manager is captured as a pointer, since [=] alone would copy the object behind the
    // reference. It must outlive the callback; the other values are copied into it.
    manager.mainShare->Create<ItemDetailWindow>(
        [=, hub = &manager](Ref<ItemDetailWindow> window) { OpenIn(*window, *hub, type, uniqueId, onClose, outfit); });
}

void OpenOwnedDetail(MainManager& manager, const std::shared_ptr<EquipEntry>& entry, Callback<> onClose, Outfit outfit)
{
    // Holds the entry by shared pointer, so it survives even if its list is rebuilt while the
    // window is open. The lock is refreshed before onClose, so a redraw there shows the new state.
    const auto refresh = [entry, onClose] {
        entry->RefreshFavorite();
        onClose();
    };
    OpenOwnedDetail(manager, entry->Type(), entry->uniqueId, refresh, outfit);
}

const char* NotHaveText(EquipType type)
{
    return type == WEAPON ? "所持している武器はありません" : "所持している装飾品はありません";
}

} // namespace game
