/*
 * Looks up master rows to answer questions about rewards: which item an event's points are, and
 * what to say when a unit joins. The overload that takes an event id only fetches the row and
 * passes it on.
 */
#include "game/core/utils/Rewards.h"

#include "engine/format/Format.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/PointEventData.h"
#include "game/data/records/shop/ExchangeData.h"
#include "game/data/records/units/UnitListData.h"

namespace game::Utils {

int GetPointEventItemID(int eventId)
{
    return GetPointEventItemID(Tables().GetPointEventDataTable().At(eventId));
}

int GetPointEventItemID(const PointEventData& event)
{
    // `targetId` is a key into a different table for each type, so it means nothing without
    // `point_type`.
    switch (event.point_type) {
    case PointEventType::EXCHANGE: return Tables().GetExchangeEventDataTable().At(event.targetId).currency_id;
    case PointEventType::GACHA: return Tables().GetPointGachaDataTable().At(event.targetId).currency_id;
    default: return 0;
    }
}

std::string GetDropCharaMessage(int unitId)
{
    const UnitListData& unit = Tables().GetUnitListDataTable().At(unitId);
    // Both texts open with a blank line, as they are appended to another message.
    if (unit.is_chara_quest)
        return Format("\n\n初めて仲間になったため\n{0}のキャラクエが開放されました", unit.unit_name);
    return Format("\n\n{0}が仲間になりました\nこのキャラクターには\nキャラクエはありません", unit.unit_name);
}

std::shared_ptr<IconParam> GetSimpleIconParam(KindParam::Category category, int masterId)
{
    NOT_BUILT("the plain icon of a reward");
    return nullptr;
}

} // namespace game::Utils
