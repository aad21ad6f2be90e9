/*
 * Turns the quest map reply into lists of shared quest objects. Three helpers build one quest
 * each, of the main, character and event kinds, and ReceiveQuestMap::Read passes them to
 * Wire::Each before it completes the event banners.
 */
#include "game/net/messages/quest/QuestMapMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendQuestMap>("/quest/map"),
};

std::shared_ptr<ReceiveQuestMap::MainQuest> ParseMainQuest(const PackValue& element)
{
    auto quest = std::make_shared<ReceiveQuestMap::MainQuest>();
    // The mission flags are not nested but stand among the other values: mission takes positions 3
    // to 5, and missionHard 8 to 10.
    Wire::Read(element,
        {quest->questId, quest->newFlag, quest->clearFlag, Wire::Spread(quest->mission), quest->newFlagHard,
            quest->clearFlagHard, Wire::Spread(quest->missionHard)});
    return quest;
}

std::shared_ptr<ReceiveQuestMap::CharaQuest> ParseCharaQuest(const PackValue& element)
{
    auto quest = std::make_shared<ReceiveQuestMap::CharaQuest>();
    Wire::Read(element, {quest->questId, quest->newFlag, quest->clearFlag, Wire::Spread(quest->mission)});
    return quest;
}

std::shared_ptr<ReceiveQuestMap::EventQuest> ParseEventQuest(const PackValue& element)
{
    auto quest = std::make_shared<ReceiveQuestMap::EventQuest>();
    // tryDayCount stands before the hard values and so moves them on by one from the main quest's
    // layout: missionHard is at 9 to 11, and limitTime at 13.
    Wire::Read(element,
        {quest->questId, quest->newFlag, quest->clearFlag, Wire::Spread(quest->mission), quest->tryDayCount,
            quest->newFlagHard, quest->clearFlagHard, Wire::Spread(quest->missionHard), quest->tryDayCountHard,
            quest->limitTime});
    return quest;
}

} // namespace

void ReceiveQuestMap::Read(const PackValue& body)
{
    Wire::Read(body,
        {
            {Wire::Each(mainQuestList, ParseMainQuest), Wire::Each(charaQuestList, ParseCharaQuest),
                Wire::Each(eventQuestList, ParseEventQuest)},
            eventBannerList,
            {HalfApCampaign, OpenQuestCampaign},
            reviewFlag,
            itemList,
            {chapterNum, chapterState},
            ticketList,
        });
    // openKey is not among the banner's described fields, so it is derived here, once the list is
    // filled: a keyId of 7 gives true, 0 gives false.
    for (const auto& banner : eventBannerList)
        banner->openKey = banner->keyId > 0;
}

} // namespace game
