// Which page follows a battle. Each also prepares the cookies that the page reads. A quest or raid boss that the tables
// lack raises, but for a result, which then leads home: an update may have come before it.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

class MainManager;

SubPage RestartQuestByBattle(int questId); // after giving up
// `questItemId` is the material whose list the quest was picked from, or 0. `isCleared`: it had been won before.
SubPage GetPageFromBattle(int questId, int questItemId, bool isCleared, bool isHard); // after a defeat
SubPage GetPageFromResult(MainManager& mainManager, int questId, int questItemId, bool isCleared, bool isHard);

} // namespace game
