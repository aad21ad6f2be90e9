/*
 * Opens SQLite files on demand and keeps the connections in one shared map, from which they are
 * lent out by reference.
 */
#include "game/data/master/DBConnecter.h"

#include "game/Prelude.h"

#include <sqlite3.h>

#include <map>

namespace game::LocalDB::DBConnecter {
namespace {

using Connection = std::unique_ptr<sqlite3, decltype(&sqlite3_close_v2)>;

// A type of its own, because Service is asked by type.
struct Connections : std::map<std::string, Connection> {};

Connection Open(const std::string& path)
{
    sqlite3* handle = nullptr;
    const int result = sqlite3_open_v2(path.c_str(), &handle, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, nullptr);
    // Owning the handle before the check lets a failed open close it when Raise leaves the
    // function.
    Connection connection(handle, sqlite3_close_v2); // a failure gives a handle too
    if (result != SQLITE_OK)
        Raise("Cannot open {}: {}", path, sqlite3_errstr(result));
    return connection;
}

} // namespace

sqlite3& GetConnection(const std::string& rootDirectory, const std::string& name)
{
    Connections& connections = Service<Connections>();
    // Only the name is the key: once it is open, another rootDirectory has no effect.
    if (!connections.contains(name))
        connections.emplace(name, Open(rootDirectory + "/" + name));
    return *connections.at(name);
}

void UnConnection(const std::string& name)
{
    // Erasing closes the connection, so references from GetConnection must not be used afterwards.
    Service<Connections>().erase(name);
}

} // namespace game::LocalDB::DBConnecter
