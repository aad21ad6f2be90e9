/*
 * Shows one of four messages in a shared window and hands the caller a signal for the player's
 * answer. Each public method fills in its texts and calls Ask, which picks the section and
 * buttons, opens the window and renews the signal. OnAnswer closes the window and fires that
 * signal once it has closed.
 */
#include "game/events/expedition/MainExpeditionConfirmationWindow.h"

#include "engine/ui/Text.h"
#include "game/core/state/Stock.h"
#include "game/data/master/Common.h"
#include "game/events/PrizeIcon.h"
#include "game/events/expedition/MainExpeditionMap.h"
#include "game/sound/SoundManager.h"

namespace game {

REGISTER(MainExpeditionConfirmationWindow)

Signal<bool> MainExpeditionConfirmationWindow::ConfirmationWindow_Start(const MainExpeditionParam& place)
{
    confirmationText->text = fmt::format("探索に出発しました\n{}時間後にアイテムが獲得できます", place.Hours());
    return Ask(*expeditionStartObj, false);
}

Signal<bool> MainExpeditionConfirmationWindow::ConfirmationWindow_CostItem(const MainExpeditionParam& place)
{
    const int permit = place.master.release_item_id;
    const bool isSpecial = place.master.stage_id == MainExpeditionParam::PRAYERTOWER;
    // Only the place PRAYERTOWER gets the extra word before the permit's name; otherwise the gap
    // is filled with nothing.
    costItemText->text = fmt::format("この探索先は{}探査証が必要です", isSpecial ? "特務" : "");
    costItemNumText->text = fmt::format("所持数 {}枚", Utils::GetItemNum(permit));
    const Signal<bool> agrees = Ask(*costItemObj, true);
    rootIcon->Set(KindParam::Category::Item, permit);
    return agrees;
}

Signal<bool> MainExpeditionConfirmationWindow::ConfirmationWindow_Stop()
{
    return Ask(*cautionObj, true);
}

Signal<bool> MainExpeditionConfirmationWindow::ConfirmationWindow_StopDecision(const MainExpeditionParam& place)
{
    etcText->text = place.master.stage_title + "探索を中止しました";
    return Ask(*etcObj, false);
}

Signal<bool> MainExpeditionConfirmationWindow::Ask(const Object& section, bool isQuestion)
{
    // The section must be one of these four, or the window would open with none of them active.
    for (Object* each : {expeditionStartObj, cautionObj, costItemObj, etcObj})
        each->SetActive(each == &section);
    // The section etcObj is shown without a title.
    title->text = &section == etcObj.Get() ? "" : Common::COMMON_TITLE;
    // A report has only the OK button; a question has decision and cancel instead.
    SetActive(okButton, !isQuestion);
    SetActive(decisionButton, isQuestion);
    SetActive(cancelButton, isQuestion);
    Open();
    // A fresh signal for each use keeps an earlier waiter from receiving this answer. The caller's
    // copy and the member refer to the same signal, which is how OnAnswer reaches the caller.
    return answer = {};
}

void MainExpeditionConfirmationWindow::OnAnswer(bool agrees)
{
    // Taps while the window is opening or closing are dropped, so one use cannot answer twice.
    if (GetState() != State::SHOW)
        return;
    if (agrees)
        PlaySound("OK2");
    // The signal is captured by copy, so a later Ask that renews the member does not redirect this
    // answer. The close sound is left out on agreement, as OK2 has just played.
    Close([closed = answer, agrees] { closed(agrees); }, !agrees);
}

} // namespace game
