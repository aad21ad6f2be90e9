/*
 * Decides which party slots can stand in a Tandem's chain, both for a search over the whole party
 * and for a chain that a finger is drawing. FindChain goes forward from the owner, depth first,
 * until the pattern is full. TandemChain keeps the members drawn so far and works out the marks
 * anew after each accepted move. A mark can outlast the move that set it, so the marks depend on
 * the way the chain was drawn and not just on its present members.
 */
#include "game/battle/tandem/TandemChain.h"

namespace game {

using namespace Tandem;

namespace {

constexpr int NOBODY = -1;

bool CompareElementJob(const Pattern& pattern, int entry, const Member& member)
{
    // Callers pass places past the end of the pattern and count on false for them, so this test
    // must come before the pattern is read.
    if (entry < 0 || entry >= std::ssize(pattern))
        return false;
    const auto [type, value] = pattern[entry];
    switch (type) {
    case ELEMENT: return value == ANY_ELEMENT || value == member.element;
    case JOb: return value == member.job;
    case CHARACTER: return value == member.charaId;
    case CHARA_RARE: return value == ANY_RARITY || value == member.rarity;
    default: return false;
    }
}

bool TakesPart(const Member& member, Fallen fallen)
{
    return fallen == Fallen::Count ? member.isFilled : member.isAlive;
}

bool PossibleLinkRecursive(const Party& party, const Pattern& pattern, std::vector<int>& chain, Fallen fallen)
{
    // The chain's length is also the place of the next entry, since the owner fills place 0. The
    // chain must therefore hold the owner before the first call.
    const int entry = static_cast<int>(chain.size());
    if (entry == std::ssize(pattern))
        return true;
    for (int slot = 0; slot < PARTY_SLOTS; ++slot) {
        if (Distance(chain.back(), slot) != 1 || std::ranges::count(chain, slot) || !TakesPart(party[slot], fallen)
            || !CompareElementJob(pattern, entry, party[slot]))
            continue;
        chain.push_back(slot);
        if (PossibleLinkRecursive(party, pattern, chain, fallen))
            return true;
        // Taking the slot back restores the chain for the next try, so a failed search leaves it
        // as it came.
        chain.pop_back();
    }
    return false;
}

} // namespace

int Tandem::Distance(int slot, int other)
{
    // Columns and rows are counted apart: 0 and 5 are 2 + 1 = 3 apart. Slots 2 and 3 are also 3
    // apart, as they end one row and begin the other.
    return std::abs(slot % PARTY_DIV - other % PARTY_DIV) + std::abs(slot / PARTY_DIV - other / PARTY_DIV);
}

Pattern Tandem::PatternOf(const TandemSkillData& tandem)
{
    // The pattern stops at the first NO_ENTRY; conditions after it are not read.
    return {tandem.conditions.begin(), std::ranges::find(tandem.conditions, TandemSkillData::NO_ENTRY, &Entry::type)};
}

std::vector<int> Tandem::FindChain(const Party& party, const Pattern& pattern, int owner, Fallen fallen)
{
    std::vector<int> chain{owner};
    const bool isWhole = pattern.size() > 1 && TakesPart(party.at(owner), fallen)
        && PossibleLinkRecursive(party, pattern, chain, fallen);
    return isWhole ? chain : std::vector<int>();
}

TandemChain::TandemChain(Party party, Pattern pattern, int owner)
    : party(party), pattern(std::move(pattern)), members{owner}
{
    CheckPossibleLink();
}

bool TandemChain::Holds(int slot) const
{
    return std::ranges::count(members, slot) > 0;
}

bool TandemChain::MayFollow(int slot) const
{
    // A held slot keeps its old mark, so the mark alone isn't enough and Holds must be asked too.
    return IsMarked(slot) && !Holds(slot) && Distance(End(), slot) == 1;
}

bool TandemChain::MoveTo(int slot)
{
    // Back at the owner the drawing starts afresh, so marks that were merely kept from earlier
    // moves are dropped before the new ones are worked out.
    if (slot == Owner())
        marks = {};
    if (Holds(slot))
        members.erase(std::ranges::find(members, slot) + 1, members.end());
    else if (MayFollow(slot))
        members.push_back(slot);
    else
        return false;
    CheckPossibleLink();
    return true;
}

void TandemChain::CheckPossibleLink()
{
    for (int slot = 0; slot < PARTY_SLOTS; ++slot) {
        if (!Holds(slot))
            marks[slot] = party[slot].isAlive && IsOfUse(slot);
    }
}

bool TandemChain::IsOfUse(int slot) const
{
    const int distance = Distance(End(), slot);
    // With two members and a slot two steps away, one member comes between at place 2 and the slot
    // would take place 2 + 2 - 1 = 3.
    if (CompareElementJob(pattern, Length() + distance - 1, party[slot]))
        return MatchDistance(slot, distance);
    return distance > 1 && DetourLink(slot, distance);
}

// The member meets the entry that the shortest way to it would reach. One that was lit before stays so when the chain
// comes beside it, even if it can't be finished from there: the finger may try it and slide back.
bool TandemChain::MatchDistance(int slot, int distance) const
{
    if (distance > 1)
        return CanHold(slot, Length() + distance - 1) || CanHold(slot, Needed() - Length() + 1);
    // The slot itself would take place Length(), which IsOfUse has found in the pattern, so the
    // search starts at most at Needed() and can't step over its end.
    if (!CheckSideRecursive(slot, End(), Length() + 1))
        return marks[slot];
    // The last member needs no way on. Any other needs a neighbour that isn't held, because the
    // search before it forbids just the step straight back and may run through the chain.
    return Length() == Needed() - 1 || !IsDeadEnd(slot);
}

bool TandemChain::DetourLink(int slot, int distance) const
{
    for (int entry = distance; Length() + entry - 1 < Needed(); ++entry) {
        if (CompareElementJob(pattern, entry, party[slot]) && CanHold(slot, entry))
            return true;
    }
    return false;
}

bool TandemChain::IsStep(int from, int to, int previous) const
{
    return to != previous && party[to].isAlive && Distance(from, to) == 1;
}

// Whether the pattern can be finished from this slot, `entry` being the next to be met.
bool TandemChain::CheckSideRecursive(int slot, int previous, int entry) const
{
    if (entry == Needed())
        return true;
    for (int next = 0; next < PARTY_SLOTS; ++next) {
        // The place rises by one with each step, which bounds the depth although a way may come
        // back to a slot it has left.
        if (IsStep(slot, next, previous) && CompareElementJob(pattern, entry, party[next])
            && CheckSideRecursive(next, slot, entry + 1))
            return true;
    }
    return false;
}

bool TandemChain::CanHold(int slot, int entry) const
{
    Path path;
    path.fill(NOBODY);
    // For a chain 0, 1 and slot 5 at place 3, the walk can go back over 2 and 1 to 0, if 2 and 1
    // are alive and fit their entries. It agrees with what is drawn.
    return CheckProximityRecursive(slot, NOBODY, entry, path);
}

// Walks back from the slot to the owner, by a way that agrees with what has been drawn.
bool TandemChain::CheckProximityRecursive(int slot, int previous, int entry, Path& path) const
{
    if (entry == 1 && previous == Owner())
        return false;
    for (int before = 0; before < PARTY_SLOTS; ++before) {
        if (!IsStep(slot, before, previous))
            continue;
        if (entry == 1 && before == Owner()) {
            path[0] = before;
            return CompareArrayLine(path);
        }
        if (CompareElementJob(pattern, entry - 1, party[before])) {
            path[entry - 1] = before;
            if (CheckProximityRecursive(before, slot, entry - 1, path))
                return true;
        }
    }
    return false;
}

bool TandemChain::CompareArrayLine(const Path& path) const
{
    for (int entry = 0; entry < Length(); ++entry) {
        // Just the drawn part is compared. With 0, 1 drawn, a way that begins 0, 3 is refused,
        // while later places are free.
        if (path[entry] != NOBODY && path[entry] != members[entry])
            return false;
    }
    return true;
}

bool TandemChain::IsDeadEnd(int slot) const
{
    for (int other = 0; other < PARTY_SLOTS; ++other) {
        if (Distance(slot, other) == 1 && !Holds(other))
            return false;
    }
    return true;
}

} // namespace game
