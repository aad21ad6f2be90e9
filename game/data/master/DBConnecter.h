// Connections to SQLite files on the device, by name. Each stays open until it is given up, or the world ends. Nothing
// in the game uses it yet.
#pragma once

#include <string>

struct sqlite3;

namespace game::LocalDB::DBConnecter {

// The first call for a name opens its file in that folder, and makes it if it is missing. Raises when that fails.
sqlite3& GetConnection(const std::string& rootDirectory, const std::string& name);

// Does nothing for a name that is not open.
void UnConnection(const std::string& name);

} // namespace game::LocalDB::DBConnecter
