// A window of the battle. It sits on the root of a "Prefab/Battle/Window/Base", which is hidden while it is closed, and
// swallows touches while it opens or closes. Hiding or opening it calls off a closing that is under way.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Animator;
}

namespace game {

class BattleContinueWindow;
class BattleDefeated;

class BattleWindow : public HudPart {
public:
    void Open();
    // `onClosed` comes when it is hidden. Ignored while it closes.
    void Close(Callback<> onClosed = {});
    void CloseWindow(); // at once

    bool IsShown() const;
    bool IsEndWindowAnim() const { return isClosing && motion.IsRunning(); }

protected:
    BattleDefeated& Defeated() const;
    BattleContinueWindow& ContinueWindow() const;

private:
    Task CoMove(std::string state);
    Task CoClose(Callback<> onClosed);

    Ref<Animator> animator;
    Ref<Object> clearBlock;
    TaskHandle motion;
    bool isClosing = false;

    DESCRIBE(BattleWindow, (HudPart), animator, clearBlock)
};

} // namespace game
