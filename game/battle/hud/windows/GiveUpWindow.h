// Asks whether the player really gives a lost battle up. The windows that end union, raid and labyrinth battles leave
// through it too, without the question.
#pragma once

#include "game/battle/hud/windows/PostingConfirmWindow.h"

namespace engine {
class Text;
}

namespace game {

class GiveUpWindow : public BattleWindow {
public:
    void OpenGiveUpWindow();
    void CloseGiveUpwindow(); // back to the continue, if it is open
    void CloseForce() { CloseWindow(); }

    void EndUnionBattle() { EndQuest(RetireType::Other); }
    void EndRaidBattle() { EndQuest(RetireType::Other); }
    void EndLabyrinthBattle() { EndQuest(RetireType::Other); }

private:
    using RetireType = PostingConfirmWindow::RetireType;

    void OnUpdate() override;
    void EndQuest(RetireType retireType);
    void OnclickGiveUpButton();
    void OnclickCancelButton();

    Ref<Text> questTitle, cautionText2;
    Ref<Object> cautionUnionText3, TreasureFrame;

    DESCRIBE(GiveUpWindow, (BattleWindow), questTitle, cautionText2, cautionUnionText3, TreasureFrame,
        OnclickGiveUpButton, OnclickCancelButton)
};

} // namespace game
