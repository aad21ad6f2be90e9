/*
 * Keeps the list of rooms that all players share, and the four slots of each. A request comes in
 * through Rooms::Current, which clears out old rooms and silent members, and then finds a room or
 * opens one. Slots change through the room's own methods, which raise `changes` so that polling
 * members can tell that something is new. Once a room has started or dissolved, Remove and Kick
 * leave it alone, and StartedRoom hands a started one to its battle.
 */
#include "server/rules/Rooms.h"

#include "server/base/Days.h"
#include "server/rules/Booty.h"

namespace server {
namespace {

constexpr Table Bosses{"UnionBattleBossListData", "union_id"};
constexpr Table Boosts{"CoopBoost", "add_count"};
constexpr int64_t LongestSilence = Minute;
constexpr int StampPolls = 2;

bool IsFree(const RoomMember& member)
{
    return member.id == 0;
}

bool IsSample(const RoomMember& member)
{
    return member.isSample;
}

// Five digits that look like chance, and come again only after 90000 rooms.
int NumberFor(int64_t session)
{
    // 7919 shares no factor with 90000, so the remainders repeat only after a full round. Session
    // 5001 gives 12919, and 5002 gives 20838.
    return static_cast<int>(10000 + session * 7919 % 90000);
}

} // namespace

RoomMember* Room::Find(int64_t id)
{
    const int slot = SlotOf(id);
    return slot < 0 ? nullptr : &members[slot];
}

int Room::SlotOf(int64_t id) const
{
    const auto found = std::ranges::find(members, id, &RoomMember::id);
    // Free slots hold id 0, so without this test a search for 0 would find one of them.
    return id == 0 || found == members.end() ? -1 : static_cast<int>(found - members.begin());
}

int Room::Size() const
{
    return RoomSize - static_cast<int>(std::ranges::count_if(members, IsFree));
}

bool Room::IsEverybodyReady() const
{
    return std::ranges::all_of(members, [](const RoomMember& member) { return IsFree(member) || member.isReady; });
}

bool Room::Admit(RoomMember member)
{
    auto slot = std::ranges::find_if(members, IsFree);
    // The search starts behind slot 0, so a sample host is not replaced. A sample player does not
    // push out another.
    if (slot == members.end() && !member.isSample)
        slot = std::find_if(members.begin() + 1, members.end(), IsSample);
    if (slot == members.end())
        return false;
    *slot = std::move(member);
    ++changes;
    return true;
}

bool Room::HasPlaceForRealPlayer() const
{
    return Size() < RoomSize || std::any_of(members.begin() + 1, members.end(), IsSample);
}

void Room::Remove(int64_t id)
{
    if (state != State::Open || !Find(id))
        return;
    if (SlotOf(id) == 0)
        state = State::Dissolved;
    else
        *Find(id) = {};
    ++changes;
}

void Room::Kick(int64_t id)
{
    // Covers the host, in slot 0, and whoever is no member, at -1.
    if (state != State::Open || SlotOf(id) <= 0)
        return;
    Remove(id);
    kicked.insert(id);
}

// A new stamp gets two polls. The next poll without another new one lowers that to 1, the one
// after to 0, and the stamp goes. Sending the same stamp again does not prolong it.
void Room::ShowStamp(RoomMember& member, int stamp)
{
    if (stamp != 0 && stamp != member.stamp) {
        member.stamp = stamp;
        member.stampPolls = StampPolls;
        ++changes;
    } else if (member.stampPolls > 0 && --member.stampPolls == 0) {
        member.stamp = 0;
        ++changes;
    }
}

void Room::Start()
{
    state = State::Started;
    ++changes;
}

Rooms& Rooms::Current(Call& call)
{
    Rooms& rooms = call.commons.Edit<Rooms>();
    std::erase_if(rooms.bySession, [&](const auto& entry) {
        const int64_t opened = entry.second.opened;
        return opened < call.now - Day || opened > call.now; // a clock that was ahead
    });
    for (auto& [session, room] : rooms.bySession) {
        for (const RoomMember& member : room.members) {
            // Free slots pass this test too, but Remove finds nobody with id 0. A silent host
            // dissolves the room; a started room keeps its silent members.
            if (!member.isSample && member.seen < call.now - LongestSilence)
                room.Remove(member.id);
        }
    }
    return rooms;
}

Room* Rooms::Find(int64_t session)
{
    const auto found = bySession.find(session);
    return found == bySession.end() ? nullptr : &found->second;
}

Room* Rooms::OpenRoomOf(int64_t playerId)
{
    for (auto& [session, room] : bySession) {
        if (room.state == Room::State::Open && room.Find(playerId))
            return &room;
    }
    return nullptr;
}

Room& Rooms::Open(Room room, int64_t now)
{
    room.session = ++lastSession;
    // Sample rooms bring a fixed number, which is kept.
    room.number = room.number != 0 ? room.number : NumberFor(room.session);
    room.opened = now;
    return bySession[lastSession] = std::move(room);
}

const Room& StartedRoom(Call& call, int64_t session)
{
    Room* room = call.commons.Edit<Rooms>().Find(session);
    Require(room && room->state == Room::State::Started && room->Find(call.player.id), "no such room has started");
    return *room;
}

int UnionOf(Call& call, int questId)
{
    const int id = call.tables.RowOrEmpty(Master::Quests, questId).Int("union_id");
    return call.tables.Has(Bosses, id) && CanBeFought(call, BattleOf(call, questId)) ? id : 0;
}

// Gives at most two items: the ids come from the boss, the counts from the quest. A pair without
// an id or a count is left out.
std::vector<Goods> EntryItems(Call& call, int questId)
{
    const Row& quest = call.tables.RowOrEmpty(Master::Quests, questId);
    const Row& boss = call.tables.RowOrEmpty(Bosses, quest.Int("union_id"));
    std::vector<Goods> items;
    for (const std::string suffix : {"", "2"}) {
        const Goods item{Kind::Item, boss.Int("use_item_id" + suffix), quest.Int("use_item_cnt" + suffix)};
        if (item.id != 0 && item.count > 0)
            items.push_back(item);
    }
    return items;
}

// `boost` is a position in the sorted table, not an `add_count`; 0 is the first row.
const Row& BoostRow(Call& call, int boost)
{
    const auto& rows = call.tables.Rows(Boosts);
    Require(boost >= 0 && boost < std::ssize(rows), "there is no such boost");
    return std::next(rows.begin(), boost)->second;
}

} // namespace server
