// The last window of a battle that the player leaves: a word of advice, and the one press that tells the server, ends
// the saved battle and goes back to the Main scene. The battle is left whatever the server answers.
#pragma once

#include "game/battle/hud/windows/BattleWindow.h"

namespace game {

class PostingConfirmWindow : public BattleWindow {
public:
    enum class RetireType { Other, GaveUp };

    void OpenPostingWindow(RetireType type);
    void ChangeScene(); // unless another way out has been taken

private:
    void HoldBattle();
    void OnclickCancelButton();
    bool CheckEndUnionBattle() const; // whether it is over for everybody
    Task CoLeave();
    Task CoQuestEnd();
    Task CoLabyrinthEnd();
    Task EndUnionBattleNetwork();
    Task EndRaidBattleNetwork();
    Task ChangeScene2();

    RetireType retireType = RetireType::Other;

    DESCRIBE(PostingConfirmWindow, (BattleWindow), OnclickCancelButton)
};

} // namespace game
