// Fingers on the icon grid of the page on the screen, and belongings to fill it with.
#pragma once

#include "game/core/state/SaveSort.h"
#include "game/core/state/Share.h"
#include "game/ui/lists/IconGrid.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"

namespace game {

// Those in and near the view, in their order.
inline std::vector<IconGridCell*> ShownCells()
{
    auto cells = MainScene::Page().Host().AllBelow<IconGridCell>(Hidden::Skipped);
    std::ranges::sort(cells, {}, &IconGridCell::itemIndex);
    return cells;
}

inline void TapCell(Stage& stage, int index)
{
    stage.Settle();
    stage.Tap(ShownCells().at(index)->Host());
    stage.Settle();
}

inline void HoldCell(Stage& stage, int index)
{
    stage.Settle();
    stage.Hold(ShownCells().at(index)->Host(), 0.7);
    stage.Settle();
}

// As if the player had chosen that for every list. Before the first is opened.
inline void SortByArrival()
{
    std::ranges::fill(Share::Get().saveSort.sortContent, 0);
}

// In the place of all that the player has. They get the unique ids 1, 2 …, and sorted by arrival they stand so.
inline void GiveOnly(server::Player& player, const std::vector<server::Equipment>& pieces)
{
    player.equipment.clear();
    for (auto& [id, unit] : player.units)
        unit.weapon = unit.accessory = 0;
    for (int64_t uniqueId = 1; uniqueId <= std::ssize(pieces); ++uniqueId)
        (player.equipment[uniqueId] = pieces[uniqueId - 1]).obtained = 1'000'000 - uniqueId;
}

} // namespace game
