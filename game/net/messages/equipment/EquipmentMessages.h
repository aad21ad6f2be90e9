// Keeping equipment and materials: listing, marking, selling and making room. A refusal still carries every position.
#pragma once

#include "game/model/StockInfo.h"
#include "game/net/messages/base/Message.h"

namespace game {

// Has its own Read because both lists go through the stock parsers, weapons first.
struct ReceiveEquipmentGetList : ReceiveServerClass {
    SharedList<StockWeaponInfo> weaponList;
    SharedList<StockAccessoryInfo> accessoryList;

    void Read(const PackValue& body);
};

struct SendEquipmentGetList : Request<ConnectID::EQUIPMENT_GETLIST, ReceiveEquipmentGetList> {};

// Carries no fields of its own, so the caller has to keep what it asked for.
struct ReceiveEquipmentFavorite : ReceiveServerClass {};

struct SendEquipmentFavorite : Request<ConnectID::EQUIPMENT_FAVORITE, ReceiveEquipmentFavorite> {
    int64_t favoriteUId = 0;
    // The state wanted, not a toggle, so sending the same request twice asks for the same outcome.
    bool isFavorite = false;

    DESCRIBE(SendEquipmentFavorite, (), favoriteUId, isFavorite)
};

struct ReceiveEquipmentSell : ReceiveServerClass {
    SubResult subResult{};
    int gold = 0; // the new total

    void Log() const;
    DESCRIBE(ReceiveEquipmentSell, (), subResult, gold)
};

struct SendEquipmentSell : Trade<ConnectID::EQUIPMENT_SELL, ReceiveEquipmentSell> {
    static constexpr BodyShape SHAPE = BodyShape::List;

    // Unique ids of single pieces, unlike a material sale, which names a master id and an amount.
    std::vector<int64_t> sellUIds;

    DESCRIBE(SendEquipmentSell, (), sellUIds)
};

struct ReceiveEquipmentExpand : ReceiveServerClass {
    SubResult subResult{};
    // The limit itself, not the amount it grew by.
    int stockEquipMax = 0;
    int diamond = 0; // the paid ones
    // Kept apart from the paid ones; the player's total is the sum of both.
    int freeDiamond = 0;

    DESCRIBE(ReceiveEquipmentExpand, (), subResult, stockEquipMax, diamond, freeDiamond)
};

struct SendEquipmentExpand : Trade<ConnectID::EQUIPMENT_EXPAND, ReceiveEquipmentExpand> {};

// Has no subResult, unlike the reply to an equipment sale.
struct ReceiveMaterialSell : ReceiveServerClass {
    struct Param {
        int mId = 0;
        // The count the player has of this material, as opposed to `num` in the request, which is
        // the count to sell.
        int stack = 0;

        DESCRIBE(Param, (), mId, stack)
    };

    // The total after the sale; `addGold` is the part that the sale brought.
    int nowGold = 0;
    int addGold = 0;
    SharedList<Param> listMatParam;

    void Read(const PackValue& body);
    void Log() const;
};

struct SendMaterialSell : Trade<ConnectID::MATERIAL_SELL, ReceiveMaterialSell> {
    static constexpr BodyShape SHAPE = BodyShape::List;

    struct Param {
        int mId = 0;
        int num = 0;

        DESCRIBE(Param, (), mId, num)
    };

    // One entry for each material: selling 3 of material 12 is the entry {12, 3}.
    std::vector<Param> sellMats;

    DESCRIBE(SendMaterialSell, (), sellMats)
};

} // namespace game
