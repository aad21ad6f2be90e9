// Small services of the deck for templates and scripts. No step of a battle uses them.
#include "game/battle/tandem/BattleTouchObj.h"

#include "engine/format/Utf16.h"
#include "engine/ui/Image.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/sound/SoundManager.h"

namespace game {

void BattleTouchObj::TandemSE(const std::string& key)
{
    if (!key.empty() && BattleLinkCutin::IsTandemEffect())
        PlaySound(key);
}

bool BattleTouchObj::IsIconGrayscale(const BattleCharaObj& unit)
{
    return !unit.UnitInfo().unitImage->IsEnabled();
}

std::string BattleTouchObj::TextSplit(const std::string& text, int count)
{
    // At most one break is put in, after the first `count` UTF-16 units, however long the rest is.
    // With a count of 4, Fireball becomes Fire and ball on two lines, while a text of four units
    // or fewer comes back as it was.
    return Utf16Length(text) <= count ? text : Utf16Substring(text, 0, count) + "\n" + Utf16Substring(text, count);
}

int BattleTouchObj::GetUnitMasterId(const Tandem::Entry& entry) const
{
    for (int slot = 0; slot < Tandem::PARTY_SLOTS; ++slot) {
        // isFilled is tested and not isAlive, so a fallen member is still found, while an empty
        // slot can't match by its default charaId of 0.
        if (members[slot].isFilled && members[slot].charaId == entry.index)
            return UnitAt(slot).chara->masterId;
    }
    return -1;
}

} // namespace game
