// The player's summons as the candidates of a list, filtered and ordered by its settings.
#pragma once

#include "game/model/CharaIconParam.h"

namespace game {

struct SummonSort;

constexpr auto NO_CANDIDATES = "あてはまる仲間がいないみたい\n絞り込みを変えてみてね";

constexpr auto NO_SUMMONS = "まだ神獣に出会っていません";

std::vector<SummonIconParam> SummonChoices(const SummonSort& settings);
std::string WhyNoSummons(); // for an empty list of choices

} // namespace game
