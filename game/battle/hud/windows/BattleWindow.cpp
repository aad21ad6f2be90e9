/*
 * Shows and hides a battle window with its animations. Open and Close each stop the running motion
 * and start their own, so one animation at a time drives the window. CloseWindow skips the
 * animation and just hides the object.
 */
#include "game/battle/hud/windows/BattleWindow.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/hud/windows/BattleDefeated.h"

namespace game {

REGISTER(BattleWindow)

void BattleWindow::Open()
{
    Show(Host());
    motion.Stop();
    isClosing = false;
    motion = Run(CoMove("Window@Open"));
}

void BattleWindow::Close(Callback<> onClosed)
{
    if (IsEndWindowAnim())
        return;
    // A hidden window has nothing to animate, but the caller still gets its callback, at once.
    if (!IsShown()) {
        onClosed();
        return;
    }
    motion.Stop();
    isClosing = true;
    motion = Run(CoClose(std::move(onClosed)));
}

void BattleWindow::CloseWindow()
{
    Hide(Host());
}

bool BattleWindow::IsShown() const
{
    return Host().IsShown();
}

Task BattleWindow::CoMove(std::string state)
{
    Show(clearBlock);
    co_await animator->CoPlay(std::move(state));
    Hide(clearBlock);
}

Task BattleWindow::CoClose(Callback<> onClosed)
{
    co_await CoMove("Window@Close");
    // Cleared before the callback, which runs while this task is still going: otherwise a Close
    // from within it would be taken for a repeat and ignored.
    isClosing = false;
    CloseWindow();
    onClosed();
}

BattleDefeated& BattleWindow::Defeated() const
{
    return *Fight().defeated;
}

BattleContinueWindow& BattleWindow::ContinueWindow() const
{
    return *Defeated().battleContinueWindow;
}

} // namespace game
