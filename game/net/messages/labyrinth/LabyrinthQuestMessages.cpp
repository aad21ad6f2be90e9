/*
 * Pairs the labyrinth's battle and story requests with their paths and unpacks the two replies
 * that are read by hand. The end reply is read in one pass, with helpers for the units and the
 * drops; a refusal ends that pass at the first value.
 */
#include "game/net/messages/labyrinth/LabyrinthQuestMessages.h"

#include "game/core/state/Stock.h"
#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/RewardParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendLabyrinthQuestStart>("/labyrinth_quest/start"),
    Endpoint::Repeatable<SendLabyrinthQuestBattle>("/labyrinth_quest/battle"),
    Endpoint::Of<SendLabyrinthQuestEnd>("/labyrinth_quest/end"),
    Endpoint::Of<SendLabyrinthQuestScenario>("/labyrinth_quest/scenario"),
};

PartyLabyrinthNet ParsePartyUnit(const PackValue& element)
{
    PartyLabyrinthNet unit;
    Wire::Read(element,
        {unit.masterId, unit.hpMax, unit.hp, unit.sortieCount, Wire::As<int32_t>(unit.nowExp),
            Wire::As<int32_t>(unit.riseExp), unit.posId});
    return unit;
}

// The body tells only the counts; which items they are is fixed.
LabyrinthDropNet ParseOwnDrops(const PackValue& counts)
{
    LabyrinthDropNet::Param crystal{KindParam::Category::Item, Utils::GetKeywordItemMId("labyrinth_cyrstal")};
    LabyrinthDropNet::Param stone{KindParam::Category::Item, Utils::GetKeywordItemMId("labyrinth_light_stone")};
    // The order of the pairs alone decides which counts belong to which item: [[5, 2], [9, 0]]
    // gives 5 crystals with 2 added, and 9 stones with none added.
    Wire::Read(counts, {{crystal.nowNum, crystal.addNum}, {stone.nowNum, stone.addNum}});
    // Copies both items, so it has to follow the read that fills in their counts.
    return {.listDrop = {crystal, stone}};
}

} // namespace

void ReceiveLabyrinthQuestEnd::Read(const PackValue& body)
{
    Wire::Read(body,
        {
            Wire::StopAtRefusal(subResult),
            mission,
            {nowExp, addExp},
            Wire::Each(partyList, ParsePartyUnit),
            {nowGold, addGold},
            listPassItem,
            Wire::By(bootyNet, ParseBooty),
            Wire::By(labyrinthDropNet, ParseOwnDrops),
            Wire::IfAny(isGetBonus, {bonusNet.blue, bonusNet.red, bonusNet.green}),
        });
}

void ReceiveLabyrinthQuestScenario::Read(const PackValue& body)
{
    Wire::Read(body, {subResult, {getDiamond}});
}

} // namespace game
