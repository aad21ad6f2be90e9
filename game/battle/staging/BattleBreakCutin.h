// The moment a boss breaks, seen through a camera of its own. If its bundle can't be loaded it is left out.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Camera;
}

namespace game {

class BattleCharaObj;

class BattleBreakCutin : public Component {
public:
    Task CoPlay(Ref<BattleCharaObj> charaObj);

    Ref<Camera> cam;

    DESCRIBE(BattleBreakCutin, (Component), cam)
};

} // namespace game
