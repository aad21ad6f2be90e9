// The guide of the second tutorial battle, an ordinary battle that explains itself: the automatic attacks, the
// elements, a monster's skill, and the Tandem that wins it. Each lesson moves the phase on once, and only from its own.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Animator;
}

namespace game {

class HelpWindow;

class BattleTutorial2 : public HudPart {
public:
    enum Phase : int {
        Tutorial2AutoBattleText,
        Tutorial2ElementText,
        Tutorial2EnemySkill,
        Tutorial2SkillText,
        Tutorial2TandemNavi, // from here on the deck takes touches
        Tutorial2TandemRun,
    };

    void Init();
    void StartTutorial2();
    void NextPhase();
    void WindowOpen();
    void CheckPress(bool isActive); // whether a chain is being drawn
    void MissionFlag();
    Task ElementTextOpen();
    Task EnemySkillEnd();
    Task CoSendTutorialID(int tutorialId);

    int phase = -1;
    bool isEnemyskill = false, isEnemyskillOnce = false; // the monster's skill has been used, and has been cued

private:
    void OnUpdate() override;
    Task CoWindowOpen();
    Task CoTandemTextOpen();
    Task CoShowHelp(Ref<HelpWindow> window, std::string title);
    void ShowHand(bool isShown);

    Ref<Animator> autoBattleWindow, handImage;
    Ref<Object> hint;
    Ref<HelpWindow> helpWindow, elementWindow;
    bool isWindowClose = false, isElementText = false, isPress = false;

    DESCRIBE(BattleTutorial2, (HudPart), autoBattleWindow, handImage, hint)
};

} // namespace game
