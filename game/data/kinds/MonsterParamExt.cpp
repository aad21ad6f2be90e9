/*
 * Keeps the full and the brief word for each race side by side in one array, so that the two
 * lookups differ only in the field they read.
 */
#include "game/data/kinds/MonsterParamExt.h"

#include "game/data/kinds/Slots.h"

#include <array>

namespace game::MonsterParamExt {
namespace {

struct Names {
    std::string_view full, brief;
};

// In the order of RaceType: NONE is number 2 and reads 無生物, or 無 in short.
constexpr std::array<Names, 11> NAMES{{{"獣", "獣"}, {"鳥", "鳥"}, {"無生物", "無"}, {"甲殻", "甲"}, {"昆虫", "虫"},
    {"妖魔", "妖"}, {"魔族", "魔"}, {"神族", "神"}, {"竜族", "竜"}, {"人間", "人"}, {"怪獣", "怪獣"}}};

} // namespace

std::string_view RaceTypeName(MonsterParam::RaceType race)
{
    return Slot(NAMES, static_cast<int>(race)).full;
}

std::string_view RaceType2TextName(MonsterParam::RaceType race)
{
    return Slot(NAMES, static_cast<int>(race)).brief;
}

} // namespace game::MonsterParamExt
