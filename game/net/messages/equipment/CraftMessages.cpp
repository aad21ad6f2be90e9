/*
 * Reads the replies to crafting, enhancing and granting, each of which leads with its subResult
 * and turns stacks into objects through the stock parsers.
 */
#include "game/net/messages/equipment/CraftMessages.h"

#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/StockParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendEquipmentGetRecipe>("/equipment/getRecipe"),
    Endpoint::Of<SendEquipmentCreate>("/equipment/create"),
    Endpoint::Of<SendEquipmentEnhance>("/equipment/enhance"),
    Endpoint::Of<SendEquipmentGrant>("/equipment/grant"),
};

} // namespace

void ReceiveEquipmentCreate::Read(const PackValue& body)
{
    // The result has to come first, because reading ends there on a refusal. Gold then stays at 0,
    // which is no balance, so check subResult before using it.
    Wire::Read(body,
        {Wire::StopAtRefusal(subResult), uniqueId, type, masterId, unixTime, gold,
            Wire::Each(materialList, ParseStockMaterial)});
}

void ReceiveEquipmentEnhance::Read(const PackValue& body)
{
    // Materials come before items, as two separate lists.
    Wire::Read(body,
        {Wire::StopAtRefusal(subResult), lv, gold, Wire::Each(materialList, ParseStockMaterial),
            Wire::Each(itemList, ParseStockItem)});
}

void ReceiveEquipmentGrant::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::StopAtRefusal(subResult), abilityNum, gold, Wire::Each(materialList, ParseStockMaterial)});
}

} // namespace game
