// The words for a monster's race. Empty for a number that names none.
#pragma once

#include "game/data/kinds/MonsterParam.h"

#include <string_view>

namespace game::MonsterParamExt {

std::string_view RaceTypeName(MonsterParam::RaceType race);
std::string_view RaceType2TextName(MonsterParam::RaceType race); // the short form

} // namespace game::MonsterParamExt
