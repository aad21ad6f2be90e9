// The game behind the API: answers a player's request by its rule, or else from its reply file.
#pragma once

#include "server/rules/Call.h"
#include "server/rules/ReplyFiles.h"

namespace server {

class Game {
public:
    // The workbooks and the commons must outlive the game.
    Game(const std::filesystem::path& replies, const Fields& workbooks, Commons& commons, uint32_t seed);

    // The call refers to the request, the player and this game.
    Call Begin(const Value& request, Player& player, int64_t now, std::string device = "");

    // Raises a Refusal for a path that has neither rule nor file.
    Value Answer(const std::string& path, Call& call) const;

    Player NewPlayer(int64_t id, int64_t now);

    Tables tables;
    Commons& commons;

private:
    ReplyFiles files;
    std::mt19937 random;
};

} // namespace server
