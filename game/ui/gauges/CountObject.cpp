/*
 * Writes two numbers as one text: 3 and 50 give "3 / 50".
 */
#include "game/ui/gauges/CountObject.h"

#include "engine/format/Format.h"

namespace game {

REGISTER(CountObject)

void CountObject::Set(int left, int right)
{
    countText->text = Format("{0} / {1}", left, right);
}

} // namespace game
