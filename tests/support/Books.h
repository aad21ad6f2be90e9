// The audit at the end of every walk: what the screens made of the model must be what a fresh login gives.
#pragma once

#include "game/Prelude.h"

namespace server {
class Server;
}

namespace game {

// A line for each entry that differs, as "item 11: 2 in the game, 3 at the server". Entries are "gold", "diamonds",
// "ap", "exp", "partner", "equipment slots", "lent summons", and with their number "unit", "summon", "weapon",
// "accessory", "material", "item" and "party". Those that begin like one of the exceptions are left out.
std::vector<std::string> DifferencesInTheBooks(server::Server& server, const std::vector<std::string>& exceptions = {});

} // namespace game
