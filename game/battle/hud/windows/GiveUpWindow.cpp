/*
 * Puts the question before a lost battle is given up, and routes the answer. A yes goes on to the
 * posting window as GaveUp, a no closes with a callback that returns to the continue. OnUpdate
 * closes the question by itself once the continue window reports isContinue.
 */
#include "game/battle/hud/windows/GiveUpWindow.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/RetireWindow.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(GiveUpWindow)

void GiveUpWindow::OpenGiveUpWindow()
{
    PlaySound("OK2");
    ContinueWindow().BackDropActive();
    questTitle->text = IsUnion() ? "リタイア" : "コンティニュー";
    cautionText2->text = RetireWindow::cautionMsg2;
    SetActive(cautionText2, !IsUnion() || Defeated().isUnionHost);
    SetActive(cautionUnionText3, IsUnion());
    SetActive(TreasureFrame, !IsUnion());
    Open();
}

void GiveUpWindow::OnUpdate()
{
    if (FindManager() && ContinueWindow().isContinue)
        CloseGiveUpwindow();
}

void GiveUpWindow::OnclickGiveUpButton()
{
    // Stops BattleContinueWindow::OnUpdate. Otherwise its count-down would find both windows
    // closed and open the offer again over the posting window.
    ContinueWindow().isRetire = true;
    EndQuest(RetireType::GaveUp);
}

void GiveUpWindow::EndQuest(RetireType retireType)
{
    PlaySound("OK2");
    ContinueWindow().postingConfirmWindow->OpenPostingWindow(retireType);
    CloseWindow();
}

void GiveUpWindow::OnclickCancelButton()
{
    ContinueWindow().SetButtonsUsable(true);
    CloseGiveUpwindow();
}

void GiveUpWindow::CloseGiveUpwindow()
{
    // OnUpdate may call this on many frames in a row, and the test lets the sound and the callback
    // happen once per opening.
    if (!IsShown() || IsEndWindowAnim())
        return;
    PlaySound("WindowClose");
    Close([this] {
        if (IsUnion())
            ContinueWindow().UnionBattleContinue();
        else
            ContinueWindow().OpenContinueWindow();
    });
}

} // namespace game
