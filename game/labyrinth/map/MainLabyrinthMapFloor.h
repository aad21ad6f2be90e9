// The icons and lines of a floor, on the layers of its MainLabyrinthMapBg. They are made once from the layout, and
// take their states from the server alone. An id of the layout without a row is left out, and so is a line that lacks
// an end.
#pragma once

#include "game/labyrinth/map/MainLabyrinthLoadJson.h"
#include "game/labyrinth/map/MainLabyrinthMapIcon.h"

#include <map>

namespace game {

class MainLabyrinthMapBg;

namespace Labyrinth {
struct ServerLabyrinthMap;
}

class MainLabyrinthMapFloor : public Component {
public:
    void Set(const std::vector<MainLabyrinthLoadJson::IconData>& layout, Callback<const MainLabyrinthMapIcon&> onClick);
    void Release();

    // An icon that the reply doesn't list is not opened.
    void UpdateMapItem(const Labyrinth::ServerLabyrinthMap& reply);
    // Marks that icon alone; an id of none takes the mark away.
    void OnTapEffect(int iconId);
    const MainLabyrinthMapIcon* Find(int iconId) const;

private:
    void SetLines();

    std::map<int, Ref<MainLabyrinthMapIcon>> icons;
    std::vector<Ref<MainLabyrinthMapLine>> lineList;

    Ref<MainLabyrinthMapBg> bgManager;
    Ref<MainLabyrinthMapIcon> baseIcon;
    Ref<MainLabyrinthMapLine> baseLine;

    DESCRIBE(MainLabyrinthMapFloor, (Component), bgManager, baseIcon, baseLine)
};

} // namespace game
