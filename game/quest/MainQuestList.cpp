#include "game/quest/MainQuestList.h"

#include "game/Prelude.h"

namespace game {

void MainQuestList::SetParamEventQuest(
    MainManager& mainManager, int questId, int eventId, bool isEventScenarioCheck, bool clearScroll)
{
    NOT_BUILT("the quest list's parameters");
}

} // namespace game
