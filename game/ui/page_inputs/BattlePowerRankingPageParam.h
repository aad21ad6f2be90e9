// Which of the battle power rankings their page opens on.
#pragma once

#include "game/model/BasePageParam.h"

namespace game {

enum class RankingType { NOW, OLD };

struct BattlePowerRankingPageParam : BasePageParam {
    RankingType typeRanking = RankingType::NOW;
};

} // namespace game
