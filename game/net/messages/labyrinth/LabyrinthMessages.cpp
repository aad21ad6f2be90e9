/*
 * Turns the positional bodies of the labyrinth's replies into model objects and pairs its requests
 * with their paths. Each helper builds one element of a list, and the Read methods hand the
 * helpers to Wire::Each. The replies differ after a refusal: info is read in full, while top and
 * map stop early.
 */
#include "game/net/messages/labyrinth/LabyrinthMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendLabyrinthInfo>("/labyrinth/info"),
    Endpoint::Repeatable<SendLabyrinthTop>("/labyrinth/top"),
    Endpoint::Repeatable<SendLabyrinthMap>("/labyrinth/map"),
    Endpoint::Of<SendLabyrinthIconSave>("/labyrinth_icon/save"),
    Endpoint::Of<SendMagicStoneEnhance>("/labyrinth/magicStoneEnhance"),
};

Labyrinth::LabyrinthUnitInfo ParseUnit(const PackValue& element)
{
    Labyrinth::LabyrinthUnitInfo unit;
    Wire::Read(element,
        {unit.electionIndex, unit.masterId, unit.weaponUId, unit.accessoryUId, unit.maxHp, unit.hp, unit.sortieCount,
            unit.maxSortieCount, unit.isEquipWeapon, unit.isEquipAccessory});
    return unit;
}

Labyrinth::Party ParseCorpsParty(const PackValue& element)
{
    Labyrinth::Party party;
    int number = 0;
    Wire::Read(
        element, {number, Wire::Spread(party.units), party.summon, Wire::Spread(party.stigmata), party.partyName});
    // The wire counts parties from 1 and the model from 0, so 1 becomes 0. Any number of 0 or
    // below becomes -1: -5 is first raised to 0.
    party.partyIndex = std::max(number, 0) - 1;
    return party;
}

Labyrinth::LabyrinthMagicStoneInfo ParseMagicStone(const PackValue& element)
{
    Labyrinth::LabyrinthMagicStoneInfo stone;
    Wire::Read(element, {stone.masterId, stone.level, stone.unixGetTime});
    return stone;
}

Labyrinth::ServerIconInfo ParseIcon(const PackValue& element)
{
    Labyrinth::ServerIconInfo icon;
    auto& [first, second, third] = icon.missions;
    Wire::Read(element,
        {icon.labyrinthIconDataId, icon.status, icon.achievementRate, icon.isReadScenario,
            Wire::IfAny({first, second, third})});
    return icon;
}

} // namespace

void ReceiveLabyrinthInfo::Read(const PackValue& body)
{
    Wire::Read(body,
        {info.subResult,
            {
                Wire::IfAny({info.bonus.blue, info.bonus.red, info.bonus.green}),
                Wire::Each(info.unitInfoList, ParseUnit),
                Wire::Each(info.partyInfoList, ParseCorpsParty),
                Wire::Each(info.magicStoneInfoList, ParseMagicStone),
            }});
}

void ReceiveLabyrinthTop::Read(const PackValue& body)
{
    // Reads only the two leading values at first. A refusal then leaves labyrinthTopStatus at its
    // defaults and sets isReset itself, without reading it from the body.
    Wire::Read(body, {subResult, isFirstAccess});
    if (subResult != SubResult::SUCCESS) {
        isReset = true;
        return;
    }
    // Binds by declaration order, not by name: floors is unlockLabyrinthIds. Reordering the
    // members of LabrynthTopStatus would send values to the wrong fields.
    auto& [isElection, costDiamond, floors, infoId] = labyrinthTopStatus;
    // This read starts again at position 0, hence the two skips. The flag and the price each sit
    // in a list of their own, as in [[true], [50], [1, 2], 7].
    Wire::Read(body, {Wire::Skip(), Wire::Skip(), isReset, {{isElection}, {costDiamond}, floors, infoId}});
}

void ReceiveLabyrinthMap::Read(const PackValue& body)
{
    Wire::Read(
        body, {Wire::StopAtRefusal(map.subResult), Wire::Each(map.iconInfoList, ParseIcon), map.treasureInfoList});
}

void ReceiveMagicStoneEnhance::Read(const PackValue& body)
{
    // The costs follow the time directly, with no list around them: three costs make a body of
    // four positions.
    Wire::Read(body, {unixTime, Wire::Rest(costList)});
}

} // namespace game
