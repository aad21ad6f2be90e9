// Which stories the player has read, and may read again.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveQuestScenario : ReceiveServerClass {
    SubResult subResult{};
    int addFreeDiamond = 0;

    DESCRIBE(ReceiveQuestScenario, (), subResult, addFreeDiamond)
};

// A quest that is only a story.
struct SendQuestScenario : Trade<ConnectID::QUEST_SCENARIO, ReceiveQuestScenario> {
    int questType = 0; // as in `SendQuestStart`
    int questId = 0;

    DESCRIBE(SendQuestScenario, (), questType, questId)
};

struct ReceiveQuestScenarioRead : ReceiveServerClass {
    bool readFlag = false;

    DESCRIBE(ReceiveQuestScenarioRead, (), readFlag)
};

// An event's opening story, which is shown once.
struct SendQuestScenarioRead : Trade<ConnectID::QUEST_SCENARIO_READ, ReceiveQuestScenarioRead> {
    int eventId = 0;

    DESCRIBE(SendQuestScenarioRead, (), eventId)
};

struct ReceiveQuestPlayed : ReceiveServerClass {};

// A chapter's opening, which is shown once.
struct SendQuestPlayed : Trade<ConnectID::QUEST_PLAYED, ReceiveQuestPlayed> {};

struct ReceiveScenarioProgress : ReceiveServerClass {
    int mainScenarioId = 0; // the stories of the quests before this one are open
    std::vector<std::string> charaScenarioProgress; // the keys of the open stories
    std::vector<std::string> eventScenarioProgress;

    DESCRIBE(ReceiveScenarioProgress, (), mainScenarioId, charaScenarioProgress, eventScenarioProgress)
};

struct SendScenarioProgress : Request<ConnectID::SCENARIO_PROGRESS, ReceiveScenarioProgress> {};

} // namespace game
