// The scene "Battle" until battles are built: it says so, and leads back to the Main scene. The tutorial's battle then
// counts as fought. The record of an unfinished battle is left alone.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class StillToComeBattle : public Component {
private:
    void OnStart() override;
    void OnClickLeave();
    Task CoLeave();

    bool isLeaving = false;

    DESCRIBE(StillToComeBattle, (Component), OnClickLeave)
};

} // namespace game
