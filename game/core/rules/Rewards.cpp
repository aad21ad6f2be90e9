/*
 * Supports the screens that hand out rewards: it checks that a reward exists in the master tables,
 * finds the item that an event's points are paid in, words the message for a new unit and builds
 * plain icons. Apart from the message, these choose a table or an icon type by a category or point
 * type. IsKnown doesn't raise for a missing row, so it can be asked before the helpers that do.
 */
#include "game/core/rules/Rewards.h"

#include "engine/format/Format.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/PointEventData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/data/records/goods/MaterialListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/data/records/player/StampData.h"
#include "game/data/records/shop/ExchangeData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/model/CharaIconParam.h"
#include "game/ui/icons/EquipIconParam.h"

namespace game::Utils {
namespace {

// The icon is filled while its concrete type is still known, since the setters differ from kind to
// kind; it is then returned as a pointer to the common IconParam, from which Kind has to derive.
template <class Kind>
std::shared_ptr<IconParam> Filled(auto fill)
{
    const auto param = std::make_shared<Kind>();
    fill(*param);
    return param;
}

template <class Row>
bool Has(int masterId)
{
    return Tables().GetTable<Row>().Contains(masterId);
}

bool IsInTables(KindParam::Category category, int masterId)
{
    using enum KindParam::Category;
    // Ids are unique only within a table, so the category decides where to look. Items and items
    // used at once share one table.
    switch (category) {
    case Unit: return Has<UnitListData>(masterId);
    case Summon: return Has<SummonListData>(masterId);
    case Weapon: return Has<WeaponListData>(masterId);
    case Accessory: return Has<AccessoryListData>(masterId);
    case Material: return Has<MaterialListData>(masterId);
    case Item:
    case AutoItem: return Has<ItemListData>(masterId);
    case Stamp: return Has<StampSeriesData>(masterId);
    case MagicStone: return Has<MagicStoneListData>(masterId);
    // Gold, diamonds and whatever else isn't listed count as present, whatever the id. A new
    // category with a table of its own needs a case above, or its missing rows go unnoticed.
    default: return true;
    }
}

} // namespace

bool IsKnown(KindParam::Category category, int masterId)
{
    const bool isKnown = IsInTables(category, masterId);
    if (!isKnown)
        Log::Warning("Left out {} {}, which the tables lack", NameOf(category), masterId);
    return isKnown;
}

int GetPointEventItemID(int eventId)
{
    return GetPointEventItemID(Tables().GetPointEventDataTable().At(eventId));
}

int GetPointEventItemID(const PointEventData& event)
{
    // The event's targetId is a key into a different table for each point type, so the type has to
    // be tested before the id is used.
    switch (event.point_type) {
    case PointEventType::EXCHANGE: return Tables().GetExchangeEventDataTable().At(event.targetId).currency_id;
    case PointEventType::GACHA: return Tables().GetPointGachaDataTable().At(event.targetId).currency_id;
    default: return 0;
    }
}

std::string GetDropCharaMessage(int unitId)
{
    // The two messages differ in whether the unit brings a character quest with it.
    const UnitListData& unit = Tables().GetUnitListDataTable().At(unitId);
    if (unit.is_chara_quest)
        return Format("\n\n初めて仲間になったため\n{0}のキャラクエが開放されました", unit.unit_name);
    return Format("\n\n{0}が仲間になりました\nこのキャラクターには\nキャラクエはありません", unit.unit_name);
}

std::shared_ptr<IconParam> GetSimpleIconParam(KindParam::Category category, int masterId)
{
    using enum KindParam::Category;
    // This list is shorter than the one in IsInTables: stamps and items used at once can be known
    // there and still get no icon here, so callers have to expect null.
    switch (category) {
    case Unit: return Filled<UnitIconParam>([&](auto& icon) { icon.SetSimple(masterId, false); });
    case Summon: return Filled<SummonIconParam>([&](auto& icon) { icon.Set(masterId, 0, false, 0); });
    case Weapon: return Filled<WeaponIconParam>([&](auto& icon) { icon.SetIconSimple(masterId, false); });
    case Accessory:
        return Filled<AccessoryIconParam>([&](auto& icon) { icon.SetIcon(masterId, false, false, false, 0); });
    case Material: return Filled<MaterialIconParam>([&](auto& icon) { icon.SetIcon(masterId, 0, false); });
    case Item: return Filled<OtherItemIconParam>([&](auto& icon) { icon.SetIcon(masterId, 0, false); });
    case Gold:
    // Money has no master id, so 0 is passed and the category tells gold from diamonds.
    case Diamond: return Filled<MoneyItemIconParam>([&](auto& icon) { icon.SetIcon(0, 0, false, category); });
    case MagicStone: return Filled<MagicStoneIconParam>([&](auto& icon) { icon.SetIcon(masterId, 1); });
    default: return nullptr;
    }
}

} // namespace game::Utils
