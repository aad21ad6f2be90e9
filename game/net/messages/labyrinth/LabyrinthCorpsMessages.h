// The corps of a labyrinth season: electing its units, and their parties and equipment. Units go by master id.
#pragma once

#include "game/model/labyrinth/LabyrinthPartyInfo.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/units/PartyMessages.h"

namespace game {

// A refusal still carries every position.
struct ReceiveLabyrinthReset : ReceiveServerClass {
    SubResult subResult{};
    int payDiamond = 0; // the new totals
    int freeDiamond = 0;
    int costDiamond = 0;

    void Read(const PackValue& body);
};

struct SendLabyrinthReset : Trade<ConnectID::LABYRINTH_RESET, ReceiveLabyrinthReset> {};

struct ReceiveLabyrinthCorpsSetCorps : ReceiveServerClass {};

struct SendLabyrinthCorpsSetCorps : Request<ConnectID::LABYRINTH_CORPS_SET_CORPS, ReceiveLabyrinthCorpsSetCorps> {
    struct UnitElectionList {
        int index = 0;
        int masterId = 0;
        int maxNum = 0; // of sorties

        DESCRIBE(UnitElectionList, (), index, masterId, maxNum)
    };

    std::vector<UnitElectionList> unitElectionList;
    bool isTakeOver = false; // the units keep their equipment

    // Written out by hand because the units stand directly in the body, beside the flag, and not
    // in a nested list.
    Bytes Pack() const override;
};

struct ReceiveLabyrinthCorpsSetParty : ReceiveServerClass {};

struct SendLabyrinthCorpsSetParty : Request<ConnectID::LABYRINTH_CORPS_SET_PARTYS, ReceiveLabyrinthCorpsSetParty> {
    // One more than the partyIndex that a received party holds: the party at index 0 is sent as 1.
    int partyNo = 0; // from 1
    // Starts as all zeros and keeps its length however many units are chosen, which fixes the
    // positions of the values packed after it.
    std::array<int, Party::UNIT_SLOTS> units{};
    int summon = 0;
    std::array<int, Labyrinth::Party::STIGMA_SLOTS> stigmata{};

    Bytes Pack() const override;
};

struct ReceiveLabyrinthCorpsEquip : ReceiveServerClass {};

struct SendLabyrinthCorpsEquip : Request<ConnectID::LABYRINTH_CORPS_EQUIP, ReceiveLabyrinthCorpsEquip> {
    // The described body is a single list, so the list shape is chosen here; the other requests in
    // this header set no shape.
    static constexpr BodyShape SHAPE = BodyShape::List;

    struct Unit {
        int masterId = 0;
        // The weapon and the accessory go by 64-bit ids, unlike the unit, so a master id does not
        // belong here.
        int64_t weaponUId = 0;
        int64_t accessoryUId = 0;
        int64_t maxHp = 0; // with that equipment
        int64_t hp = 0;

        DESCRIBE(Unit, (), masterId, weaponUId, accessoryUId, maxHp, hp)
    };

    std::vector<Unit> unitList;

    DESCRIBE(SendLabyrinthCorpsEquip, (), unitList)
};

struct ReceiveLabyrinthCorpsPartySetName : ReceiveServerClass {};

// Has no members of its own: the connect id and the reply type come from Request, the naming
// fields from PartyNaming.
struct SendLabyrinthCorpsPartySetName
    : Request<ConnectID::LABYRINTH_CORPS_PARTY_SET_NAME, ReceiveLabyrinthCorpsPartySetName>,
      PartyNaming {};

} // namespace game
