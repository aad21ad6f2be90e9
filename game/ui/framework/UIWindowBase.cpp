/*
 * Takes a window through opening, shown, closing and hidden. Open and Close set the state first
 * and then replace the single motion task, which drops whichever coroutine was under way. Each
 * coroutine plays its animation, waits for its end, calls back and only then settles the state. In
 * between it looks at the state again, because the callback may have turned the window round.
 */
#include "game/ui/framework/UIWindowBase.h"

#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/TouchBlock.h"

namespace game {

REGISTER(UIWindowBase)

void UIWindowBase::Open(Callback<> open, bool sound)
{
    state = State::OPEN;
    Init();
    if (sound)
        PlaySound(soundOpen);
    motion.Stop();
    motion = Run(CoOpen(std::move(open)));
}

void UIWindowBase::Close(Callback<> close, bool sound)
{
    state = State::CLOSE;
    if (sound)
        PlaySound(soundClose);
    motion.Stop();
    motion = Run(CoClose(std::move(close)));
}

void UIWindowBase::OnClickClose()
{
    Close();
}

void UIWindowBase::Init()
{
    // Both Open and OnStart come here, in either order. Only the first call adds the listeners;
    // otherwise one click would be handled twice.
    if (std::exchange(isInitWindow, true))
        return;
    if (objBack)
        objBack->FindOrAdd<ButtonEx>().onClick.Add([this] { OnClickBack(); });
    if (buttonTopClose)
        buttonTopClose->onClick.Add([this] { OnClickClose(); });
}

void UIWindowBase::OnClickBack()
{
    if (buttonTopClose && buttonTopClose->Host().IsActive())
        OnClickClose();
}

void UIWindowBase::OnStart()
{
    Init();
}

Task UIWindowBase::CoOpen(Callback<> open)
{
    const TouchHold hold;
    Share::Get().param.otherOpenWindowFlag = true;
    Show(obj);
    anim->Play(OPEN_ANIM);
    co_await Until([&] { return anim->IsEndAnim(OPEN_ANIM); });
    hold.EndOthers();
    open();
    if (state != State::OPEN) // the callback has closed it again
        co_return;
    BlockTouches(false);
    state = State::SHOW;
}

Task UIWindowBase::CoClose(Callback<> close)
{
    {
        // Ends with the inner block, so this hold is gone before the callback runs.
        const TouchHold hold;
        anim->Play(CLOSE_ANIM);
        co_await Until([&] { return anim->IsEndAnim(CLOSE_ANIM); });
        co_await EndOfFrame();
    }
    BlockTouches(false);
    Share::Get().param.otherOpenWindowFlag = false;
    close();
    // Hiding the object now would undo that reopening.
    if (state != State::CLOSE) // the callback has opened it again
        co_return;
    Hide(obj);
    state = State::HIDE;
}

} // namespace game
