// Covers the first tutorial battle until its script is built: it says so, and leads back to the Main scene. That battle
// then counts as fought.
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
