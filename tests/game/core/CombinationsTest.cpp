/*
 * Checks that combinations keep the order of the source list and that a size below zero or above
 * the list's length throws.
 */
#include "game/core/utils/Combinations.h"

#include "game/party/DeckInfo.h"

#include <gmock/gmock.h>

namespace game {
namespace {

TEST(Combinations, ComeInTheOrderOfTheirPlaces)
{
    const std::vector<char> letters{'a', 'b', 'c', 'd'};
    std::string all;
    for (const std::vector<char>& pair : Combinations(letters, 2))
        all += std::string(pair.begin(), pair.end()) + " ";
    EXPECT_EQ(all, "ab ac ad bc bd cd ");
    EXPECT_THAT(Combinations(letters).combinations, testing::ElementsAre(letters));
    EXPECT_THAT(Combinations(letters, 0).combinations, testing::IsEmpty());
    // Choosing nothing counts as one way, although the list of combinations stays empty.
    EXPECT_EQ(Combinations(letters, 0).Count(), 1);
    EXPECT_ANY_THROW(Combinations(letters, -1));
    EXPECT_ANY_THROW(Combinations(letters, 5));
}

} // namespace
} // namespace game
