#include "game/data/kinds/EvolTreeIconKinds.h"

#include "game/data/kinds/Slots.h"

namespace game::EvolTree::Util {

std::string_view ToName(IconStatus status)
{
    static constexpr std::array<std::string_view, 8> names{
        "無", "HP", "攻撃", "速さ", "アビリティ", "ツリー開放", "スキル", "タンデム"};
    return Slot(names, status);
}

std::string_view ToIdentifier(IconStatus status)
{
    static constexpr std::array<std::string_view, 8> identifiers{"", "a", "b", "c", "d", "e", "f", "g"};
    return Slot(identifiers, status);
}

} // namespace game::EvolTree::Util
