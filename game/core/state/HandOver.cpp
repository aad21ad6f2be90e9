/*
 * Resets the hand-over records by assigning a fresh value, so fields not named here return to
 * their defaults.
 */
#include "game/core/state/HandOver.h"

namespace game {

constexpr float DEFAULT_UNION_INTERVAL = 3;

void MainToGame::Clear()
{
    *this = {.unionIntervalTime = DEFAULT_UNION_INTERVAL, .raid = {.bossUniqueId = -1}};
    for (UserUnit& unit : userUnitArray)
        unit.Clear();
    unionParam.Clear();
}

void GameToMain::Clear()
{
    *this = {.labyrinth = std::move(labyrinth)};
}

} // namespace game
