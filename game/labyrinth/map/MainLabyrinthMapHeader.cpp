/*
 * Draws the season's three bonus values as bars with numbers, for the map's header and its pop-up
 * alike. The pop-up reads them afresh at each opening, while the header changes only when
 * DrawGauge is called.
 */
#include "game/labyrinth/map/MainLabyrinthMapHeader.h"

#include "engine/ui/Image.h"
#include "game/labyrinth/Season.h"
#include "game/ui/widgets/MyNumber.h"

namespace game {
namespace {

void DrawGauges(const std::vector<Ref<Object>>& gauges)
{
    using Bonus = Labyrinth::LabyrinthBonusInfo;
    const Bonus& bonus = Labyrinth::Season().bonusInfo;
    // The order must match that of gaugeLayouts.
    for (size_t index = 0; const int value : {bonus.red, bonus.blue, bonus.green}) {
        const Object& gauge = *gauges.at(index++);
        // A value at Min gives 0, one halfway 0.5, one at Max 1.
        gauge.At<Image>("Fill").SetAmount((static_cast<float>(value) - Bonus::Min) / (Bonus::Max - Bonus::Min));
        gauge.At<MyNumber>("MyNumber").Set(value);
    }
}

} // namespace

REGISTER(MainLabyrinthMapFlagment)
REGISTER(MainLabyrinthMapHeader)

void MainLabyrinthMapFlagment::Open()
{
    UIWindowBase::Open();
    DrawGauges(gaugeLayouts);
}

void MainLabyrinthMapHeader::DrawGauge()
{
    DrawGauges(gaugeLayouts);
}

} // namespace game
