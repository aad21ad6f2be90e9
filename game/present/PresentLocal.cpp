/*
 * Sorts one granted group by the class of its entries and hands each of them to Utils::Give under
 * the group's one kind, so a group may mix classes but not kinds.
 */
#include "game/present/PresentLocal.h"

#include "game/core/state/Stock.h"

namespace game::Present::Object::PresentLocal {

void AddObject(const ReceiveObject& group)
{
    const KindParam::Category kind = group.objectType;
    for (const auto& piece : EntriesOf<ReceiveObject::Equipment>(group))
        Utils::Give({kind, piece.masterId, 1, piece.uniqueId, piece.updateUnixTime});
    // A stack has no unique id; the 0 fills that place so that the time lands in the field after
    // it.
    for (const auto& stack : EntriesOf<ReceiveObject::Item>(group))
        Utils::Give({kind, stack.masterId, stack.num, 0, stack.updateUnixTime});
    for (const auto& money : EntriesOf<ReceiveObject::Money>(group))
        Utils::Give({kind, 0, money.num});
    for (const auto& item : EntriesOf<ReceiveObject::AutoUseItem>(group))
        Utils::Give({kind, item.itemMId});
    for (const auto& stone : EntriesOf<ReceiveObject::MagicStone>(group))
        Utils::Give({kind, stone.masterId, 1, 0, stone.updateUnixTime, stone.level});
}

} // namespace game::Present::Object::PresentLocal
