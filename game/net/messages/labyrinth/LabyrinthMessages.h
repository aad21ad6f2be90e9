// The labyrinth's season and floors, and what the player spends there.
#pragma once

#include "game/data/kinds/KindParam.h"
#include "game/model/labyrinth/ServerLabyrinthInfo.h"
#include "game/net/messages/base/Message.h"
#include "game/net/messages/labyrinth/ServerLabyrinthMap.h"

namespace game {

// A refusal still carries every position.
struct ReceiveLabyrinthInfo : ReceiveServerClass {
    Labyrinth::ServerLabyrinthInfo info;

    void Read(const PackValue& body);
};

struct SendLabyrinthInfo : Request<ConnectID::LABYRINTH_INFO, ReceiveLabyrinthInfo> {};

struct ReceiveLabyrinthTop : ReceiveServerClass {
    struct LabrynthTopStatus {
        bool isElection = false; // the season's units are chosen
        int costDiamond = 0; // of choosing again
        std::vector<int> unlockLabyrinthIds; // the open floors
        int infoId = 0;
    };

    SubResult subResult{}; // a refusal: no season is running
    bool isFirstAccess = false;
    bool isReset = false; // what the client knows of the season is stale
    LabrynthTopStatus labyrinthTopStatus;

    void Read(const PackValue& body);
};

struct SendLabyrinthTop : Request<ConnectID::LABYRINTH_TOP, ReceiveLabyrinthTop> {};

struct ReceiveLabyrinthMap : ReceiveServerClass {
    Labyrinth::ServerLabyrinthMap map;

    void Read(const PackValue& body);
};

struct SendLabyrinthMap : Request<ConnectID::LABYRINTH_MAP, ReceiveLabyrinthMap> {
    int labyrinthMasterDataId = 0;

    DESCRIBE(SendLabyrinthMap, (), labyrinthMasterDataId)
};

struct ReceiveLabyrinthIconSave : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    struct Item {
        KindParam::Category category{}; // a material or an item
        int id = 0;
        int stockNum = 0; // what is left
        int useNum = 0;

        DESCRIBE(Item, (), category, id, stockNum, useNum)
    };

    std::vector<Item> itemList;

    DESCRIBE(ReceiveLabyrinthIconSave, (), itemList)
};

struct SendLabyrinthIconSave : Trade<ConnectID::LABYRINTH_ICON_SAVE, ReceiveLabyrinthIconSave> {
    int labyrinthIconDataId = 0;

    DESCRIBE(SendLabyrinthIconSave, (), labyrinthIconDataId)
};

struct ReceiveMagicStoneEnhance : ReceiveServerClass {
    struct EnhanceCost {
        KindParam::Category category{}; // a material or an item
        int masterid = 0;
        int stockNum = 0; // what is left
        int costNum = 0;

        DESCRIBE(EnhanceCost, (), category, masterid, stockNum, costNum)
    };

    int64_t unixTime = 0;
    SharedList<EnhanceCost> costList;

    void Read(const PackValue& body);
};

struct SendMagicStoneEnhance : Trade<ConnectID::LABYRINTH_MAGICSTONE_ENHANCE, ReceiveMagicStoneEnhance> {
    int masterId = 0;

    DESCRIBE(SendMagicStoneEnhance, (), masterId)
};

} // namespace game
