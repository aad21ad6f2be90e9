/*
 * Registers the picture book's request and reads its four lists, where weapons and accessories are
 * built from bare ids and units and summons from their described fields.
 */
#include "game/net/messages/info/BookMessages.h"

#include "game/net/messages/base/Endpoints.h"

namespace game {
namespace {

const EndpointRows rows{
    Endpoint::Repeatable<SendBookList>("/book/list"),
};

} // namespace

void ReceiveBookList::Read(const PackValue& body)
{
    Wire::Read(body,
        {listUnitBook, listSummonBook, Wire::Each(listWeaponBook, Wire::FromId<WeaponParam>),
            Wire::Each(listAccessoryBook, Wire::FromId<AccessoryParam>)});
}

} // namespace game
