// The root of the scene "Battle", through which its components reach each other, and the two switches that hold the
// fight. Every per-frame step of a battle does nothing while `IsPause`.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class Battle;
class Battle3d;
class BattleResource;

class BattleManager : public Component {
public:
    bool IsPause() const { return menuPause || gamePause; }

    Ref<Battle> battle;
    Ref<Battle3d> battle3d;
    Ref<BattleResource> resource;

    bool gamePause = false; // by the game: set-up, dialogs, endings, errors
    bool menuPause = false; // by the player
    bool isMonsterAnnihilation = false; // nobody acts any more in this wave
    bool isTutorial = false, isTutorial2 = false;

private:
    void OnStart() override;
    void OnDestroy() override;
    void BattleInit();

    DESCRIBE(BattleManager, (Component), battle, battle3d, resource)
};

} // namespace game
