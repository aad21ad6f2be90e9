/*
 * Reads the equipment list and the result of a material sale, and logs what sales brought in.
 * Replies made of plain fields rely on DESCRIBE in the header, so only the nested ones have a Read
 * here.
 */
#include "game/net/messages/equipment/EquipmentMessages.h"

#include "game/net/messages/base/Dump.h"
#include "game/net/messages/base/Endpoints.h"
#include "game/net/messages/base/StockParsers.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendEquipmentGetList>("/equipment/getList"),
    Endpoint::Repeatable<SendEquipmentFavorite>("/equipment/favorite"),
    Endpoint::Of<SendEquipmentSell>("/equipment/sell"),
    Endpoint::Of<SendEquipmentExpand>("/equipment/expand"),
    Endpoint::Of<SendMaterialSell>("/material/sell"),
};

} // namespace

void ReceiveEquipmentGetList::Read(const PackValue& body)
{
    Wire::Read(body, {Wire::Each(weaponList, ParseStockWeapon), Wire::Each(accessoryList, ParseStockAccessory)});
}

void ReceiveEquipmentSell::Log() const
{
    LogBanner("装備売却通信");
    Log::Message("合計ゴールド:{}", gold);
}

void ReceiveMaterialSell::Read(const PackValue& body)
{
    // The two gold values travel as a pair in the first position, with the material list in the
    // second. The nesting has to match, or the list would be read from the wrong place.
    Wire::Read(body, {{nowGold, addGold}, listMatParam});
}

void ReceiveMaterialSell::Log() const
{
    LogBanner("素材売却通信");
    Log::Message("合計ゴールド:{}", nowGold);
    Log::Message("addGold:{}", addGold);
    for (const auto& material : listMatParam)
        Log::Message("マスターID {}の個数:{}", material->mId, material->stack);
}

} // namespace game
