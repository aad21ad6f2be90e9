// How the limited shop sells a pack, and the shop page's tabs.
#pragma once

#include "engine/base/Enum.h"

namespace game {

ENUM(SaleType, Limited, Daily, Regular, Weekly_Sunday, Weekly_Monday, Weekly_Tuesday, Weekly_Wednesday, Weekly_Thursday,
    Weekly_Friday, Weekly_Saturday, StartDash, Monthly, Gold)

ENUM(SaleCategory, Limited, Diamond, Daily, Regular, Gold)

constexpr bool IsDailyPack(SaleType type)
{
    return type == SaleType::Daily || type == SaleType::Monthly;
}

constexpr bool IsSoldForMoney(SaleType type)
{
    return IsDailyPack(type) || type == SaleType::StartDash;
}

} // namespace game
