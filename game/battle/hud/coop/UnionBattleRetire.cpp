/*
 * Decides which of three windows a fallen member sees: the panel, a notice, or the wait for the
 * host. `notice` holds the choice, and the panel opens only while it is None. A guest's wait needs
 * both `isHostWait` and the WaitHost notice; OnUpdate counts it down and turns it into a time-up
 * notice when it runs out. A continue told by the server ends the wait earlier, through
 * UnionHostContinue.
 */
#include "game/battle/hud/coop/UnionBattleRetire.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/UnionBattleCheer.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/hud/windows/GiveUpWindow.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/widgets/ButtonEx.h"

namespace game {

REGISTER(UnionBattleRetire)

namespace {

constexpr char TIMEUP_TEXT[] = "が逃走したため\nバトルを終了します";
constexpr char COLLABO_TIMEUP_TEXT[] = "を見失ったため\nバトルを終了します";
constexpr char NO_CONTINUE_TEXT[] = "の討伐に失敗しました";
constexpr char HOST_RETIRE[] = "ホストがリタイアしたため\n討伐を終了します";
constexpr char FAILURE_TEXT[] = "討伐メンバーが全滅したため\n討伐を終了します";
constexpr char CONTINUE_TIMEUP_TEXT[] = "コンティニューの受付時間が過ぎたため\n討伐を終了します";

} // namespace

BattleContinueWindow& UnionBattleRetire::ContinueWindow() const
{
    return *Fight().defeated->battleContinueWindow;
}

void UnionBattleRetire::SetHostWait(bool waits)
{
    // The battle's record carries a copy of the flag, so the two are written together.
    isHostWait = Record().isHostWait = waits;
}

void UnionBattleRetire::OpenUnionBattleRetireWindow()
{
    const BattleDefeated& defeated = *Fight().defeated;
    SetActive(continueButton, defeated.isUnionHost);
    // A host with no continues left still sees the button but cannot press it.
    continueButton->SetInteractable(defeated.userContinueCnt != 0);
    if (Fight().coUnion->CheckAliveUser() > 1 && !defeated.isAllDead && notice == Notice::None)
        obj->Open();
}

void UnionBattleRetire::UnionDefaultObjHide()
{
    obj->CloseWindow();
    // The panel's animated close clears this in its callback. This close passes none, so the flag
    // is cleared by hand.
    isRetireButton = false;
}

void UnionBattleRetire::ResetUnionBattleRetireWindow()
{
    // This alone stops a guest's count, even with `isHostWait` still set; WaitHostReOpen can take
    // it up again.
    notice = Notice::None;
    UnionDefaultObjHide();
    noticeWindow->CloseWindow();
    WaitHostSelectWindow->CloseWindow();
}

void UnionBattleRetire::Dismiss()
{
    SetHostWait(false);
    ResetUnionBattleRetireWindow();
}

std::string UnionBattleRetire::TextOf(Notice which) const
{
    const std::string& quest = Tables().GetTable<QuestListData>().At(Record().questId).quest_name;
    switch (which) {
    case Notice::HostRetire: return HOST_RETIRE;
    case Notice::TimeUp: return quest + (BattleUtils::IsReaction(Fight().Boss()) ? TIMEUP_TEXT : COLLABO_TIMEUP_TEXT);
    case Notice::NoContinue: return quest + NO_CONTINUE_TEXT;
    case Notice::ContinueTimeUp: return CONTINUE_TIMEUP_TEXT;
    // Failure ends up here. WaitHost does not come this way, as ShowNotice gives it a window of
    // its own.
    default: return FAILURE_TEXT;
    }
}

void UnionBattleRetire::ShowNotice(Notice which)
{
    // Must come before `notice` is assigned: the reset puts it back to None, and the new notice
    // would be lost.
    ResetUnionBattleRetireWindow();
    ContinueWindow().giveUpWindow->CloseForce();
    notice = which;
    SetHostWait(which == Notice::WaitHost);
    if (isHostWait) {
        // A new wait starts from the full time, and the number is written before the window opens
        // so that no old one shows.
        Fight().defeated->continueTime = BattleContinueWindow::CONTINUE_SECONDS;
        numberText->text = ContinueWindow().CountTimeCorrect();
        WaitHostSelectWindow->Open();
    } else {
        ContinueWindow().WaitWindowHide();
        noticeText->text = TextOf(which);
        noticeWindow->Open();
    }
}

void UnionBattleRetire::WaitHostReOpen()
{
    if (WaitHostSelectWindow->IsShown())
        return;
    // Unlike ShowNotice, this leaves `continueTime` alone, so the wait goes on from the seconds
    // that were left.
    UnionDefaultObjHide();
    notice = Notice::WaitHost;
    WaitHostSelectWindow->Open();
    ContinueWindow().BackDropActive();
}

void UnionBattleRetire::UnionHostContinue()
{
    if (!isHostWait)
        return;
    // Clears the flag tested above, so a continue told twice is carried out once.
    Dismiss();
    ContinueWindow().WaitWindowHide();
    ContinueWindow().UnionContinueGuest();
}

// A guest's count-down. It begins with the server's.
void UnionBattleRetire::OnUpdate()
{
    if (!isHostWait || notice != Notice::WaitHost)
        return;
    BattleContinueWindow& window = ContinueWindow();
    BattleDefeated& defeated = *Fight().defeated;
    const bool hasBegun = !window.WaitServerContinueTime();
    window.ShowWaitWindow(!hasBegun && defeated.isAllDead);
    if (!hasBegun)
        return;
    // Both clocks must have run out. With the local one at -0.2 and the server still telling 3
    // seconds, the guest goes on waiting.
    if (defeated.continueTime < 0 && Fight().coUnion->continueTime <= 0) {
        defeated.isWaitTimeUp = true;
        return ShowNotice(Notice::ContinueTimeUp);
    }
    defeated.continueTime -= Clock::Delta();
    window.CorrectContinueTime();
    numberText->text = window.CountTimeCorrect();
}

void UnionBattleRetire::OnClickStampButton()
{
    if (obj->IsShown())
        obj->Close();
}

void UnionBattleRetire::OnClickContinueWindowButton()
{
    PlaySound("OK2");
    obj->Close();
    ContinueWindow().BackDropActive();
    ContinueWindow().OpenUnionContinueWindow();
}

void UnionBattleRetire::OnClickContinueButton()
{
    obj->Close();
    ContinueWindow().OnClickContinueButton();
}

void UnionBattleRetire::OnClickAnytimeContinueWindowButton()
{
    ContinueWindow().AnyTimeContinueWindowActive(false);
}

void UnionBattleRetire::OnClickCancelButton()
{
    if (!ContinueWindow().isContinue)
        OnClickGiveUpButton();
}

void UnionBattleRetire::OnClickGiveUpButton()
{
    if (obj->IsEndWindowAnim())
        return;
    // Raised before the close: set after it, the flag could overwrite what the callback has
    // cleared and stay up.
    isRetireButton = true;
    obj->Close([this] { isRetireButton = false; });
    ContinueWindow().giveUpWindow->OpenGiveUpWindow();
}

void UnionBattleRetire::OnClickHostRetireOkButton()
{
    ContinueWindow().giveUpWindow->EndUnionBattle();
}

} // namespace game
