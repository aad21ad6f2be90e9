// The pictures by which other players and guilds present themselves. An id that the tables lack shows nothing.
#pragma once

#include "game/Prelude.h"
#include "game/data/kinds/KindParam.h"

namespace engine {
class Graphic;
class Text;
} // namespace engine

namespace game {

class MainManager;
class PartySlot;

// A title with its number, which is hidden at 0.
void ShowDegree(Graphic& picture, int degreeId, Text& number, int degreeVal);
// The plain icon of a unit or a summon. Another category changes nothing.
void ShowFace(
    PartySlot& slot, MainManager& manager, int masterId, KindParam::Category category = KindParam::Category::Unit);

} // namespace game
