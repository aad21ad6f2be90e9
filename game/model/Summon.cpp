/*
 * Builds the coloured label that tells when a summon can be used again.
 */
#include "game/model/Summon.h"

#include "engine/format/Format.h"

namespace game {

std::string Summon::WaitTimeText() const
{
    return Format("<color=#FEBD2CFF><size=16px>再使用 </size><size=19px>{0}秒</size></color>", waitTime);
}

} // namespace game
