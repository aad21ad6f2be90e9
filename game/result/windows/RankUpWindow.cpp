/*
 * Fills in a player's old and new figures, plays the opening motion and turns a tap into a skip or
 * a close. What a tap does hangs on objTouch: OpenWindow hides it, OnUpdate shows it once the
 * motion has ended, and onClickClose reads it. CoClose calls the callback after the fade, and that
 * call wakes CoShow from its wait.
 */
#include "game/result/windows/RankUpWindow.h"

#include "engine/ui/Text.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/player/UserExpData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/FadeAway.h"
#include "game/ui/windows/OnTop.h"

namespace game {

REGISTER(RankUpWindow)

Task RankUpWindow::CoShow(Ref<MainManager> manager, int oldRank, int newRank)
{
    Signal closed;
    (co_await CoCreateOnTop<RankUpWindow>(manager))->OpenWindow(oldRank, newRank, closed);
    co_await closed;
}

void RankUpWindow::OpenWindow(int oldRank, int newRank, Callback<> call)
{
    const auto& ranks = Tables().GetUserExpDataTable();
    const UserExpData &before = ranks.At(oldRank), &after = ranks.At(newRank);
    textBadge->text = std::to_string(newRank);
    ShowChange(*textOldRank, *textNewRank, oldRank, newRank);
    ShowChange(*textOldAp, *textNewAp, before.ap_max, after.ap_max);
    ShowChange(*textOldFriend, *textNewFriend, before.friend_max, after.friend_max);
    int64_t restored = 0;
    // The old rank's own AP is not counted: from rank 10 to 12 the sum is ap_max of 11 plus that
    // of 12. With equal ranks it is 0.
    for (int rank = oldRank + 1; rank <= newRank; ++rank)
        restored += ranks.At(rank).ap_max;
    textRiseAP->text = fmt::format("APが{}回復しました", restored);

    if (call)
        callback = std::move(call);
    Show(obj);
    Hide(objTouch);
    animWindow->Play("RankUpWindow");
    PlaySound("RankUp");
}

void RankUpWindow::ShowChange(Text& oldText, Text& newText, int oldValue, int newValue) const
{
    oldText.text = std::to_string(oldValue);
    newText.text = std::to_string(newValue);
    newText.color = newValue > oldValue ? colUP : colDefault;
}

void RankUpWindow::OnUpdate()
{
    if (obj->IsActive() && animWindow->IsEndAnim())
        Show(objTouch);
}

void RankUpWindow::onClickClose()
{
    if (objTouch->IsActive())
        CloseWindow();
    else
        animWindow->Seek(1);
}

void RankUpWindow::CloseWindow()
{
    PlaySound("Select");
    Run(CoClose());
}

Task RankUpWindow::CoClose()
{
    co_await CoFadeAway(obj);
    // The member is emptied before the call, so a callback set during the call is kept.
    std::exchange(callback, {})();
}

} // namespace game
