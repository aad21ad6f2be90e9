/*
 * Turns presents, waiting or received, into rows for the present box. ParseShared fills what both
 * lists have in common, taking the name and icon from BaseData, and each Parse then adds the times
 * and the view of its own list. Names and icons come from the master tables, so those must be
 * loaded before a present is parsed.
 */
#include "game/model/present/PresentData.h"

#include "game/core/rules/Rewards.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/CharaIconParam.h"
#include "game/model/present/ReceiveBaseParam.h"

namespace game::Present {
namespace {

using Enum::PresentObject::Type;

MainPresentParam ParseShared(const BaseData& present)
{
    MainPresentParam row;
    // A type without a category gives Max here, so readers of the row must be ready for that
    // value.
    row.category = Enum::PresentObjectExtension::ToCategory(present.objectType);
    row.itemId = present.objectTypeId;
    row.num = present.objectNum;
    row.name = present.GetTitle();
    row.description = present.message;
    row.iconParam = present.GetIconParam();
    row.receptionUnixTime = present.sendUnixTime;
    row.fromType = present.fromType;
    return row;
}

} // namespace

std::string Enum::PresentObject::GetName(Type type)
{
    // Indexed by the value of Type, so the order must follow the enumerators. ITEM and AUTO_ITEM
    // share one name.
    static constexpr std::array NAMES{"無", "ユニット", "神獣", "武器", "装飾品", "素材", "アイテム", "ゴールド",
        "ダイヤ", "スタンプ", "アイテム", "魔石"};
    // A negative value turns into a huge index, so the single bound check below catches it too.
    const auto index = static_cast<size_t>(type);
    return NAMES[index < NAMES.size() ? index : 0];
}

std::string BaseData::GetTitle() const
{
    if (!title.empty())
        return title;
    // Only reached without a title of its own. Stamps, automatic items and unknown types end up
    // with an empty name.
    switch (objectType) {
    case Type::UNIT: return Tables().GetUnitListDataTable().At(objectTypeId).unit_name;
    case Type::SUMMON: return Tables().GetSummonListDataTable().At(objectTypeId).summon_name;
    case Type::WEAPON: return Tables().GetWeaponListDataTable().At(objectTypeId).name;
    case Type::ACCESSORY: return Tables().GetAccessoryListDataTable().At(objectTypeId).name;
    case Type::MATERIAL: return Tables().GetMaterialListDataTable().At(objectTypeId).name;
    case Type::ITEM: return Tables().GetItemListDataTable().At(objectTypeId).name;
    case Type::MAGIC_STONE: return Tables().GetTable<MagicStoneListData>().At(objectTypeId).name;
    case Type::GOLD:
    case Type::DIAMOND: return Enum::PresentObject::GetName(objectType);
    default: return "";
    }
}

std::shared_ptr<IconParam> BaseData::GetIconParam() const
{
    // A stamp's icon is looked up among the items, with its id unchanged.
    const Type shownAs = objectType == Type::STAMP ? Type::ITEM : objectType;
    const auto icon = Utils::GetSimpleIconParam(static_cast<KindParam::Category>(shownAs), objectTypeId);
    // The type test guards the cast, which is valid only for a unit's icon. Units from this
    // exchange show the technic they are granted with.
    if (objectType == Type::UNIT && fromType == Enum::PresentFrom::EXCHANGE_STARLIGHT)
        static_cast<UnitIconParam&>(*icon).technic = Common::EXCHANGE_STARLIGHT_GRANT_TECHNIC();
    return icon;
}

MainPresentParam ListData::Parse() const
{
    MainPresentParam row = ParseShared(*this);
    row.current = MainPresentParam::Current::HOME;
    row.presentId = presentId;
    row.deadLineUnixTime = deadLineUnixTime;
    // A deadline of 0 means none, not a moment long past, so views need this flag to tell the two
    // apart.
    row.flagInfinity = deadLineUnixTime == 0;
    return row;
}

MainPresentParam HistoryData::Parse() const
{
    MainPresentParam row = ParseShared(*this);
    // The deadline and flagInfinity keep their defaults here, so a 0 deadline in a history row
    // does not mean that it waits forever.
    row.current = MainPresentParam::Current::HISTORY;
    row.receivedUnixTime = receiveUnixTime;
    return row;
}

} // namespace game::Present
