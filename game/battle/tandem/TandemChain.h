// The rules of a Tandem's chain. The party stands in two rows of three; a chain starts at the unit whose weapon has the
// Tandem and runs from neighbour to neighbour, each member meeting the next entry of the pattern. The first entry
// describes the owner and is never tested.
#pragma once

#include "game/Prelude.h"
#include "game/data/records/battle/TandemSkillData.h"

namespace game {

namespace Tandem {

constexpr int PARTY_SLOTS = 6;
constexpr int PARTY_DIV = 3;
constexpr int ANY_ELEMENT = 6;
constexpr int ANY_RARITY = 0;

enum ElementJob { ELEMENT, JOb, CHARACTER, CHARA_RARE }; // the types of an entry

struct Member {
    bool isFilled = false, isAlive = false;
    int element = 0, job = 0, charaId = 0, rarity = 0;
};

using Party = std::array<Member, PARTY_SLOTS>;
using Entry = TandemSkillData::Condition;
using Pattern = std::vector<Entry>;

enum class Fallen { Count, Refused };

int Distance(int slot, int other); // neighbours are 1 apart
Pattern PatternOf(const TandemSkillData& tandem);
// The first whole chain from that owner, trying the slots in their order. Empty if there is none, or if the pattern
// has fewer than two entries.
std::vector<int> FindChain(const Party& party, const Pattern& pattern, int owner, Fallen fallen);

} // namespace Tandem

// A chain that is being drawn.
class TandemChain {
public:
    TandemChain(Tandem::Party party, Tandem::Pattern pattern, int owner);

    // The finger has come to another slot: the chain grows by it, or is cut back to it. False if it may not go there.
    bool MoveTo(int slot);

    const Tandem::Pattern& Entries() const { return pattern; }
    const std::vector<int>& Members() const { return members; }
    int Owner() const { return members.front(); }
    int End() const { return members.back(); }
    bool Holds(int slot) const;
    bool IsComplete() const { return members.size() == pattern.size(); }
    bool IsMarked(int slot) const { return marks.at(slot); } // it may follow now, or be of use later
    bool MayFollow(int slot) const;

    Tandem::Party party; // the marks follow a change with the next move

private:
    using Path = std::array<int, Tandem::PARTY_SLOTS>; // by entry; -1 for none

    void CheckPossibleLink();
    bool IsOfUse(int slot) const;
    bool MatchDistance(int slot, int distance) const;
    bool DetourLink(int slot, int distance) const;
    bool CheckSideRecursive(int slot, int previous, int entry) const;
    bool CanHold(int slot, int entry) const;
    bool CheckProximityRecursive(int slot, int previous, int entry, Path& path) const;
    bool CompareArrayLine(const Path& path) const;
    bool IsDeadEnd(int slot) const;
    bool IsStep(int from, int to, int previous) const;
    int Length() const { return static_cast<int>(members.size()); }
    int Needed() const { return static_cast<int>(pattern.size()); }

    Tandem::Pattern pattern;
    std::vector<int> members;
    std::array<bool, Tandem::PARTY_SLOTS> marks{};
};

} // namespace game
