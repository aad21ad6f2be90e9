#include "game/core/state/Stock.h"

#include "engine/format/Format.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/state/Trouble.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/kinds/ItemInfo.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/Debug.h"
#include "game/model/GrowParam.h"

namespace game::Utils {
namespace {

int MedalId(std::string_view keyword)
{
    for (const ItemListData& item : Tables().GetItemListDataTable()) {
        if (item.typeUse == ItemUseType::MEDAL && item.keyword == keyword)
            return item.id;
    }
    Raise("The item table has no medal \"{}\"", keyword);
}

// Past the model's setters: the server has granted it, so the stack may be empty or over the limit.
void Grant(int itemId, int count)
{
    StockItemInfo& stack = Share::Get().param.stockItemInfoList.FindOrAdd(itemId);
    stack = {itemId, BattleUtils::SafeCast(int64_t{stack.stockNum} + count)};
}

} // namespace

bool HasItem(const ItemInfo& cost)
{
    const UserInfo& user = Share::Get().param.userInfo;
    switch (cost.category) {
    case KindParam::Category::Material: return GetMaterialNum(cost.id) >= cost.num;
    case KindParam::Category::Item: return GetItemNum(cost.id) >= cost.num;
    case KindParam::Category::Gold: return user.Gold() >= cost.num;
    case KindParam::Category::Diamond: return user.TotalDiamond() >= cost.num;
    default: return false;
    }
}

bool HasItem(std::span<const ItemInfo> costs)
{
    return std::ranges::all_of(
        costs, [](const ItemInfo& cost) { return cost.category == KindParam::Category::None || HasItem(cost); });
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

void CheckGold(int checkGold, Callback<bool> onResult)
{
    if (int64_t{checkGold} + Share::Get().param.userInfo.Gold() < UserInfo::maxGold) {
        onResult(true);
        return;
    }
    std::string question = Format("<size=26px>所持するゴールドが{0:#,0}を\n超過した場合、\n"
                                  "それ以上のゴールドは全て破棄されます。\n受け取ってもよろしいですか？</size>",
        UserInfo::maxGold);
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
    unit->limit = growth.beforeLimit + growth.addLimit;
    unit->technic = growth.beforeTechnic + growth.addTechnic;
    Grant(MedalId("unit"), growth.addMedal);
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
    for (int tried = 0; tried < Party::unitSlots; ++tried) {
        if (nowIndex < 0 || nowIndex >= Party::unitSlots)
            nowIndex = next ? 0 : Party::unitSlots - 1;
        if (slots[nowIndex] != 0)
            return nowIndex;
        nowIndex += next ? 1 : -1;
    }
    Debug::LogError("パーティ内の有効なユニットが見つかりませんでした");
    return 0;
}

} // namespace game::Utils
