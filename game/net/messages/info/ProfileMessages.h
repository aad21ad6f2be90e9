// A player's profile, and the own name, comment and title.
#pragma once

#include "game/data/kinds/DegreeType.h"
#include "game/data/master/Common.h"
#include "game/model/EvolTreeInfo.h"
#include "game/model/FriendShip.h"
#include "game/model/Party.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveProfileGet : ReceiveServerClass {
    struct OtherUnit {
        int unitMId = 0; // 0 for an empty slot
        int lv = 0;
        int64_t exp = 0;
        int technic = 0;
        int limit = 0;
        int weaponMId = 0;
        int weaponStrength = 0;
        int weaponAbilityId = 0;
        int accessoryMId = 0;
        // Created together with the unit, so even an empty slot has a tree to read. Copying an
        // OtherUnit copies only the pointer: both copies then share one tree, and a change through
        // one shows in the other.
        std::shared_ptr<EvolTreeInfo> evol = std::make_shared<EvolTreeInfo>();
        // Subtract 1 before using it to address a zero-based array; the default 0 names no slot.
        int index = 0; // the slot in the party, from 1
    };

    struct OtherSummon {
        int summonMId = 0; // 0 for an empty slot
        int summonArousal = 0;

        DESCRIBE(OtherSummon, (), summonMId, summonArousal)
    };

    int64_t userId = 0;
    std::string name;
    int rank = 0;
    std::string comment;
    Relevance relevance{};
    int degreeId = 0;
    int degreeVal = 0;
    int64_t lastLogin = 0;
    OtherUnit partner;
    // The length is fixed, so size() is the number of slots and not of units; check unitMId for 0
    // before using an element.
    std::array<OtherUnit, Party::UNIT_SLOTS> party;
    // Has one element for each entry of the rank table, sized at compile time: if the table gains
    // an entry, the array grows with it.
    std::array<OtherSummon, Common::LEND_RELEACE_RANK.size()> lend;
    std::vector<int> listGroup; // the guilds that this player cannot be invited to

    void Read(const PackValue& body);
};

struct SendProfileGet : Request<ConnectID::PROFILE_GET, ReceiveProfileGet> {
    int64_t userId = 0;

    DESCRIBE(SendProfileGet, (), userId)
};

struct ReceiveProfileSetName : ReceiveServerClass {
    SubResult subResult{}; // or BANNED_WORD

    void Log() const;
    DESCRIBE(ReceiveProfileSetName, (), subResult)
};

struct SendProfileSetName : Request<ConnectID::PROFILE_SET_NAME, ReceiveProfileSetName> {
    std::string name;

    DESCRIBE(SendProfileSetName, (), name)
};

struct ReceiveProfileSetComment : ReceiveServerClass {
    SubResult subResult{};

    void Log() const;
    DESCRIBE(ReceiveProfileSetComment, (), subResult)
};

struct SendProfileSetComment : Request<ConnectID::PROFILE_SET_COMMENT, ReceiveProfileSetComment> {
    std::string comment;

    DESCRIBE(SendProfileSetComment, (), comment)
};

struct ReceiveDegreeList : ReceiveServerClass {
    struct Param {
        int degreeId = 0;
        int val = 0; // the progress towards it
        // Not in the described list below, so a reader that goes by that list leaves it at 0.
        int subVal = 0; // shown with an event's title

        DESCRIBE(Param, (), degreeId, val)
    };

    OrderedMap<DegreeType, SharedList<Param>> dicDegree; // has all three keys

    void Read(const PackValue& body);
};

struct SendDegreeList : Request<ConnectID::DEGREE_LIST, ReceiveDegreeList> {};

// Adds no field of its own, so the reply does not name the title that was set; only degreeId in
// the request does.
struct ReceiveDegreeSet : ReceiveServerClass {};

struct SendDegreeSet : Request<ConnectID::DEGREE_SET, ReceiveDegreeSet> {
    int degreeId = 0;

    DESCRIBE(SendDegreeSet, (), degreeId)
};

} // namespace game
