// Crafting equipment, and improving a weapon with other pieces. After a refusal only `subResult` is set; it is
// LABYRINTH_EQUIP when a piece to be consumed is in use there. Gold and stacks are the player's new totals.
#pragma once

#include "game/model/StockInfo.h"
#include "game/net/messages/base/Message.h"

namespace game {

struct ReceiveEquipmentGetRecipe : ReceiveServerClass {
    static constexpr BodyShape SHAPE = BodyShape::List;

    struct Recipe {
        int id = 0;
        bool newFlag = false;

        DESCRIBE(Recipe, (), id, newFlag)
    };

    SharedList<Recipe> recipeList;

    DESCRIBE(ReceiveEquipmentGetRecipe, (), recipeList)
};

struct SendEquipmentGetRecipe : Request<ConnectID::EQUIPMENT_GET_RECIPE, ReceiveEquipmentGetRecipe> {};

struct ReceiveEquipmentCreate : ReceiveServerClass {
    SubResult subResult{};
    int64_t uniqueId = 0;
    int type = 0; // 1 a weapon, 2 an accessory
    int masterId = 0;
    int64_t unixTime = 0;
    int gold = 0;
    SharedList<StockMaterialInfo> materialList;

    void Read(const PackValue& body);
};

struct SendEquipmentCreate : Trade<ConnectID::EQUIPMENT_CREATE, ReceiveEquipmentCreate> {
    int masterId = 0; // of the recipe
    std::vector<int64_t> uniqueIdList; // the pieces consumed

    DESCRIBE(SendEquipmentCreate, (), masterId, uniqueIdList)
};

struct WeaponImprovement {
    int64_t uniqueId = 0;
    std::vector<int64_t> uniqueIdList; // the pieces consumed

    DESCRIBE(WeaponImprovement, (), uniqueId, uniqueIdList)
};

struct ReceiveEquipmentEnhance : ReceiveServerClass {
    SubResult subResult{};
    int lv = 0; // the weapon's new `strVal`
    int gold = 0;
    SharedList<StockMaterialInfo> materialList;
    SharedList<StockItemInfo> itemList;

    void Read(const PackValue& body);
};

struct SendEquipmentEnhance : Trade<ConnectID::EQUIPMENT_ENHANCE, ReceiveEquipmentEnhance>, WeaponImprovement {};

struct ReceiveEquipmentGrant : ReceiveServerClass {
    SubResult subResult{};
    int abilityNum = 0; // the weapon's new `abilityNo`
    int gold = 0;
    SharedList<StockMaterialInfo> materialList;

    void Read(const PackValue& body);
};

struct SendEquipmentGrant : Trade<ConnectID::EQUIPMENT_GRANT, ReceiveEquipmentGrant>, WeaponImprovement {};

} // namespace game
