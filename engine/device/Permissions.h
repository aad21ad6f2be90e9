// What the player has allowed the game, by the system's own names. A service with a recording side, see Device.h.
#pragma once

#include <set>
#include <string>
#include <vector>

namespace engine {

class Permissions {
public:
    virtual ~Permissions() = default;

    // Only looks; the player is never asked.
    virtual bool IsGranted(const std::string& name)
    {
        asked.push_back(name);
        return granted.contains(name);
    }

    std::set<std::string> granted;
    std::vector<std::string> asked;
};

} // namespace engine
