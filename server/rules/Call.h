// One request on its way through a rule.
//
// A rule changes `player` as it goes and returns the reply's body. It works on a copy: when it raises (a Refusal, or
// BadValue for a request of the wrong shape), the player stays as before. A rule that answers with a sub-result must
// itself not have changed anything by then.
#pragma once

#include "server/api/Protocol.h"
#include "server/player/Commons.h"
#include "server/rules/Tables.h"

#include <random>

namespace server {

class ReplyFiles;

struct Call {
    const Value& request;
    Player& player;
    int64_t now;
    std::string device;
    Tables& tables;
    const ReplyFiles& files;
    std::mt19937& random;
    Commons& commons;

    // The same call for another player, so that what tells of `player` tells of them: PlayerRank(theirs), say.
    Call As(Player& other) const { return {request, other, now, device, tables, files, random, commons}; }
    Call AsPlayer(int64_t id); // any real one, who may be changed

    // A reply file, or one of the shared files beside them, filled in for this call.
    Value File(const std::string& path);

    // From 0 to count - 1.
    size_t Roll(size_t count) { return std::uniform_int_distribution<size_t>(0, count - 1)(random); }

    // These refuse what the player does not own.
    Unit& OwnedUnit(int64_t id);
    Summon& OwnedSummon(int id);
    Equipment& OwnedEquipment(int64_t uniqueId);
    Party& PartyNumber(int number); // from 1
};

using Rule = Value (*)(Call&);
using Rules = std::map<std::string, Rule>; // by path

// Gives endpoints their rules. One stands at the end of each subject's source file:
//
//     const Subject stamina({{"/stamina/diamond", RecoverWithDiamonds}, {"/stamina/item", RecoverWithItems}});
struct Subject {
    explicit Subject(std::initializer_list<Rules::value_type> rules);

    static const Rules& AllRules();
};

// For the badges of the home page.
bool HasNewChapter(Call& call); // whose opening the player has not seen
bool IsLabyrinthOpen(Call& call);
int UnreadNotices(Call& call);
bool HasNewGacha(Call& call); // that the player has not seen
int WaitingPresents(Call& call);
int WaitingAchievements(Call& call);
int BeginnerMissionsDone(Call& call); // -1 once all are

} // namespace server
