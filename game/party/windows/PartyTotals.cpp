/*
 * Adds up hit points, attack and event percent, one unit at a time. Add takes the strength and
 * AddBonus the event's share, so a caller who needs both calls both for each unit. The event is
 * looked up once, in the constructor, and all units of one total are measured against it even if
 * it ends meanwhile.
 */
#include "game/party/windows/PartyTotals.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/core/utils/SafeCast.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/events/EventListData.h"
#include "game/data/records/goods/AccessoryListData.h"
#include "game/data/records/goods/WeaponListData.h"
#include "game/data/records/units/UnitListData.h"
#include "game/framework/kro/Date.h"

namespace game {
namespace {

using BattleUtils::SafeCast;

int RunningPointEvent()
{
    const EventListData* event = EventListData::CheckPointEvent(Share::Get().param.openEventId);
    // The second of `end_time` itself still counts as running.
    return event && Kro::Date::GetUnixTime() <= event->end_time ? event->event_id : 0;
}

} // namespace

PartyTotals::PartyTotals() : eventId(RunningPointEvent()) {}

void PartyTotals::Add(int64_t unitHp, int unitAttack)
{
    // The unit's hit points are cut to an int first, so the 64-bit sum can't overflow before it is
    // cut in turn. A total of 2,147,483,000 plus 1,000 stays at 2,147,483,647.
    hp = SafeCast(int64_t{hp} + SafeCast(unitHp));
    attack = SafeCast(int64_t{attack} + unitAttack);
}

int PartyTotals::Power() const
{
    return SafeCast(int64_t{hp} + attack);
}

void PartyTotals::AddBonus(int unitId, int weaponId, int accessoryId)
{
    const auto add = [this](const auto* row) {
        // An `eventId` of 0 means no event, so it is tested by itself; otherwise rows whose event
        // id is 0 would match. The percent starts at 100: a unit with 20 and a weapon with 10 make
        // 130, which PointPercent gives as 1.3.
        if (row && eventId != 0 && row->event_id == eventId)
            percent += row->event_point_percent;
    };
    add(Tables().GetUnitListDataTable().Find(unitId));
    add(Tables().GetWeaponListDataTable().Find(weaponId));
    add(Tables().GetAccessoryListDataTable().Find(accessoryId));
}

void PartyTotals::AddBonus(const StockUnitInfo& unit)
{
    const Param& param = Share::Get().param;
    const auto weapon = param.GetStockWeaponInfo(unit.weaponUid);
    const auto accessory = param.GetStockAccessoryInfo(unit.accessoryUid);
    // A piece that isn't found in stock counts as not worn.
    AddBonus(unit.masterId, weapon ? weapon->masterId : 0, accessory ? accessory->masterId : 0);
}

} // namespace game
