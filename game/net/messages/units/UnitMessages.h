// Keeping units: equipping them, choosing the partner, marking, selling and making room.
#pragma once

#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveEquipUnit : ReceiveServerClass {
    int64_t removeUId = 0; // another unit that held the piece and has lost it; 0 for none

    void Log() const;
    DESCRIBE(ReceiveEquipUnit, (), removeUId)
};

struct SendUnitEquip : Request<ConnectID::UNIT_EQUIP, ReceiveEquipUnit> {
    enum class EquipType { WEAPON = 1, ACCESSORY };

    int64_t unitUId = 0;
    EquipType type{};
    int64_t equipUId = 0; // 0 empties the slot

    DESCRIBE(SendUnitEquip, (), unitUId, type, equipUId)
};

// In this exchange a unit's unique id has only 32 bits.
struct ReceiveUnitEquipList : ReceiveServerClass {
    std::vector<int> weaponRemoveUnitIds; // units that lost theirs to one of the request
    std::vector<int> accessoryRemoveUnitIds;

    DESCRIBE(ReceiveUnitEquipList, (), weaponRemoveUnitIds, accessoryRemoveUnitIds)
};

struct SendUnitEquipList : Request<ConnectID::UNIT_EQUIP_LIST, ReceiveUnitEquipList> {
    static constexpr BodyShape SHAPE = BodyShape::List;
    static constexpr int64_t UNCHANGED = -1;

    struct Data {
        int unitId = 0;
        int64_t weaponUId = 0; // or UNCHANGED
        int64_t accessoryUId = 0;

        DESCRIBE(Data, (), unitId, weaponUId, accessoryUId)
    };

    std::vector<Data> dataList;

    DESCRIBE(SendUnitEquipList, (), dataList)
};

struct ReceiveSetPartner : ReceiveServerClass {
    int64_t partnerUId = 0;

    void Log() const;
    DESCRIBE(ReceiveSetPartner, (), partnerUId)
};

struct SendSetPartner : Request<ConnectID::UNIT_SET_PARTNER, ReceiveSetPartner> {
    int64_t partnerUId = 0;

    DESCRIBE(SendSetPartner, (), partnerUId)
};

struct ReceiveUnitFavorite : ReceiveServerClass {};

struct SendUnitFavorite : Request<ConnectID::UNIT_FAVORITE, ReceiveUnitFavorite> {
    int64_t favoriteUId = 0;
    bool isFavorite = false;

    DESCRIBE(SendUnitFavorite, (), favoriteUId, isFavorite)
};

struct ReceiveUnitSell : ReceiveServerClass {
    int gold = 0;
    int medal = 0;

    void Log() const;
    DESCRIBE(ReceiveUnitSell, (), gold, medal)
};

struct SendUnitSell : Request<ConnectID::UNIT_SELL, ReceiveUnitSell> {
    static constexpr BodyShape SHAPE = BodyShape::List;

    std::vector<int64_t> sellUIds;

    DESCRIBE(SendUnitSell, (), sellUIds)
};

struct ReceiveUnitExpand : ReceiveServerClass {
    SubResult subResult{};
    int stockUnitMax = 0;
    int diamond = 0; // the paid ones
    int freeDiamond = 0;

    DESCRIBE(ReceiveUnitExpand, (), subResult, stockUnitMax, diamond, freeDiamond)
};

struct SendUnitExpand : Request<ConnectID::UNIT_EXPAND, ReceiveUnitExpand> {};

} // namespace game
