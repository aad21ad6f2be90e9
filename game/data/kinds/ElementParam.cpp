/*
 * Looks up an element's one-character Japanese name by its number, so LIGHT, number 4, gives 光.
 */
#include "game/data/kinds/ElementParam.h"

#include "game/data/kinds/Slots.h"

namespace game {

std::string_view ElementParamExt::NotationName(ElementParam::Element element)
{
    static constexpr std::array<std::string_view, 7> NAMES{"火", "水", "地", "風", "光", "闇", "無"};
    return Slot(NAMES, element);
}

} // namespace game
