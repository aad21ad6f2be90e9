#include "game/core/state/HandOver.h"

namespace game {

constexpr float defaultUnionInterval = 3;

void MainToGame::Clear()
{
    *this = {.unionIntervalTime = defaultUnionInterval, .raid = {.bossUniqueId = -1}};
    for (UserUnit& unit : userUnitArray)
        unit.Clear();
    unionParam.Clear();
}

void GameToMain::Clear()
{
    *this = {.labyrinth = std::move(labyrinth)};
}

} // namespace game
