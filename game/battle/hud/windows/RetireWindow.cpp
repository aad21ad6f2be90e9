/*
 * Asks before a running battle is left and sends the confirmed retreat down the path for its kind.
 * Union and raid battles reset the defeat state and go on to their own retire windows, which hold
 * the next step. The others go straight to the posting window with the type Other, which still
 * allows a party that falls meanwhile to be offered its continue.
 */
#include "game/battle/hud/windows/RetireWindow.h"

#include "PostingConfirmWindow.h"
#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/RaidBattleContinue.h"
#include "game/battle/hud/coop/UnionBattleRetire.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(RetireWindow)

void RetireWindow::OpenRetireWindow()
{
    cautionText->text = IsRaid() ? "本当に撤退しますか？" : "本当にリタイアしますか？";
    cautionUnionHostText->text = Caution();
    SetActive(TreasureFrame, !BattleUtils::IsCoop());
    Open();
}

// The kinds are tested in turn and the first match decides; a plain quest falls through to
// cautionMsg2. Each result is a string literal, so the caller has nothing to free or keep alive.
const char* RetireWindow::Caution() const
{
    if (IsRaid())
        return "撤退をした場合、このレイドバトルに\n再度参加するにはAPを消費する必要があります";
    if (IsLabyrinth())
        return "リタイアすると出撃回数が消費された状態で\nバトル開始の状態まで敵と味方のHPが戻ります。\n"
               "本当によろしいですか？";
    if (IsUnion())
        return Fight().menu->isUnionHost
            ? "現在のバトルは敗北となり\n討伐開始時に消費したAPは戻りません\n装備アイテムは返却されます\n"
              "これまで獲得したアイテム、卵はすべて失われます"
            : "これまで獲得したアイテムはすべて失われます";
    return cautionMsg2;
}

void RetireWindow::OnClickRetireButton()
{
    // Tested before anything is closed: if the battle is ending, a summon is being entered or the
    // window is already closing, the press does nothing.
    if (Fight().menu->CheckEnd() || Record().summon.entry || IsEndWindowAnim())
        return;
    CloseWindow();
    if (IsUnion()) {
        Defeated().Init();
        ContinueWindow().UnionBattleRetireWindow->OnClickHostRetireOkButton();
    } else if (IsRaid()) {
        Defeated().Init();
        ContinueWindow().RaidBattleRetireWindow->OnClickRaidRetireOkButton();
    } else {
        PlaySound("OK2");
        ContinueWindow().postingConfirmWindow->OpenPostingWindow(PostingConfirmWindow::RetireType::Other);
    }
}

void RetireWindow::OnClickBackButton()
{
    PlaySound("WindowClose");
    Close();
}

} // namespace game
