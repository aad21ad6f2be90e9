/*
 * Holds what rules lean on: the table of rules by path, the checks of what a player owns, and the
 * values for the placeholders in reply files. Subject objects enter their rules while the program
 * starts, and AllRules hands out the table. Call::File lends Fact to the reader of the files, and
 * Fact finds a name in the request, in the phase of an event or among Facts, for the player whom
 * the call holds.
 */
#include "server/rules/Call.h"

#include "server/rules/Events.h"
#include "server/rules/Friends.h"
#include "server/rules/Guilds.h"
#include "server/rules/Levels.h"
#include "server/rules/Records.h"
#include "server/rules/ReplyFiles.h"
#include "server/rules/Rooms.h"

namespace server {
namespace {

// What a reply file may ask about the player.
const Rules& Facts()
{
    // Each entry is a function and not a value, so it is worked out when a file asks for it and
    // shows what the rule has changed by then.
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
        {"seasonEnd", [](Call& call) -> Value { return call.tables.SeasonEnd(); }},
        {"newChapter", [](Call& call) -> Value { return int{HasNewChapter(call)}; }},
        {"labyrinthOpen", [](Call& call) -> Value { return IsLabyrinthOpen(call); }},
        {"unreadNotices", [](Call& call) -> Value { return UnreadNotices(call); }},
        {"newGacha", [](Call& call) -> Value { return HasNewGacha(call); }},
        {"waitingPresents", [](Call& call) -> Value { return WaitingPresents(call); }},
        {"waitingAchievements", [](Call& call) -> Value { return WaitingAchievements(call); }},
        {"friendRequests", [](Call& call) -> Value { return FriendRequests(call); }},
        {"chatRoom", [](Call& call) { return HomeGuild(call) != 0 ? List(HomeGuild(call)) : List(); }},
        {"roomInvitations", [](Call& call) -> Value { return RoomInvitations(call); }},
        {"beginnerMissions", [](Call& call) -> Value { return BeginnerMissionsDone(call); }},
    };
    return facts;
}

// ".1.0" is the first element of position 1; nil when the request has no such element.
Value PartOf(const Value& request, const std::string& positions)
{
    // Takes one position per round and hands the rest on. For ".1.0" and the request [5, [7, 8]],
    // the first round reads 1 and passes [7, 8] on with ".0", the second passes 7 on with nothing
    // left, and 7 is returned.
    if (positions.empty())
        return request;
    size_t digits = 0;
    const size_t position = std::stoul(positions.substr(1), &digits);
    // The type is tested before the size, so a path that leads into a plain number or text ends in
    // nil as well.
    const bool isThere = request.Is<Value::Array>() && position < request.Size();
    return isThere ? PartOf(request[position], positions.substr(1 + digits)) : Value();
}

Value Fact(Call& call, const std::string& name)
{
    // The dot belongs to Event but not to Request: "request.1.0" leaves ".1.0" for PartOf, and a
    // bare "request" leaves nothing, which yields the whole request.
    constexpr std::string_view Request = "request", Event = "event.";
    if (name.starts_with(Request))
        return PartOf(call.request, name.substr(Request.size()));
    if (name.starts_with(Event))
        return PhaseOf(call, std::stoi(name.substr(Event.size())));
    if (!Facts().contains(name))
        throw BadValue("there is no placeholder @" + name);
    return Facts().at(name)(call);
}

// Filled before main() and only read after.
Rules& Registered()
{
    // A static inside the function is built on first use, so a Subject in another source file can
    // register whatever the order in which the files are initialized.
    static Rules rules;
    return rules;
}

} // namespace

Subject::Subject(std::initializer_list<Rules::value_type> rules)
{
    for (const auto& rule : rules) {
        // insert leaves an existing path alone and reports it. For a Subject at namespace scope
        // the exception comes before main(), where nothing can catch it, so the program does not
        // start.
        if (!Registered().insert(rule).second)
            throw std::logic_error(rule.first + " has two rules");
    }
}

const Rules& Subject::AllRules()
{
    return Registered();
}

Call Call::AsPlayer(int64_t id)
{
    // The player's own id must lead back to the same object, so that changes land in the copy the
    // rule is working on. The id has to exist, as the result of EditPlayer is dereferenced
    // unchecked.
    return id == player.id ? *this : As(*commons.EditPlayer(id));
}

Value Call::File(const std::string& path)
{
    return files.Read(path, now, [this](const std::string& name) { return Fact(*this, name); });
}

Unit& Call::OwnedUnit(int64_t id)
{
    // The range comes first because the ids of units are int: 4294967297 would otherwise be cut
    // down to 1 and pass as unit 1.
    Require(std::in_range<int>(id) && player.units.contains(id), "the player does not own this unit");
    // The square brackets would add an empty unit for an unknown id, so the check above has to
    // stay in front; the same goes for summons and equipment.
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
