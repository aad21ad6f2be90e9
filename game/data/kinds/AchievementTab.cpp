/*
 * Turns a tab's number into its Japanese label; DAILY, number 2, is the last to have one.
 */
#include "game/data/kinds/AchievementTab.h"

#include "game/data/kinds/Slots.h"

namespace game {

std::string_view AchievementExt::ToName(Achievement::Common::Tab tab)
{
    static constexpr std::array<std::string_view, 3> NAMES{"期間限定", "メイン", "デイリー"};
    return Slot(NAMES, tab);
}

} // namespace game
