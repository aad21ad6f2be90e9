/*
 * Puts each stigma slot of a party into one of three states, by the stone the season finds for it
 * and the number of slots open. A set slot takes clicks and presses, an empty one only clicks, and
 * a locked one can't be used.
 */
#include "game/labyrinth/magic_stones/MagicStoneConfrim.h"

#include "game/framework/kro/Debug.h"
#include "game/labyrinth/Season.h"
#include "game/labyrinth/magic_stones/OwnedStones.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(MagicStoneConfrim)
REGISTER(MagicStoneEffectWindow)

void MagicStoneConfrim::UpdateIcon(MainPoolManager& pool, const Labyrinth::Party& party)
{
    for (int index = 0; index < Labyrinth::Party::STIGMA_SLOTS; ++index) {
        const Object& slot = *iconLayouts.at(index);
        const auto stone = Labyrinth::Season().GetMagicStoneInfo(party.stigmata[index]);
        // With a stigmaEquipCount of 1 and no stones, index 0 is empty while 1 and 2 are locked.
        const bool isLock = !stone && index >= Labyrinth::Season().stigmaEquipCount;
        slot.At("Lock").SetActive(isLock);
        slot.At("Empty").SetActive(!stone && !isLock);
        slot.At("Icon").SetActive(stone != nullptr);
        slot.At<ButtonEx>().SetInteravtable(!isLock);
        slot.At<ButtonEx>().isUsePress = stone != nullptr;
        if (stone)
            DrawStone(pool.Keep(itemIcons[index], slot.At("Icon")), *stone);
    }
}

void MagicStoneEffectWindow::Open()
{
    Debug::Log("The effects of the magic stones were asked for");
}

} // namespace game
