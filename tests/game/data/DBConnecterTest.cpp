/*
 * Checks how long a database connection lives: it is shared by file name until it is given up,
 * while the data in the file stays.
 */
#include "game/data/master/DBConnecter.h"

#include "engine/io/Files.h"
#include "tests/support/Game.h"

#include <sqlite3.h>

namespace game::LocalDB::DBConnecter {
namespace {

using LocalDatabase = BareGame;

TEST_F(LocalDatabase, AConnectionLastsUntilItIsGivenUpAndItsFileLonger)
{
    const auto runs = [](const char* statement) {
        sqlite3& connection = GetConnection(Files::SavedFolder(), "notes.db");
        return sqlite3_exec(&connection, statement, nullptr, nullptr, nullptr) == SQLITE_OK;
    };
    UnConnection("notes.db");
    // The failed attempt must not be remembered, as the same name connects right afterwards.
    EXPECT_THROW(GetConnection(Files::SavedFolder() + "/nowhere", "notes.db"), Error);
    // SQLite keeps a temporary table for one connection alone. Finding it again proves that the
    // connection was reused, and missing it after UnConnection proves that a new one was opened.
    ASSERT_TRUE(runs("CREATE TABLE kept (a); CREATE TEMP TABLE passing (a)"));
    EXPECT_TRUE(runs("SELECT * FROM passing"));

    UnConnection("notes.db");
    EXPECT_FALSE(runs("SELECT * FROM passing"));
    EXPECT_TRUE(runs("SELECT * FROM kept"));
}

} // namespace
} // namespace game::LocalDB::DBConnecter
