/*
 * Redraws the marks over a unit's icon from its current figures, or hides them all.
 */
#include "game/labyrinth/CorpsMarks.h"

#include "engine/format/Format.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/model/labyrinth/LabyrinthUnitInfo.h"

namespace game {

REGISTER(CorpsMarks)

void CorpsMarks::Draw(const Labyrinth::LabyrinthUnitInfo* unit)
{
    Host().SetActive(unit != nullptr);
    if (!unit)
        return;
    Host().MoveToFront(); // of an icon that has just come from the pool
    // The casts keep the fraction: 30 of 200 gives 0.15, which is red. A maxHp of 0 gives an empty
    // bar instead of a division by zero.
    const float share = unit->maxHp > 0 ? static_cast<float>(unit->hp) / static_cast<float>(unit->maxHp) : 0;
    const bool isLow = isRedAtTheMark ? share <= RAD_GAUGE : share < RAD_GAUGE;
    gaugeBar->SetAmount(share);
    gaugeBar->sprite = isLow ? gaugeSpriteRed : gaugeSpriteGreen;
    sortieCountText->text = Format(sortieFormat, unit->sortieCount, unit->maxSortieCount);
    frontFrame->SetActive(!unit->IsSurvival());
}

} // namespace game
