// What the players of the server share: records that belong to nobody (rooms, guilds, a raid's boss), and each other.
//
//     struct Rooms {
//         static constexpr auto Name = "rooms"; // kept as shared/rooms.json in the state folder
//         std::map<int64_t, Room> bySession;
//         STORED(Rooms, bySession)
//     };
//     Rooms& rooms = call.commons.Edit<Rooms>();
//
// As with the caller's own player, a rule works on copies: they are kept when it returns and dropped when it raises.
// References are good until then. A damaged file raises.
#pragma once

#include "server/player/Players.h"

#include <memory>

namespace server {

class Commons {
public:
    Commons(std::filesystem::path state, Players& players);

    // As it is constructed, until something was kept.
    template <class Record>
    Record& Edit()
    {
        Draft& draft = drafts[Record::Name];
        if (!draft.record) {
            const auto record = std::make_shared<Record>(Restore<Record>(Kept(Record::Name)));
            draft = {record, [record] { return Store(*record); }};
        }
        return *static_cast<Record*>(draft.record.get());
    }

    // Real players, as they were before this request. The others are in rules/Users.h.
    const Player* FindPlayer(int64_t id) const { return players.Find(id); }
    const std::map<int64_t, Player>& AllPlayers() const { return players.All(); }

    // To change someone other than the caller. Null for an id that nobody has.
    Player* EditPlayer(int64_t id);

    // The end of a request. All that it changed is written together, or a crash amid it would take a reward that is
    // noted as given, or give it twice.
    void Keep(const Player& caller);
    void Keep();
    void Drop();

private:
    struct Draft {
        std::shared_ptr<void> record;
        std::function<Value()> store;
    };

    const Value& Kept(const std::string& name);

    std::filesystem::path state;
    Players& players;
    std::map<std::string, Value> kept;
    std::map<std::string, Draft> drafts;
    std::map<int64_t, Player> others;
};

} // namespace server
