// Takes over when the party has fallen or a shared battle has been lost, and chooses the window that the player sees.
// Its flags are set by the main loop and by the exchanges with the server, and cleared by a continue.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace game {

class BattleContinueWindow;

class BattleDefeated : public HudPart {
public:
    void Open(); // a continue then restarts the battle through Battle::OnExit
    void Init();
    void UnionNormalDead(); // the player's party is down, and others may fight on
    void CoUnionContinueWindow(); // every member is down

    void SetAllDead(bool value); // in the save record too
    void ClearDefeat(); // for a party that is up again, or whose battle the others have won

    Ref<BattleContinueWindow> battleContinueWindow;

    bool isUnionBattle = false, isRaidBattle = false, isLabyrinthBattle = false;
    bool isUnionHost = false; // the player began the union or raid battle
    bool unionBattleInit = false;
    int userContinueCnt = 0; // left in a union or raid battle; -1 for any number
    float continueTime = 0; // left for the host to decide

    bool isDefeated = false; // the player's party is down
    bool isOpenContinue = false;
    bool isHostDead = false, isAllDead = false; // every member is down
    bool isHostRetire = false;
    bool isTimeUpTest = false; // the battle's time has run out
    bool isWaitTimeUp = false; // the time to continue has
    bool isFailure = false;

private:
    void OnCreate() override;
    void OpenUnion();
    void AllDead();
    void AllAnnihilation();
    void UnionContinueWindow();
    void UnionFailure();
    void HostRetireGuestEnd();

    DESCRIBE(BattleDefeated, (HudPart))
};

} // namespace game
