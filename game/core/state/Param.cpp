/*
 * Keeps the player's belongings in lists: units, weapons and accessories by unique id, summons,
 * materials and items by master id. Units and weapons are looked up in the master tables before an
 * entry is made, so a failed lookup leaves the lists alone. Counts of materials and items all pass
 * through SetCount, and the adding functions merely work out the new total and call the setting
 * ones. Clear has to run before a full refill, because adding never removes what is already there.
 */
#include "game/core/state/Param.h"

#include "engine/format/Format.h"
#include "game/core/rules/EquipParameters.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/Debug.h"

namespace game {
namespace {

// A missing stack counts as 0. The 64-bit result lets callers add an int to it without overflow.
template <class Stack>
int64_t CountOf(const std::shared_ptr<Stack>& stack)
{
    return stack ? stack->stockNum : 0;
}

// Answers the stack, unless it is empty now.
template <class Stack>
Stack* SetCount(StockList<Stack>& list, int masterId, int64_t count)
{
    // Covers negative totals too: owning 3 and adding -5 gives -2, which removes the stack.
    if (count < 1) {
        list.Remove(masterId);
        return nullptr;
    }
    Stack& stack = list.FindOrAdd(masterId);
    stack.masterId = masterId;
    // The cap is applied in 64 bits, before the cast, so a huge total ends at MAX_STACK instead of
    // wrapping.
    stack.stockNum = static_cast<int>(std::min<int64_t>(count, Param::MAX_STACK));
    return &stack;
}

int SlotsFor(int64_t count)
{
    // Rounds up, so a partly filled slot counts as a whole one and a count of 0 takes none. A
    // stack written by SetCount never exceeds MAX_STACK and so takes one slot.
    return ToInt(std::ceil(static_cast<float>(count) / static_cast<float>(Param::MAX_STACK)));
}

} // namespace

void Param::Clear()
{
    // The labyrinth part survives this, because GameToMain::Clear carries it over.
    gameToMain.Clear();
    mainToGame.Clear();
    userInfo.Clear();
    toAdv.Clear();
    party.Clear();
    stamp.Clear();
    labyrinthInfo.Clear();
    mainSceneData.Clear();

    stockUnitInfoList.Clear();
    stockWeaponInfoList.Clear();
    stockAccessoryInfoList.Clear();
    stockSummonInfoList.Clear();
    stockMaterialInfoList.Clear();
    stockItemInfoList.Clear();
    stockEquipMax = DEFAULT_EQUIP_MAX;

    tutorialId = FIRST_TUTORIAL_ID;
    popupTutorialFlags = {};
    openEventId = 0;
    finishEventId = 0;
    eventEndTime = 0;
    isAssetBundleDownloadTitle = false;
    unionSessionId = 0;
    unionStatus = 0;
    useTicketCount = 0;
}

std::shared_ptr<StockUnitInfo> Param::GetStockUnitInfo(int64_t uniqueId) const
{
    return stockUnitInfoList.Find(uniqueId);
}

std::shared_ptr<StockUnitInfo> Param::FindUnitByMasterId(int masterId) const
{
    // Several owned units can share a master id; the first in list order is answered.
    auto found = std::ranges::find(stockUnitInfoList, masterId, &StockUnitInfo::masterId);
    return found == stockUnitInfoList.end() ? nullptr : *found;
}

std::shared_ptr<StockWeaponInfo> Param::GetStockWeaponInfo(int64_t uniqueId) const
{
    return stockWeaponInfoList.Find(uniqueId);
}

std::shared_ptr<StockAccessoryInfo> Param::GetStockAccessoryInfo(int64_t uniqueId) const
{
    return stockAccessoryInfoList.Find(uniqueId);
}

std::shared_ptr<StockSummonInfo> Param::GetStockSummonInfo(int masterId) const
{
    return stockSummonInfoList.Find(masterId);
}

std::shared_ptr<StockMaterialInfo> Param::GetStockMaterialInfo(int masterId) const
{
    return stockMaterialInfoList.Find(masterId);
}

std::shared_ptr<StockItemInfo> Param::GetStockItemInfo(int masterId) const
{
    return stockItemInfoList.Find(masterId);
}

void Param::AddStockUnit(const StockUnitInfo& unit)
{
    // The tables are read first, so that a unit they don't know never enters the list.
    int ownAbility = Tables().GetUnitListDataTable().At(unit.masterId).ability_id;
    // The tree is reached through a pointer, so this changes the caller's tree although `unit` is
    // const. The unit must therefore come with a tree.
    unit.evoltree->Set(unit.masterId);

    StockUnitInfo& owned = stockUnitInfoList.FindOrAdd(unit.uniqueId);
    // These two belong to the entry already owned and are carried over the assignment, so the
    // values in `unit` are ignored. SetAbilityId then starts from the earlier ability id. For a
    // new entry both are the defaults.
    int abilityId = owned.abilityId;
    bool flagEdit = owned.flagEdit;
    owned = unit;
    owned.abilityId = abilityId;
    owned.flagEdit = flagEdit;
    owned.SetAbilityId(ownAbility);
}

void Param::AddStockSummon(int masterId, int arousal, int64_t unixGetTime)
{
    // The master id is the key, so getting the same summon again overwrites its arousal and time
    // instead of adding a second entry.
    stockSummonInfoList.FindOrAdd(masterId) = {masterId, masterId, arousal, unixGetTime};
}

void Param::AddStockWeapon(const StockWeaponInfo& weapon)
{
    int tandemId = Tables().GetWeaponListDataTable().At(weapon.masterId).tandem_id;
    StockWeaponInfo& owned = stockWeaponInfoList.FindOrAdd(weapon.uniqueId);
    owned = weapon;
    // Must follow the assignment, which would otherwise overwrite the derived id with the one in
    // `weapon`.
    owned.tandemMId = Utils::GetTandemMasterId(tandemId, weapon.strVal);
}

void Param::AddStockWeapon(int64_t uniqueId, int masterId, int64_t unixGetTime)
{
    // Fields not named here take their defaults, also when a weapon with this unique id is already
    // owned.
    AddStockWeapon({.uniqueId = uniqueId, .masterId = masterId, .unixGetTime = unixGetTime});
}

void Param::AddStockAccessory(const StockAccessoryInfo& accessory)
{
    stockAccessoryInfoList.FindOrAdd(accessory.uniqueId) = accessory;
}

void Param::RemoveStockWeapon(int64_t uniqueId)
{
    stockWeaponInfoList.Remove(uniqueId);
}

void Param::RemoveStockAccessory(int64_t uniqueId)
{
    stockAccessoryInfoList.Remove(uniqueId);
}

void Param::AddStockMaterial(int masterId, int addCount, int64_t time)
{
    SetStockMaterial(masterId, CountOf(GetStockMaterialInfo(masterId)) + addCount, time);
}

void Param::SetStockMaterial(int masterId, int64_t stockNum, int64_t time)
{
    // An unknown id leaves the list untouched. The time is set only if a stack remains, since
    // SetCount answers null once it has removed one.
    if (!Tables().GetMaterialListDataTable().Find(masterId))
        Debug::LogError(Format("存在しない素材を所持しようとしている id:{0}", masterId));
    else if (StockMaterialInfo* stack = SetCount(stockMaterialInfoList, masterId, stockNum))
        stack->unixAddTime = time;
}

void Param::SetStockMaterial(int masterId, int64_t stockNum)
{
    // Changing only the count keeps the time of the existing stack; a new stack gets 0.
    auto owned = GetStockMaterialInfo(masterId);
    SetStockMaterial(masterId, stockNum, owned ? owned->unixAddTime : 0);
}

void Param::AddStockItem(int masterId, int addCount)
{
    SetStockItem(masterId, CountOf(GetStockItemInfo(masterId)) + addCount);
}

void Param::SetStockItem(int masterId, int64_t stockNum)
{
    if (Tables().GetItemListDataTable().Find(masterId))
        SetCount(stockItemInfoList, masterId, stockNum);
    else
        Debug::LogError(Format("存在しないアイテムを所持しようとしている id:{0}", masterId));
}

int Param::GetMaterialStockCount(int masterId) const
{
    return SlotsFor(CountOf(GetStockMaterialInfo(masterId)));
}

int Param::GetMaterialStockCount() const
{
    int slots = 0;
    // Each stack is rounded up on its own, as different materials don't share a slot: two stacks
    // of 1 take two slots, not one.
    for (const auto& stack : stockMaterialInfoList)
        slots += SlotsFor(stack->stockNum);
    return slots;
}

bool Param::GetPopupTutorialFlag(int popupId) const
{
    // Popup ids start at 1, so id 1 is at index 0. An id of 0 or one past the last flag raises.
    return popupTutorialFlags.at(popupId - 1);
}

void Param::SetPopupTutorialFlag(int popupId)
{
    // Follows the same numbering from 1. Flags are only ever set here; Clear is what takes them
    // back.
    popupTutorialFlags.at(popupId - 1) = true;
}

} // namespace game
