/*
 * Collects the marked pieces below a figure, hidden ones included, and switches each on or off by
 * its unit id.
 */
#include "game/ui/models/Costume.h"

#include "engine/scene/Object.h"

#include <algorithm>

namespace game {

REGISTER(Costume)

void Costume::Change(Object& figure, int unitId)
{
    const std::vector<Costume*> costumes = figure.AllBelow<Costume>();
    const auto isOwn = [=](const Costume* costume) { return costume->unitId == unitId; };
    // Without this test the loop would hide every piece.
    if (std::ranges::none_of(costumes, isOwn))
        return;
    for (const Costume* costume : costumes)
        costume->Host().SetActive(isOwn(costume));
}

} // namespace game
