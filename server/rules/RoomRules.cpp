// Opening, finding, entering and running a room.

#include "server/rules/Forces.h"
#include "server/rules/Friends.h"
#include "server/rules/Guilds.h"
#include "server/rules/Levels.h"
#include "server/rules/Records.h"
#include "server/rules/Rooms.h"
#include "server/rules/Stock.h"
#include "server/rules/Users.h"
#include "server/rules/Words.h"

namespace server {
namespace {

// Ranks count from 0, the strongest: PowerRankOf counts the rows that a party falls short of.
constexpr Table PowerRanks{"BattlePowerRankData", "need_power"};
constexpr int LongestComment = 40;
constexpr double PollSeconds = 2;

enum class Entry { Success, Started, Dissolved, Full, NotFound, Kicked, NoDiamond };
enum class Status { Open, Started, Kicked, Dissolved, Over };
enum class Closing { Success, AlreadyStarted, Wait, UnknownRoom, OtherMembers };
enum class MemberStatus { Host, Choosing, Ready };

std::vector<int64_t> OwnFriends(Call& call)
{
    const std::set<int64_t>& friends = Friends::Current(call).Of(call.player.id).friends;
    return {friends.begin(), friends.end()};
}

// What the caller brings

BroughtSummon SummonOf(Call& call, const Value& figures)
{
    // No figures and an id of 0 both mean that no summon was brought, so the defaults stand for
    // it.
    if (figures.Size() == 0 || figures[0] == 0)
        return {};
    // The row itself is not used; the lookup is here to check the id before it is stored with the
    // member.
    call.tables.At(Master::Summons, figures[0].Int());
    return {figures[0].Int(), std::clamp(figures[1].Int(), 0, MaxArousal)};
}

// Adds in 64 bits and stops at the largest int; a negative figure counts as 0. From 2147483000, a
// figure of 1000 gives 2147483647 and not an overflow.
int SumWithin(int sum, const Value& figure)
{
    return static_cast<int>(std::min<int64_t>(int64_t{sum} + std::max(figure.Int(), 0), INT32_MAX));
}

// Builds the member from the caller's account and the three parts of the request. Units, partner
// and summon must be the caller's own; the support is only looked up, since it comes from a
// lender. The member is not ready yet: Create sets that for a host, SetSupport for a guest.
RoomMember Entrant(Call& call, const Value& partner, const Value& party, const Value& boost)
{
    RoomMember member{.id = call.player.id,
        .name = call.player.name,
        .partner = partner.Int(),
        .rank = PlayerRank(call),
        .summon = SummonOf(call, party[1][0]),
        .support = SummonOf(call, party[1][1]),
        .boost = boost.Int(),
        .seen = call.now};
    for (int slot = 0; slot < PartySize; ++slot) {
        if (const Value& unit = party[0][slot]; unit.Size() > 0) {
            // Stores the id in its slot and checks the owner in one step. An empty slot is passed
            // over and keeps its 0.
            call.OwnedUnit(member.units[slot] = unit[0].Int());
            member.attack = SumWithin(member.attack, unit[3]);
            member.hp = SumWithin(member.hp, unit[4]);
        }
    }
    if (member.partner != 0)
        call.OwnedUnit(member.partner);
    if (member.summon.id != 0)
        call.OwnedSummon(member.summon.id);
    return member;
}

// Only compares and takes nothing. BoostRow raises for a position outside its table, so this is
// also where a boost's position is checked.
bool CanPayBoost(Call& call, const RoomMember& member)
{
    return Count(call.player, Kind::Diamond) >= BoostRow(call, member.boost).Int("diamond");
}

// With rows that need 1000, 500 and 100, a party of 400 hp and 200 attack has 600: only the first
// row is out of reach, so its rank is 1. A stronger party gets a smaller number.
int PowerRankOf(Call& call, const RoomMember& member)
{
    const auto& ranks = call.tables.Rows(PowerRanks);
    // Hp and attack may each reach the largest int, so they are added in 64 bits.
    const auto isOutOfReach = [&](const auto& rank) { return rank.first > int64_t{member.hp} + member.attack; };
    return static_cast<int>(std::ranges::count_if(ranks, isOutOfReach));
}

bool HasRankFor(Call& call, int questId)
{
    return PlayerRank(call) >= call.tables.At(Master::Quests, questId).Int("need_rank");
}

int DifficultyOf(Call& call, const Room& room)
{
    return call.tables.At(Master::Quests, room.questId).Int("coop_diff");
}

// Nobody is in two rooms.
void LeaveAnyRoom(Call& call, Rooms& rooms)
{
    // If the caller hosts that room, Remove dissolves it for the others as well.
    if (Room* room = rooms.OpenRoomOf(call.player.id))
        room->Remove(call.player.id);
}

// Takes 0 to AnyPower, both included. The smaller the limit, the stronger a guest must be.
int PowerLimit(const Value& limit)
{
    Require(limit.Int() >= 0 && limit.Int() <= AnyPower, "there is no such power rank");
    return limit.Int();
}

// Runs through every refusal before it touches the list of rooms, so a refused caller stays in the
// room they were in. A refusal has the shape of a success, with 0 for number and session.
Value Create(Call& call)
{
    const Value& request = call.request;
    Room room{.questId = request[0].Int(),
        .limitPower = PowerLimit(request[2]),
        .isPrivate = request[3].Bool(),
        .invitesFriends = request[4].Bool(),
        .comment = request[5].Text()};
    RoomMember host = Entrant(call, request[6], request[7], request[9]);
    host.lender = request[8].Long();
    // The host sends the support with this request, so no SetSupport need follow. Left false, it
    // would make Close answer Wait.
    host.isReady = true;

    const auto refused = [](SubResult why) { return List(why, 0, 0); };
    if (!IsScheduled(call, UnionOf(call, room.questId)) || !HasRankFor(call, room.questId))
        return refused(SubResult::NoOpen);
    // Pay works on a copy of the player that is then thrown away: it shows whether the items
    // suffice, and the caller keeps them.
    if (Player trial = call.player; !Pay(trial, EntryItems(call, room.questId)))
        return refused(SubResult::NoItem);
    if (!CanPayBoost(call, host))
        return refused(SubResult::NoDiamond);
    if (!IsAcceptable(call, room.comment, LongestComment))
        return refused(SubResult::BannedWord);

    Rooms& rooms = Rooms::Current(call);
    // Comes before Open, or the search for the caller's open room could find the new one.
    LeaveAnyRoom(call, rooms);
    // All slots are still free, so Admit puts the caller in slot 0, which is what makes them the
    // host.
    room.Admit(host);
    if (room.invitesFriends)
        std::ranges::copy(OwnFriends(call), std::inserter(room.invited, room.invited.end()));
    const Room& opened = rooms.Open(room, call.now);
    return List(SubResult::Success, opened.number, opened.session);
}

// Finding

bool Invites(Call& call, const Room& room)
{
    // Create copies a real host's friends into `invited` as the room opens. For a sample host who
    // invites friends, the friendship is looked up at each question instead.
    const RoomMember& host = room.members[0];
    return room.invited.contains(call.player.id)
        || (host.isSample && room.invitesFriends && RelationTo(call, host.id) & FriendBit);
}

// Those that the caller could enter, oldest first.
std::vector<Room*> RoomsWhere(Call& call, const std::function<bool(const Room&)>& isWanted)
{
    // Current drops old rooms and silent members first, then missing sample rooms are opened, so
    // that both show in this very search. Sessions count upwards and the map is sorted by them,
    // which gives the order. The pointers hold while rooms are added, because a std::map does not
    // move its entries.
    Rooms& rooms = Rooms::Current(call);
    OpenSampleRooms(call, rooms);
    std::vector<Room*> found;
    for (auto& [session, room] : rooms.bySession) {
        const bool isOpen = room.state == Room::State::Open && IsScheduled(call, UnionOf(call, room.questId));
        // A room that the caller hosts is left out, but one where they are a guest may still be
        // found.
        const bool isBarred = room.SlotOf(call.player.id) == 0 || room.kicked.contains(call.player.id);
        if (isOpen && !isBarred && room.HasPlaceForRealPlayer() && isWanted(room))
            found.push_back(&room);
    }
    return found;
}

Value RoomRecords(Call& call, const std::vector<Room*>& rooms)
{
    return ListOf(rooms, [&](const Room* room) {
        const RoomMember& host = room->members[0];
        // A room full of four may be listed because a sample guest would make way. It is shown
        // with three, so that it does not look full.
        return List(host.id, host.name, host.partner, room->session, room->questId, DifficultyOf(call, *room),
            std::min(room->Size(), RoomSize - 1), room->limitPower, RelationTo(call, host.id), room->comment);
    });
}

bool IsAmong(const Value& list, int number)
{
    return std::ranges::count(list.Items(), Value(number)) > 0;
}

// Find and AutoJoin both use this, so both requests must carry the wanted unions in first place.
bool IsListed(Call& call, const Room& room)
{
    return !room.isPrivate && IsAmong(call.request[0], UnionOf(call, room.questId));
}

Value Find(Call& call)
{
    return RoomRecords(call, RoomsWhere(call, [&](const Room& room) { return IsListed(call, room); }));
}

// Does not ask whether the room is private: the number is the way into a private room for those
// who were told it.
Value FindByNumber(Call& call)
{
    return RoomRecords(call, RoomsWhere(call, [&](const Room& room) { return call.request[0] == room.number; }));
}

Value Invited(Call& call)
{
    return RoomRecords(call, RoomsWhere(call, [&](const Room& room) { return Invites(call, room); }));
}

Value CountInvitations(Call& call)
{
    return List(RoomInvitations(call));
}

// Entering

Entry StateForEntry(Call& call, const Room* room)
{
    // A room that was dropped from the list and one that its host left get the same answer.
    if (!room || room->state == Room::State::Dissolved)
        return Entry::Dissolved;
    // Comes before the look at the state, so whoever was put out hears that even after the room
    // has started.
    if (room->kicked.contains(call.player.id))
        return Entry::Kicked;
    return room->state == Room::State::Started ? Entry::Started : Entry::Success;
}

// An invitation lifts the power limit but not the rank that the quest needs. With a limit of 3,
// uninvited guests of power rank 0 to 3 may enter.
bool MeetsConditions(Call& call, const Room& room, const RoomMember& guest)
{
    return HasRankFor(call, room.questId) && (Invites(call, room) || PowerRankOf(call, guest) <= room.limitPower);
}

// All checks come before the first change, so a refused guest keeps their present room. The order
// decides which reason is given when several hold.
Entry Enter(Call& call, Room* room, const RoomMember& guest)
{
    if (const Entry state = StateForEntry(call, room); state != Entry::Success)
        return state;
    if (room->SlotOf(guest.id) == 0 || !MeetsConditions(call, *room, guest))
        return Entry::NotFound;
    if (!CanPayBoost(call, guest))
        return Entry::NoDiamond;
    // A guest who enters the same room again is not turned away as one too many: their old slot is
    // freed below.
    if (!room->Find(guest.id) && !room->HasPlaceForRealPlayer())
        return Entry::Full;
    // Must come before Admit, which does not look for an id that is already in a slot; the guest
    // would otherwise sit there twice.
    LeaveAnyRoom(call, Rooms::Current(call));
    room->Admit(guest);
    // Starts the sample players' clock anew, so a sample host does not start right after somebody
    // has come in.
    room->polls = 0;
    return Entry::Success;
}

Value Join(Call& call)
{
    Room* room = Rooms::Current(call).Find(call.request[0].Long());
    const Entry result = Enter(call, room, Entrant(call, call.request[1], call.request[2], call.request[3]));
    return result == Entry::Success ? List(result, room->number, room->SlotOf(call.player.id)) : List(result, 0, 0);
}

// A real host's room comes before a sample player's.
Value AutoJoin(Call& call)
{
    const RoomMember guest = Entrant(call, call.request[2], call.request[3], call.request[4]);
    std::vector<Room*> rooms = RoomsWhere(call, [&](const Room& room) {
        return IsListed(call, room) && IsAmong(call.request[1], DifficultyOf(call, room))
            && MeetsConditions(call, room, guest);
    });
    // The partition is stable, so each of the two groups stays oldest first.
    std::ranges::stable_partition(rooms, [](const Room* room) { return !room->members[0].isSample; });
    // One try is enough. The search has already settled state, place and conditions, so what Enter
    // can still refuse is the boost's price, which is the same in every room.
    const Entry result = rooms.empty() ? Entry::NotFound : Enter(call, rooms[0], guest);
    if (result != Entry::Success)
        return List(result, 0, 0, 0, 0, 0);
    const Room& room = *rooms[0];
    return List(result, room.number, room.SlotOf(guest.id), room.session, DifficultyOf(call, room), room.questId);
}

// The guest's last step: it makes them ready, which Close waits for. It may be repeated to change
// the support.
Value SetSupport(Call& call)
{
    Room* room = Rooms::Current(call).Find(call.request[0].Long());
    if (const Entry state = StateForEntry(call, room); state != Entry::Success)
        return List(state);
    RoomMember* member = room->Find(call.player.id);
    if (!member)
        return List(Entry::NotFound);
    member->support = SummonOf(call, call.request[1]);
    member->lender = call.request[2].Long();
    member->isReady = true;
    member->seen = call.now;
    ++room->changes;
    return List(Entry::Success);
}

// Inside

// Who is no member is told that they were put out, and nothing of the room.
Status StatusOf(Call& call, Room* room)
{
    if (!room || room->state == Room::State::Dissolved)
        return Status::Dissolved;
    RoomMember* member = room->Find(call.player.id);
    // Asked before the state, so a started room shows itself as started to its members alone.
    if (!member)
        return Status::Kicked;
    if (room->state == Room::State::Started)
        return Status::Started;
    // This keeps the member in the room: Rooms::Current removes real members who have not been
    // seen for LongestSilence.
    member->seen = call.now;
    return IsScheduled(call, UnionOf(call, room->questId)) ? Status::Open : Status::Over;
}

Value Poll(Call& call)
{
    Room* room = Rooms::Current(call).Find(call.request[0].Long());
    if (StatusOf(call, room) == Status::Open) {
        RoomMember& member = *room->Find(call.player.id);
        const int stamp = call.request[1].Int();
        // A stamp that the tables do not have counts as 0, which lets the one on show run out.
        room->ShowStamp(member, call.tables.Has(Master::Stamps, stamp) ? stamp : 0);
        // Sample players neither come nor start while the polling member is still choosing.
        if (member.isReady)
            LetSamplePlayersAct(call, *room);
    }
    // Asks for the status again, because a sample host may have started the room just above.
    return List(StatusOf(call, room), PollSeconds, room ? room->changes : 0);
}

Value UnitRecords(Call& call, const RoomMember& member)
{
    const Player* known = call.commons.FindPlayer(member.id);
    // A sample player is built from rank and partner, a known one is copied, and for an id without
    // a player the caller's data is used. Being a copy, `owner` can be handed to As without
    // touching the stored player.
    Player owner = member.isSample ? SamplePlayer(call, member.rank, member.partner) : known ? *known : call.player;
    Call theirs = call.As(owner);
    Value units = List();
    // Gives one entry for each slot. An empty slot, or a unit that its owner no longer has,
    // becomes an empty list, so the others keep their places.
    for (int slot = 0; slot < PartySize; ++slot)
        units.Add(
            owner.units.contains(member.units[slot]) ? ShownUnitRecord(theirs, member.units[slot], slot + 1) : List());
    return units;
}

Value MemberRecord(Call& call, const Room& room, const RoomMember& member)
{
    // A free slot still gives an entry, so that positions in the reply match the slots.
    if (member.id == 0)
        return List();
    const auto figures = [](BroughtSummon summon) { return summon.id == 0 ? List() : List(summon.id, summon.arousal); };
    const MemberStatus guestStatus = member.isReady ? MemberStatus::Ready : MemberStatus::Choosing;
    return List(List(member.id, member.name, member.partner, member.rank, RelationTo(call, member.id)),
        List(UnitRecords(call, member), List(figures(member.summon), figures(member.support))), member.stamp,
        room.SlotOf(member.id) == 0 ? MemberStatus::Host : guestStatus);
}

Value Read(Call& call)
{
    Room* found = Rooms::Current(call).Find(call.request[0].Long());
    const Status status = StatusOf(call, found);
    // Who is no member gets the values of a fresh Room: default settings and four empty slots.
    // Their slot of -1 is raised to 0 in the reply.
    const Room room = found && found->Find(call.player.id) ? *found : Room();
    return List(status, PollSeconds, found ? found->changes : 0, std::max(room.SlotOf(call.player.id), 0),
        List(room.limitPower, room.isPrivate, room.invitesFriends, room.comment),
        ListOf(room.members, [&](const RoomMember& member) { return MemberRecord(call, room, member); }));
}

Value Leave(Call& call)
{
    Room* room = Rooms::Current(call).Find(call.request[0].Long());
    // 1 tells a member that the battle has begun. Remove then does nothing, and they stay in the
    // room.
    const bool isTooLate = StatusOf(call, room) == Status::Started;
    if (room)
        room->Remove(call.player.id);
    return List(isTooLate ? 1 : 0);
}

// The host's

// Null for a room that is no longer open.
Room* HostedRoom(Call& call)
{
    // Every request of the host's must have the session in first place. A dissolved room keeps its
    // host in slot 0, so a former host gets null here and not the refusal.
    Room* room = Rooms::Current(call).Find(call.request[0].Long());
    Require(!room || room->SlotOf(call.player.id) == 0, "only the host may do this");
    return room && room->state == Room::State::Open ? room : nullptr;
}

Value Update(Call& call)
{
    Room* room = HostedRoom(call);
    if (!room)
        return List(SubResult::NoOpen, 0, 0);
    ++room->changes; // also after a refusal, so that the host's lobby reads what holds
    if (!IsAcceptable(call, call.request[3].Text(), LongestComment))
        return List(SubResult::BannedWord, 0, 0);
    // PowerLimit may raise, so it comes before the other settings are written.
    room->limitPower = PowerLimit(call.request[1]);
    room->isPrivate = call.request[2].Bool();
    room->comment = call.request[3].Text();
    return List(SubResult::Success, room->number, room->session);
}

// Adds to earlier invitations and takes none back.
Value InviteAll(Call& call, const std::vector<int64_t>& ids)
{
    Room* room = HostedRoom(call);
    if (!room)
        return List();
    room->invited.insert(ids.begin(), ids.end());
    return ListOf(ids);
}

Value Invite(Call& call)
{
    std::vector<int64_t> friends = OwnFriends(call);
    const Value::Array& asked = call.request[1].Items();
    // Keeps only friends who were asked for. With friends 3, 7 and 9 and a request for 7 and 12,
    // only 7 is invited and named in the reply.
    std::erase_if(friends, [&](int64_t id) { return std::ranges::count(asked, Value(id)) == 0; });
    return InviteAll(call, friends);
}

Value InviteGuild(Call& call)
{
    const Guild* guild = Guilds::Current(call).Find(call.request[1].Int());
    Require(guild && guild->members.contains(call.player.id), "the player is not in this guild");
    std::vector<int64_t> mates = KeysOf(guild->members);
    std::erase(mates, call.player.id);
    return InviteAll(call, mates);
}

// The reply is the same whether or not somebody was put out.
Value Kick(Call& call)
{
    if (Room* room = HostedRoom(call))
        room->Kick(call.request[1].Long());
    return List();
}

Value Close(Call& call)
{
    Room* room = HostedRoom(call);
    if (!room) {
        // HostedRoom gives null for several reasons, so the status is asked to tell a started room
        // from one that is gone.
        const bool hasStarted = StatusOf(call, Rooms::Current(call).Find(call.request[0].Long())) == Status::Started;
        return List(hasStarted ? Closing::AlreadyStarted : Closing::UnknownRoom);
    }
    // The host sends the number of members they saw. If they saw three and a fourth has come
    // since, the room does not start with somebody they have not noticed.
    if (call.request[1] != room->Size())
        return List(Closing::OtherMembers);
    if (!room->IsEverybodyReady())
        return List(Closing::Wait);
    room->Start();
    return List(Closing::Success);
}

const Subject roomRules({{"/room/create", Create}, {"/room/find", Find}, {"/room/findById", FindByNumber},
    {"/room/invited", Invited}, {"/room/hasInvited", CountInvitations}, {"/room/join", Join},
    {"/room/autoJoin", AutoJoin}, {"/room/setSupport", SetSupport}, {"/room/status", Poll}, {"/room/get", Read},
    {"/room/leave", Leave}, {"/room/update", Update}, {"/room/invite", Invite}, {"/room/inviteGuild", InviteGuild},
    {"/room/kick", Kick}, {"/room/close", Close}});

} // namespace

// Uses the same search as Invited, so the number agrees with the length of that list.
int RoomInvitations(Call& call)
{
    return static_cast<int>(RoomsWhere(call, [&](const Room& room) { return Invites(call, room); }).size());
}

} // namespace server
