/*
 * Reads the id afresh at each enabling and each click; the label is grouped, the copy isn't.
 */
#include "game/social/common/OwnId.h"

#include "engine/ui/Text.h"
#include "game/social/common/PlayerText.h"

namespace game {

REGISTER(OwnId)

void OwnId::OnEnable()
{
    textUserId->text = GroupedId(OwnPublicId());
}

void OwnId::onClickSerialId()
{
    CopyId(OwnPublicId());
}

} // namespace game
