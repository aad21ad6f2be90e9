// The player's parties, the summons that others lend, and those the player lends. Parties are numbered from 1.
#pragma once

#include "game/data/master/Common.h"
#include "game/model/Party.h"
#include "game/model/SupportList.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceivePartyGetAll : ReceiveServerClass {
    struct Party {
        std::array<int64_t, game::Party::UNIT_SLOTS> units{};
        int summon = 0;
        std::string partyName;
    };

    std::array<std::optional<Party>, game::Party::MAX_DECK> partys; // empty where the server named none

    void Read(const PackValue& body);
};

struct SendPartyGetAll : Request<ConnectID::PARTY_GET_ALL, ReceivePartyGetAll> {};

struct ReceivePartySetAll : ReceiveServerClass {};

// Despite its name, it stores one party.
struct SendPartySetAll : Request<ConnectID::PARTY_SET_ALL, ReceivePartySetAll> {
    struct Party {
        int no = 0;
        std::array<int64_t, game::Party::UNIT_SLOTS> units{};
        int summon = 0;
    };

    Party party;

    Bytes Pack() const override;
};

struct PartyNaming {
    int idx = 0; // the party's number
    std::string name;

    DESCRIBE(PartyNaming, (), idx, name)
};

struct ReceivePartySetName : ReceiveServerClass {};

struct SendPartyName : Request<ConnectID::PARTY_SET_NAME, ReceivePartySetName>, PartyNaming {};

struct ReceiveSupportList : ReceiveServerClass {
    SupportList::Data data;

    void Read(const PackValue& body);
};

struct SendSupportList : Request<ConnectID::SUPPORT_LIST, ReceiveSupportList> {
    SupportType questType{};

    DESCRIBE(SendSupportList, (), questType)
};

struct ReceiveBeastLend : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    std::array<int, Common::LEND_RELEACE_RANK.size()> lendsId{};

    DESCRIBE(ReceiveBeastLend, (), lendsId)
};

struct SendBeastLend : Request<ConnectID::BEAST_LEND, ReceiveBeastLend> {
    static constexpr BodyShape SHAPE = BodyShape::List;

    std::array<int, Common::LEND_RELEACE_RANK.size()> lendIds{}; // the summons' master ids

    DESCRIBE(SendBeastLend, (), lendIds)
};

} // namespace game
