// What the tables no longer have is put away for its owner, and comes back with its row. So the rules find a row for
// whatever a player owns, wears or sends into battle.
#pragma once

#include "server/rules/Tables.h"

namespace server {

// For each player when the tables have changed, before anybody is answered from them.
void FollowTables(Player& player, Tables& tables);

} // namespace server
