// What follows a tap on an icon of the floor: the quest panel, the offer of a save point, or the way to the other
// layer.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class MainLabyrinthMap;
class MainLabyrinthMapIcon;
struct ItemInfo;

class MainLabyrinthMapIconDetail : public Component {
public:
    void OnClickIcon(const MainLabyrinthMapIcon& icon);

private:
    Task CheckSave(int iconId, ItemInfo toll);
    TaskOf<bool> OpenUseItemWindow(ItemInfo toll);
    Task CallIconSaveAPI(int iconId);
    Task CheckMoveMap(std::string iconName);

    Ref<MainLabyrinthMap> map;

    DESCRIBE(MainLabyrinthMapIconDetail, (Component), map)
};

} // namespace game
