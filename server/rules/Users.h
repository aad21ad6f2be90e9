// Everybody whom a player can meet: the sample players, the townsfolk who fill guilds and rankings, and real players.
#pragma once

#include "server/rules/Call.h"

namespace server {

// How long the players whom the server plays take to answer a request.
constexpr int64_t SampleAnswerSeconds = 10;

struct User {
    int64_t id = 0;
    std::string name;
    int rank = 0;
    std::string comment;
    int64_t lastLogin = 0;
    int partner = 0, summon = 0, arousal = 0;
    int title = 0, titleValue = 0;
    bool isSample = false;

    Player AsPlayer(Call& call) const; // or what a sample player plays with
    int Power(Call& call) const;

    // As the caller sees them.
    Value Record(Call& call) const;
};

// Those of shared/users, who also fill rooms, lend summons and fight raids.
std::vector<User> SampleUsers(Call& call);
User SampleUser(Call& call, int64_t id); // the first of them for an id that none has

class Users {
public:
    explicit Users(Call& call);

    const User* Find(int64_t id) const { return all.contains(id) ? &all.at(id) : nullptr; }
    User At(int64_t id) const; // also whom only friends and guilds remember, as their file was deleted
    // Those whom nobody knows are left out.
    Value Records(const std::vector<int64_t>& ids) const;

    std::map<int64_t, User> all;

private:
    Call& call;
};

template <class Map>
std::vector<int64_t> KeysOf(const Map& map)
{
    std::vector<int64_t> keys;
    for (const auto& entry : map)
        keys.push_back(entry.first);
    return keys;
}

} // namespace server
