/*
 * Books what the server grants into the player's model and tells how much is held or can be paid.
 * The state it works on is the one Param behind Share::Get(); the master tables say what an id
 * means. Give sorts a gift by category: most kinds go to the model's own methods, while stamps, AP
 * and magic stones have helpers here that change the records directly. Growth from duplicates goes
 * through Grant instead, which writes item stacks past the setters. Both HasItem checks rest on
 * GetStockCount, which in turn asks GetItemNum and GetMaterialNum for things that stack.
 */
#include "game/core/state/Stock.h"

#include "engine/format/Format.h"
#include "engine/format/Strings.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Trouble.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/player/StampData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/Debug.h"
#include "game/model/GrowParam.h"

namespace game::Utils {
namespace {

using KindParam::Category;

// The first match wins. The keyword alone is not enough here: an item of another use with the same
// keyword is passed over, while GetKeywordItemMId would accept it.
int MedalId(std::string_view keyword)
{
    for (const ItemListData& item : Tables().GetItemListDataTable()) {
        if (item.typeUse == ItemUseType::MEDAL && item.keyword == keyword)
            return item.id;
    }
    Raise("The item table has no medal \"{}\"", keyword);
}

// A gift of stamps names a series, so one call can add several ids, or none if no stamp belongs to
// that series.
void GiveStamps(int seriesId)
{
    for (const StampData& stamp : Tables().GetStampDataTable()) {
        if (stamp.series_list_id == seriesId)
            Share::Get().param.stamp.haveStamp.push_back(stamp.stamp_id);
    }
}

void GiveAp(int itemId)
{
    UserInfo& user = Share::Get().param.userInfo;
    const int64_t restored = IsApItem(itemId) ? Tables().GetItemListDataTable().At(itemId).number : 0;
    // The sum is made in 64 bits and then held within 0 and AP_CEILING: 990 and 50 more give 1000,
    // not 1040. An item that restores no AP adds 0.
    user.ap = static_cast<int>(std::clamp<int64_t>(user.ap + restored, 0, AP_CEILING));
}

void GiveMagicStone(const Gift& gift)
{
    Labyrinth::LabyrinthInfo& labyrinth = Share::Get().param.labyrinthInfo;
    // A second gift of the same id adds no second record; the level and time that it brings are
    // dropped.
    if (!labyrinth.GetMagicStoneInfo(gift.masterId))
        labyrinth.magicStoneInfoList.push_back(
            std::make_shared<Labyrinth::LabyrinthMagicStoneInfo>(gift.masterId, gift.level, gift.unixTime));
}

// Past the model's setters: the server has granted it, so the stack may be empty or over the limit.
void Grant(int itemId, int count)
{
    StockItemInfo& stack = Share::Get().param.stockItemInfoList.FindOrAdd(itemId);
    // The id is written along with the number because a stack that was just added has no key yet.
    // The sum is made in 64 bits, so that it can't overflow before SafeCast narrows it.
    stack = {itemId, BattleUtils::SafeCast(int64_t{stack.stockNum} + count)};
}

} // namespace

void Give(const Gift& gift)
{
    Param& model = Share::Get().param;
    UserInfo& user = model.userInfo;
    // The names are bound by position, so they must follow the order of Gift's fields. A field
    // that is added or moved there has to be matched here; two numbers that change places would
    // still compile.
    const auto [category, id, num, uniqueId, time, level, isPaid] = gift;
    switch (category) {
    case Category::Unit: return model.AddStockUnit({.uniqueId = uniqueId, .masterId = id, .unixGetTime = time});
    case Category::Summon: return model.AddStockSummon(id, 0, time);
    case Category::Weapon: return model.AddStockWeapon(uniqueId, id, time);
    case Category::Accessory:
        return model.AddStockAccessory({.uniqueId = uniqueId, .masterId = id, .unixGetTime = time});
    case Category::Material: return model.AddStockMaterial(id, num, time);
    case Category::Item: return model.AddStockItem(id, num);
    case Category::Gold: return user.SetGold(int64_t{user.Gold()} + num);
    case Category::Diamond:
        // Both totals are passed, and isPaid picks the one that grows: with 100 paid and 50 free,
        // a gift of 30 unpaid ones sets 100 and 80.
        return user.SetDiamonds(int64_t{user.payDiamond} + (isPaid ? num : 0),
            int64_t{user.freeDiamond} + (isPaid ? 0 : num));
    case Category::Stamp: return GiveStamps(id);
    case Category::AutoItem: return GiveAp(id);
    case Category::MagicStone: return GiveMagicStone(gift);
    default: return;
    }
}

int GetStockCount(Category category, int masterId, int64_t exceptUId)
{
    // Weapons and accessories have a record for each piece, so they are counted one by one; the
    // other kinds keep a number that is read as it is.
    const auto counts = [=](const auto& piece) { return piece->masterId == masterId && piece->uniqueId != exceptUId; };
    const Param& model = Share::Get().param;
    switch (category) {
    case Category::Weapon: return static_cast<int>(std::ranges::count_if(model.stockWeaponInfoList, counts));
    case Category::Accessory: return static_cast<int>(std::ranges::count_if(model.stockAccessoryInfoList, counts));
    case Category::Material: return GetMaterialNum(masterId);
    case Category::Item: return GetItemNum(masterId);
    case Category::Gold: return model.userInfo.Gold();
    case Category::Diamond: return model.userInfo.TotalDiamond();
    default: return 0;
    }
}

void SetStockCount(Category category, int masterId, int64_t left, std::optional<int64_t> unixTime)
{
    Param& model = Share::Get().param;
    // An item has no use for the time, so one that is given with it is ignored.
    if (category == Category::Item)
        model.SetStockItem(masterId, left);
    else if (category == Category::Material && unixTime)
        model.SetStockMaterial(masterId, left, *unixTime);
    else if (category == Category::Material)
        model.SetStockMaterial(masterId, left);
}

bool HasItem(const ItemInfo& cost)
{
    // This leans on the order of Category: whatever lies from Material to Diamond can be paid
    // with. A kind put between them also needs a case in GetStockCount, or it counts as 0 and only
    // a cost of 0 can be met.
    const bool canPay = cost.category >= Category::Material && cost.category <= Category::Diamond;
    return canPay && GetStockCount(cost.category, cost.id) >= cost.num;
}

bool HasItem(std::span<const ItemInfo> costs)
{
    // Entries without a category must be let through here, since the check of a single cost
    // refuses them. An empty list can be paid.
    return std::ranges::all_of(
        costs, [](const ItemInfo& cost) { return cost.category == Category::None || HasItem(cost); });
}

int GetItemNum(int masterId)
{
    auto stack = Share::Get().param.GetStockItemInfo(masterId);
    return stack ? stack->stockNum : 0;
}

int GetMaterialNum(int masterId)
{
    auto stack = Share::Get().param.GetStockMaterialInfo(masterId);
    return stack ? stack->stockNum : 0;
}

bool IsApItem(int itemId)
{
    const ItemListData& item = Tables().GetItemListDataTable().At(itemId);
    // The item's name in the table decides, so renaming an item there can change what receiving it
    // does.
    return item.typeUse == ItemUseType::AUTO_ITEM && Contains(item.name, "AP");
}

void CheckGold(int64_t checkGold, Callback<bool> onResult)
{
    // A sum that just reaches MAX_GOLD is asked about too. Only the player's answer calls onResult
    // in that case, so it may come much later than this call returns.
    if (checkGold + Share::Get().param.userInfo.Gold() < UserInfo::MAX_GOLD) {
        onResult(true);
        return;
    }
    std::string question = Format("<size=26px>所持するゴールドが{0:#,0}を\n超過した場合、\n"
                                  "それ以上のゴールドは全て破棄されます。\n受け取ってもよろしいですか？</size>",
        UserInfo::MAX_GOLD);
    AskPlayer(question, onResult);
}

void StockUnitGrow(const UnitGrowParam& growth)
{
    auto unit = Share::Get().param.FindUnitByMasterId(growth.masterId);
    if (!unit) {
        Debug::LogError(
            Format("パラメータ上昇対象となるユニットが見つかりませんでした。ユニットマスターID:{0}", growth.masterId));
        return;
    }
    // Set from the values before the growth, not added to what the record holds: a limit of 2
    // before and 1 more gives 3, whatever stands there now. The medals below are added to their
    // stack, so booking the same growth twice would count them twice.
    unit->limit = growth.beforeLimit + growth.addLimit;
    unit->technic = growth.beforeTechnic + growth.addTechnic;
    Grant(MedalId("unit"), growth.addMedal);
    // Without this check, a growth that brings no such item would still leave an empty stack
    // behind.
    if (growth.addTechItem > 0)
        Grant(growth.techItemMId, growth.addTechItem);
}

void StockSummonGrow(const SummonGrowParam& growth)
{
    auto summon = Share::Get().param.GetStockSummonInfo(growth.summonMasterId);
    if (!summon) {
        Debug::LogError(
            Format("パラメータ上昇対象となる神獣が見つかりませんでした。神獣マスターID:{0}", growth.summonMasterId));
        return;
    }
    summon->arousal = growth.beforeArousal + growth.addArousal;
    Grant(MedalId("summon"), growth.addMedal);
}

bool IsNotGetSameChara(int unitId)
{
    const auto& units = Tables().GetUnitListDataTable();
    int charaId = units.At(unitId).chara_id;
    // All units of the character are tried, the given one among them: if 101 and 205 are the same
    // character and 101 is owned, asking for 205 gives false.
    for (const UnitListData& unit : units) {
        if (unit.chara_id == charaId && Share::Get().param.GetStockUnitInfo(unit.id))
            return false;
    }
    return true;
}

int GetKeywordItemMId(std::string_view keyword)
{
    for (const ItemListData& item : Tables().GetItemListDataTable()) {
        if (item.keyword == keyword)
            return item.id;
    }
    Raise("The item table has no item \"{}\"", keyword);
}

int GetNextPartyUnitIndex(int partyId, int nowIndex, bool next)
{
    const Party::Slots& slots = Share::Get().param.party.edit.at(partyId);
    // One try for each slot is enough to go round once. The index is brought back into range
    // before it is read, so a caller may pass one that has just left either end. With five slots
    // of which only slot 0 is filled, going up from 1 tries 1, 2, 3 and 4, turns 5 into 0 and
    // returns 0. The slot at `nowIndex` itself is tried first, so to get past the present unit the
    // caller has to step on before calling.
    for (int tried = 0; tried < Party::UNIT_SLOTS; ++tried) {
        if (nowIndex < 0 || nowIndex >= Party::UNIT_SLOTS)
            nowIndex = next ? 0 : Party::UNIT_SLOTS - 1;
        if (slots[nowIndex] != 0)
            return nowIndex;
        nowIndex += next ? 1 : -1;
    }
    Debug::LogError("パーティ内の有効なユニットが見つかりませんでした");
    return 0;
}

} // namespace game::Utils
