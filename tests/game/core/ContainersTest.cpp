/*
 * Checks a dictionary that holds several values for a key, and a table that is written to JSON as
 * separate lists of keys and values.
 */
#include "engine/io/JsonRecords.h"
#include "game/core/tasks/MultiDictionary.h"
#include "game/core/tasks/Serialization.h"

namespace game {
namespace {

TEST(CoreContainers, AKeyGoesWithItsLastValue)
{
    MultiDictionary<std::string, int> table;
    table.Add("k", std::array{1, 2});
    EXPECT_FALSE(table.Remove("k", 3));
    EXPECT_TRUE(table.Remove("k", 1));
    EXPECT_TRUE(table.Contains("k", 2));
    EXPECT_TRUE(table.Remove("k", 2));
    // Removing the last value removes its key as well.
    EXPECT_EQ(table.Count(), 0);
}

TEST(CoreContainers, ATableComesBackFromJsonWithoutItsUnpairedKeys)
{
    using Wrapped = Serialization<std::string, int>;
    EXPECT_EQ(FromJson<Wrapped>(ToJson(Wrapped({{"a", 1}, {"b", 2}}))).ToDictionary().At("b"), 2);
    // The third key has no value to go with it and is dropped, leaving two entries.
    EXPECT_EQ(FromJson<Wrapped>(R"({"keys": ["a", "b", "c"], "values": [1, 2]})").ToDictionary().size(), 2u);
    EXPECT_THROW(FromJson<Wrapped>(R"({"keys": ["a", "a"], "values": [1, 2]})").ToDictionary(), Error);
}

} // namespace
} // namespace game
