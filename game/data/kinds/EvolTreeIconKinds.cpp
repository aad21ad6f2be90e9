/*
 * Gives each icon status its Japanese label and its sprite letter from two arrays in the order of
 * IconStatus, so a new status needs an entry in both.
 */
#include "game/data/kinds/EvolTreeIconKinds.h"

#include "game/data/kinds/Slots.h"

namespace game::EvolTree::Util {

std::string_view ToName(IconStatus status)
{
    static constexpr std::array<std::string_view, 8> NAMES{
        "無", "HP", "攻撃", "速さ", "アビリティ", "ツリー開放", "スキル", "タンデム"};
    return Slot(NAMES, status);
}

std::string_view ToIdentifier(IconStatus status)
{
    // NONE has no letter, so its text is the same as for a number out of range.
    static constexpr std::array<std::string_view, 8> IDENTIFIERS{"", "a", "b", "c", "d", "e", "f", "g"};
    return Slot(IDENTIFIERS, status);
}

} // namespace game::EvolTree::Util
