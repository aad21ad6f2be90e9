/*
 * Reads and updates the one LabyrinthInfo in Share, which Season returns by reference, so a change
 * made here shows on every page that reads it. CallInfoAPI fills it from the reply.
 * CallSetPartyAPI and CallEquipAPI store the values they sent, not values from the reply.
 */
#include "game/labyrinth/Season.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/labyrinth/LabyrinthCorpsMessages.h"
#include "game/net/messages/labyrinth/LabyrinthMessages.h"

namespace game::Labyrinth {
namespace {

LabyrinthUnitInfo Wearing(const LabyrinthUnitInfo& unit, const EditEquip::Equipment& pieces)
{
    const auto [weapon, accessory] = pieces;
    LabyrinthUnitInfo dressed;
    // UNCHANGED keeps the piece the unit already wears; any other value takes its place.
    dressed.Set(unit, weapon == EditEquip::UNCHANGED ? unit.weaponUId : weapon,
        accessory == EditEquip::UNCHANGED ? unit.accessoryUId : accessory);
    return dressed;
}

} // namespace

LabyrinthInfo& Season()
{
    return Share::Get().param.labyrinthInfo;
}

std::vector<std::shared_ptr<LabyrinthUnitInfo>> MembersOf(const Party& party)
{
    std::vector<std::shared_ptr<LabyrinthUnitInfo>> members;
    for (const int masterId : party.units) {
        if (auto unit = Season().GetUnitInfo(masterId))
            members.push_back(std::move(unit));
    }
    return members;
}

bool HasAnyUnit(const Party& party)
{
    // Compared with a default party, so one that holds just a summon or stigmata counts as empty.
    return party.units != Party().units;
}

TaskOf<SubResult> CallInfoAPI()
{
    Season().isCallInfoAPI = true;
    const auto reply = co_await AskServer(SendLabyrinthInfo{});
    Season().SetLocalData(reply->info);
    co_return reply->info.subResult;
}

Task CallSetPartyAPI(Party party)
{
    SendLabyrinthCorpsSetParty request;
    // The request counts parties from 1, the model from 0: index 2 goes out as 3.
    request.partyNo = party.partyIndex + 1;
    request.units = party.units;
    request.summon = party.summon;
    request.stigmata = party.stigmata;
    co_await AskServer(request);

    Party& stored = Season().partyInfo.parties.at(party.partyIndex);
    // The next line overwrites the whole entry, so the stored name has to be copied into the new
    // party first.
    party.partyName = stored.partyName;
    stored = party;
}

Task CallEquipAPI(EditEquip::Changes equips)
{
    SendLabyrinthCorpsEquip request;
    std::vector<LabyrinthUnitInfo> dressed;
    for (const auto& [masterId, pieces] : equips) {
        if (const auto unit = Season().GetUnitInfo(masterId)) {
            // The reference is used up before the next emplace_back, which may move the elements.
            const LabyrinthUnitInfo& after = dressed.emplace_back(Wearing(*unit, pieces));
            request.unitList.push_back(
                {masterId, pieces[EditEquip::Weapon], pieces[EditEquip::Accessory], after.maxHp, after.hp});
        }
    }
    co_await AskServer(request);
    for (const LabyrinthUnitInfo& after : dressed) {
        // Looked up again, since the list may have changed during the wait. Assigning through the
        // pointer lets other holders of the unit see the new equipment.
        if (const auto unit = Season().GetUnitInfo(after.masterId))
            *unit = after;
    }
}

} // namespace game::Labyrinth
