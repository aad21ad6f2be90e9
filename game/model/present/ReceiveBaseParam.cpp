#include "game/model/present/ReceiveBaseParam.h"

#include "engine/format/Format.h"
#include "game/framework/kro/Date.h"

namespace game {
namespace {

using enum KindParam::Category;

// In the order of ReceiveBaseParam::Category.
constexpr std::array Kinds{Gold, Diamond, Weapon, Accessory, Material, Item, Unit, Summon, Stamp, AutoItem, MagicStone};

constexpr int64_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

} // namespace

std::string ReceiveBaseParam::TimeLeftText(int64_t deadline)
{
    const int64_t now = Kro::Date::GetUnixTime();
    const int64_t rest = std::max(deadline, now) - now;
    if (rest >= Day)
        return Format(DAY_FORMAT, rest / Day);
    return rest >= Hour ? Format(HOUR_FORMAT, rest / Hour) : Format(MINUTE_FORMAT, rest / Minute);
}

KindParam::Category ReceiveBaseParamExt::ToCategory(ReceiveBaseParam::Category category)
{
    const auto index = static_cast<size_t>(category);
    return index < Kinds.size() ? Kinds[index] : None;
}

ReceiveBaseParam::Category Present::Enum::PresentObjectExtension::ToCategory(PresentObject::Type type)
{
    const auto found = std::ranges::find(Kinds, static_cast<KindParam::Category>(type));
    return static_cast<ReceiveBaseParam::Category>(found - Kinds.begin());
}

} // namespace game
