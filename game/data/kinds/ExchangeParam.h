// The tabs of the exchange page.
#pragma once

#include "engine/base/Enum.h"

namespace game::ExchangeParam {

ENUM(TabType, MEDAL, EVENT, SUMMON, TICKET, OTHER, MAX)

} // namespace game::ExchangeParam
