/*
 * Words the time left until a deadline and converts between reward categories, general kinds and
 * present types. Both conversions read KINDS, one by index and one by search, so its order must
 * match the enumerators.
 */
#include "game/model/present/ReceiveBaseParam.h"

#include "engine/format/Format.h"
#include "game/framework/kro/Date.h"

namespace game {
namespace {

using enum KindParam::Category;

// In the order of ReceiveBaseParam::Category.
constexpr std::array KINDS{Gold, Diamond, Weapon, Accessory, Material, Item, Unit, Summon, Stamp, AutoItem, MagicStone};

constexpr int64_t MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;

} // namespace

std::string ReceiveBaseParam::TimeLeftText(int64_t deadline)
{
    const int64_t now = Kro::Date::GetUnixTime();
    // Raising the deadline to now first keeps the rest from going negative. A rest of 90000
    // seconds gives 1 day, 7199 gives 1 hour, 59 gives 0 minutes.
    const int64_t rest = std::max(deadline, now) - now;
    if (rest >= DAY)
        return Format(DAY_FORMAT, rest / DAY);
    return rest >= HOUR ? Format(HOUR_FORMAT, rest / HOUR) : Format(MINUTE_FORMAT, rest / MINUTE);
}

KindParam::Category ReceiveBaseParamExt::ToCategory(ReceiveBaseParam::Category category)
{
    const auto index = static_cast<size_t>(category);
    return index < KINDS.size() ? KINDS[index] : None;
}

ReceiveBaseParam::Category Present::Enum::PresentObjectExtension::ToCategory(PresentObject::Type type)
{
    const auto found = std::ranges::find(KINDS, static_cast<KindParam::Category>(type));
    // A failed search yields the table's size, 11, which is the value of Max.
    return static_cast<ReceiveBaseParam::Category>(found - KINDS.begin());
}

} // namespace game
