/*
 * Resets the parties to empty ones with numbered default names, and compares two parties by what
 * they field.
 */
#include "game/model/labyrinth/LabyrinthPartyInfo.h"

#include "engine/format/Format.h"

namespace game {

void Labyrinth::LabyrinthPartyInfo::Clear()
{
    for (int index = 0; index < std::ssize(parties); ++index)
        parties[index] = {.partyIndex = index, .partyName = Format("パーティ{0}", index + 1)};
    currentPartyIndex = 0;
}

bool LabyrinthPartyExtension::IsChanged(const Labyrinth::Party& target, const Labyrinth::Party& changed)
{
    // Arrays compare slot by slot, so the same units in another order count as a change.
    return target.units != changed.units || target.summon != changed.summon || target.stigmata != changed.stigmata;
}

} // namespace game
