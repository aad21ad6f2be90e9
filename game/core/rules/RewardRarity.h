// How rare a reward of any kind is. Diamonds count as SSR, and any other kind without rarities as N.
// A missing master row is a data error and raises.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/data/kinds/RarityParam.h"

namespace game {

RarityParam::Rarity GetRewardRarity(KindParam::Category category, int masterId);

} // namespace game
