#include "server/rules/Call.h"

#include "server/rules/Levels.h"
#include "server/rules/Records.h"
#include "server/rules/ReplyFiles.h"

namespace server {
namespace {

// What a reply file may ask about the player.
const Rules& Facts()
{
    static const Rules facts = {
        {"player.id", [](Call& call) -> Value { return call.player.id; }},
        {"player.name", [](Call& call) -> Value { return call.player.name; }},
        {"player.rank", [](Call& call) -> Value { return PlayerRank(call); }},
        {"player.exp", [](Call& call) -> Value { return call.player.exp; }},
        {"player.gold", [](Call& call) -> Value { return call.player.gold; }},
        {"player.paidDiamonds", [](Call& call) -> Value { return call.player.paidDiamonds; }},
        {"player.freeDiamonds", [](Call& call) -> Value { return call.player.freeDiamonds; }},
        {"player.partner", [](Call& call) -> Value { return call.player.partner; }},
        {"player.party", ShownPartyRecords},
        {"player.apChange", [](Call& call) { return ApRecord(call, 0); }},
        {"player.status", StatusRecord},
        {"unreadNotices", [](Call& call) -> Value { return UnreadNotices(call); }},
        {"waitingPresents", [](Call& call) -> Value { return WaitingPresents(call); }},
        {"waitingAchievements", [](Call& call) -> Value { return WaitingAchievements(call); }},
    };
    return facts;
}

Value Fact(Call& call, const std::string& name)
{
    constexpr std::string_view Request = "request.";
    if (name.starts_with(Request)) {
        const size_t position = std::stoul(name.substr(Request.size()));
        return position < call.request.Size() ? call.request[position] : Value();
    }
    if (!Facts().contains(name))
        throw BadValue("there is no placeholder @" + name);
    return Facts().at(name)(call);
}

} // namespace

Value Call::File(const std::string& path)
{
    return files.Read(path, now, [this](const std::string& name) { return Fact(*this, name); });
}

Unit& Call::OwnedUnit(int64_t id)
{
    Require(std::in_range<int>(id) && player.units.contains(id), "the player does not own this unit");
    return player.units[id];
}

Summon& Call::OwnedSummon(int id)
{
    Require(player.summons.contains(id), "the player does not own this summon");
    return player.summons[id];
}

Equipment& Call::OwnedEquipment(int64_t uniqueId)
{
    Require(player.equipment.contains(uniqueId), "the player does not own this equipment");
    return player.equipment[uniqueId];
}

Party& Call::PartyNumber(int number)
{
    Require(number >= 1 && number <= PartyCount, "there is no such party");
    return player.parties[number - 1];
}

} // namespace server
