/*
 * Resets fighters in place, so a side keeps its number of slots.
 */
#include "game/model/Chara.h"

namespace game {

void Chara::Clear()
{
    *this = {.uniqueId = -1};
    status.Clear();
    monster.Clear();
}

void CharaArray::Clear()
{
    for (Chara& fighter : chara)
        fighter.Clear();
}

} // namespace game
