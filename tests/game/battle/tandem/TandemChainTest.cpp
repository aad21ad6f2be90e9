/*
 * Checks the rules by which a tandem's chain is found and drawn over a party of six slots, without
 * a battle. FindChain searches a whole chain for a pattern from its owner's slot, and TandemChain
 * follows a finger step by step over the same party and pattern. The last test ties the two
 * together: what the one finds, the other must accept.
 */
#include "game/battle/tandem/TandemChain.h"

#include <gmock/gmock.h>

namespace game {
namespace {

using namespace Tandem;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr Entry ANYONE{ELEMENT, ANY_ELEMENT};

// Every member's element, job, character and rarity is the number of its slot.
Party FullParty()
{
    Party party;
    for (int slot = 0; slot < PARTY_SLOTS; ++slot)
        party[slot] = {true, true, slot, slot, slot, slot};
    return party;
}

// As each job number belongs to one slot of FullParty, this pattern can be met by exactly these
// slots in this order.
Pattern Through(std::vector<int> slots)
{
    Pattern pattern;
    for (const int slot : slots)
        pattern.push_back({JOb, slot});
    return pattern;
}

std::vector<int> Following(const TandemChain& chain)
{
    std::vector<int> slots;
    for (int slot = 0; slot < PARTY_SLOTS; ++slot) {
        if (chain.MayFollow(slot))
            slots.push_back(slot);
    }
    return slots;
}

TEST(TandemChain, RunsOnlyFromNeighbourToNeighbour)
{
    const auto find = [](std::vector<int> slots) {
        return FindChain(FullParty(), Through(slots), slots[0], Fallen::Refused);
    };
    EXPECT_THAT(find({0, 1, 2, 5, 4, 3}), ElementsAre(0, 1, 2, 5, 4, 3));
    // 2 and 3 are next in number but lie in different rows, 0 and 4 are diagonal, 0 and 2 have 1
    // between them, 0 cannot serve twice, and one member is no chain.
    for (const std::vector<int>& broken : {std::vector{2, 3}, {0, 4}, {0, 2}, {0, 1, 0}, {0}})
        EXPECT_THAT(find(broken), IsEmpty()) << testing::PrintToString(broken);
}

TEST(TandemChain, EachKindOfEntryPicksItsMember)
{
    // The slot expected after owner 1, whose neighbours are 0, 2 and 4, or -1 for no chain. Where
    // several fit, the lowest comes first.
    const std::pair<Entry, int> cases[] = {{{ELEMENT, 4}, 4}, {ANYONE, 0}, {{JOb, 2}, 2}, {{JOb, 6}, -1},
        {{CHARACTER, 4}, 4}, {{CHARA_RARE, 2}, 2}, {{CHARA_RARE, ANY_RARITY}, 0}, {{9, 0}, -1}};
    for (const auto& [entry, slot] : cases) {
        // Nobody has job 99, yet chains are found: the owner takes the first place without having
        // to fit its entry.
        const std::vector<int> chain = FindChain(FullParty(), {{JOb, 99}, entry}, 1, Fallen::Refused);
        EXPECT_EQ(chain.empty() ? -1 : chain[1], slot) << entry.type << " " << entry.index;
    }
}

TEST(TandemChain, TheFallenFitThePatternButCannotBeDrawn)
{
    Party party = FullParty();
    party[1].isAlive = false;
    EXPECT_THAT(FindChain(party, Through({0, 1}), 0, Fallen::Count), ElementsAre(0, 1));
    EXPECT_THAT(FindChain(party, Through({0, 1}), 0, Fallen::Refused), IsEmpty());
    EXPECT_THAT(FindChain(party, Through({1, 0}), 1, Fallen::Refused), IsEmpty());
    // An empty slot is not a fallen member. Even Fallen::Count passes it over, so the chain from 0
    // goes to 3.
    party[1] = {};
    EXPECT_THAT(FindChain(party, {ANYONE, ANYONE}, 0, Fallen::Count), ElementsAre(0, 3));
}

TEST(TandemChain, OffersOnlyTheStepsThatLeadToTheEnd)
{
    TandemChain chain(FullParty(), {ANYONE, ANYONE, {JOb, 5}}, 1);
    // Slot 0 is a neighbour and fits ANYONE, but it does not touch 5, where the chain has to end.
    EXPECT_THAT(Following(chain), ElementsAre(2, 4));
    EXPECT_TRUE(chain.IsMarked(5));
    EXPECT_FALSE(chain.IsMarked(3));
    EXPECT_FALSE(chain.MoveTo(5)) << "a diagonal";
    EXPECT_FALSE(chain.MoveTo(0)) << "a dead end";

    EXPECT_TRUE(chain.MoveTo(4) && chain.MoveTo(5) && chain.IsComplete());
    EXPECT_THAT(Following(chain), IsEmpty());
    // Returning to the owner cuts even a complete chain back to its first member.
    EXPECT_TRUE(chain.MoveTo(1));
    EXPECT_THAT(chain.Members(), ElementsAre(1));
    EXPECT_THAT(Following(chain), ElementsAre(2, 4));
}

TEST(TandemChain, WhateverChainExistsCanBeDrawn)
{
    // Each bit of living is one slot: 64 parties, 5 pattern lengths and 6 owners make 1920 cases.
    for (int living = 0; living < 1 << PARTY_SLOTS; ++living) {
        Party party = FullParty();
        for (int slot = 0; slot < PARTY_SLOTS; ++slot)
            party[slot].isAlive = living >> slot & 1;
        for (Pattern pattern(2, ANYONE); pattern.size() <= PARTY_SLOTS; pattern.push_back(ANYONE)) {
            for (int owner = 0; owner < PARTY_SLOTS; ++owner) {
                TandemChain chain(party, pattern, owner);
                // The chain found begins with the owner, so the first MoveTo goes to where the
                // drawing already stands and must be accepted too. Where none is found, nothing is
                // moved.
                for (const int slot : FindChain(party, pattern, owner, Fallen::Refused))
                    ASSERT_TRUE(chain.MoveTo(slot)) << living << " " << pattern.size() << " " << owner;
            }
        }
    }
}

} // namespace
} // namespace game
