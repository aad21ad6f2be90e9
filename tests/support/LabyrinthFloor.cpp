/*
 * Finds rows and icons of the labyrinth by index or id and taps them through the stage, scrolling
 * the map first.
 */
#include "tests/support/LabyrinthFloor.h"

#include "engine/controls/ScrollView.h"
#include "game/labyrinth/map/MainLabyrinthMap.h"
#include "game/labyrinth/map/MainLabyrinthMapFloor.h"
#include "game/labyrinth/map/MainLabyrinthMapSelectWindow.h"
#include "tests/support/MainScene.h"

namespace game {

void ChooseFloor(Stage& stage, int index)
{
    for (const auto* row : MainScene::Pages().pageUpper->AllBelow<MainLabyrinthMapSelectScrollNode>(Hidden::Skipped)) {
        if (row->itemIndex == index)
            stage.Tap(row->Host());
    }
}

const MainLabyrinthMapIcon& FloorIcon(int id)
{
    return *MainScene::Page<MainLabyrinthMap>().floor->Find(id);
}

void TapFloorIcon(Stage& stage, int id)
{
    stage.Settle();
    Object& icon = FloorIcon(id).Host();
    // An icon at y = -1000 gives the offset 520. One at -300 would give -180, which is raised to 0
    // so that the map isn't scrolled past its start.
    icon.FindAbove<ScrollView>()->SetOffset({0, std::max(0.f, -icon.anchoredPosition.y - 480)});
    stage.Settle();
    stage.Tap(icon);
    stage.Settle();
}

} // namespace game
