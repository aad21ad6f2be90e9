// The script of the second tutorial battle. So far it has no lines, and the player fights freely.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleTutorial2 : public Component {
public:
    static constexpr int TANDEM_PHASE = 4; // from here on the deck takes touches

    void Init() { NOT_BUILT("the second tutorial battle's script"); }
    void StartTutorial2() {}
    void NextPhase() {}
    void CheckPress(bool isActive) {}
    void MissionFlag() {}
    Task ElementTextOpen() { co_return; }
    Task EnemySkillEnd() { co_return; }
    Task CoSendTutorialID(int tutorialId) { co_return; }

    int phase = TANDEM_PHASE;
    bool isEnemyskill = false, isEnemyskillOnce = false; // the monster's skill has been used, and has been cued

    DESCRIBE(BattleTutorial2, (Component))
};

} // namespace game
