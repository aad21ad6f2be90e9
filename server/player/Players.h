// Every player of the server, each in a JSON file of its own that is written whenever the player changes.
//
// The files are read once, at the start, so they may be edited while the server is down. A damaged one raises.
#pragma once

#include "server/player/Player.h"

#include <filesystem>

namespace server {

class Players {
public:
    explicit Players(std::filesystem::path state);

    // The pointer stays good; what it points to changes with Save.
    const Player* Find(int64_t id) const;

    const std::map<int64_t, Player>& All() const { return players; }

    // 0 while there is no player.
    int64_t NewestId() const;
    int64_t NextId() const;

    void Save(const Player& player);
    // Together with these files of the state folder.
    void Save(std::map<int64_t, Player> changed, std::map<std::string, std::string> files);

private:
    std::filesystem::path state;
    std::map<int64_t, Player> players;
};

} // namespace server
