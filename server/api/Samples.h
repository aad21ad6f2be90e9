// A typical reply of every endpoint, without a session: for tests of parsers and screens.
#pragma once

#include "server/rules/Game.h"

namespace server {

// A new player who has agreed to the terms and given a name.
Player SamplePlayer(Game& game, int64_t id, int64_t now);

// Plays the endpoint's entry of shared/samples on such a player, once or twice.
Value SampleReply(Game& game, const std::string& path, int64_t now, bool isSecond = false);

} // namespace server
