// The season's magic stones as their lists and slots show them.
#pragma once

#include "game/Prelude.h"
#include "game/data/records/labyrinth/MagicStoneData.h"
#include "game/model/labyrinth/LabyrinthMagicStoneInfo.h"

namespace game {

class ItemIcon;
class MainManager;
struct MagicStoneSort;

using StoneList = std::vector<Labyrinth::LabyrinthMagicStoneInfo>;

// In the order they came. One without a master row is of no type.
StoneList OwnedStones(MagicStoneType type);
StoneList SortStones(const StoneList& stones, const MagicStoneSort& settings);
void DrawStone(ItemIcon& icon, const Labyrinth::LabyrinthMagicStoneInfo& stone, bool isDark = false);

// Its detail window, if it is owned. With `onLeave` that has a button to the page StigmaEnhance, and says so first.
void OpenOwnedStone(MainManager& manager, int masterId, Callback<> onLeave = {});

// "所持しているスティグマはありません", or the same of runes.
const char* NotHaveText(MagicStoneType type);

} // namespace game
