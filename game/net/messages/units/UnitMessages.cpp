/*
 * Registers the requests for keeping units and writes log entries for three of the replies.
 * Reading them is left to the DESCRIBE lists in the header.
 */
#include "game/net/messages/units/UnitMessages.h"

#include "game/net/messages/base/Dump.h"
#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Of<SendUnitEquip>("/unit/equip"),
    Endpoint::Of<SendUnitEquipList>("/unit/equipList"),
    Endpoint::Repeatable<SendSetPartner>("/unit/setPartner"),
    Endpoint::Repeatable<SendUnitFavorite>("/unit/favorite"),
    Endpoint::Of<SendUnitSell>("/unit/sell"),
    Endpoint::Of<SendUnitExpand>("/unit/expand"),
};

} // namespace

void ReceiveEquipUnit::Log() const
{
    LogBanner("装備変更通信");
    // 0 means that no other unit lost the piece, so a plain sentence is logged in place of a field
    // that would look like a unit's id.
    if (removeUId == 0)
        Log::Message("装備を外されたユニットはいません");
    else
        LogFields(*this);
}

void ReceiveSetPartner::Log() const
{
    LogBanner("パートナー変更通信");
    LogFields(*this);
}

void ReceiveUnitSell::Log() const
{
    LogBanner("ユニット売却通信");
    LogFields(*this);
}

} // namespace game
