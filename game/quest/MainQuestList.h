// The page that lists quests is not built yet. This is what other pages tell it.
#pragma once

namespace game {

class MainManager;

class MainQuestList {
public:
    static void SetParamEventQuest(
        MainManager& mainManager, int questId, int eventId, bool isEventScenarioCheck, bool clearScroll);
};

} // namespace game
