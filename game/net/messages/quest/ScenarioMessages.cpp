/*
 * Pairs the four story requests with their server paths; the three Trade messages go in with Of,
 * the progress query as repeatable.
 */
#include "game/net/messages/quest/ScenarioMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendQuestScenario>("/quest/scenario"),
    Endpoint::Of<SendQuestScenarioRead>("/quest/scenarioRead"),
    Endpoint::Of<SendQuestPlayed>("/quest/played"),
    Endpoint::Repeatable<SendScenarioProgress>("/scenario/get"),
};

} // namespace
} // namespace game
