// A plainer window base than UIWindowBase: it runs on timers, also while the game's time stands still, and neither
// blocks touches nor makes a sound.
#pragma once

#include "engine/animation/Animator.h"
#include "game/Prelude.h"

namespace game {

class BaseWindow : public Component {
public:
    // The opening begins after `delay` seconds, and never within the call.
    virtual void Open(float delay = 0);
    // Does nothing unless the window is open.
    void Close();
    void OnCloseButton() { Close(); }
    bool IsOpen() const { return open; }

    void SetOpened(Callback<> callback) { opened = std::move(callback); }
    void SetClose(Callback<> callback) { close = std::move(callback); } // as it begins to close
    void SetClosed(Callback<> callback) { closed = std::move(callback); }
    void ClosedDestroy() { closedDestroy = true; }

protected:
    virtual void OnOpen();
    virtual void OnOpened();
    virtual void OnClosed();

    Ref<Object> obj;
    Ref<Animator> animator;
    bool openAnime = false; // from `Open` until it stands

private:
    void After(float seconds, void (BaseWindow::*step)());

    Callback<> opened, close, closed;
    bool open = false, closing = false, closedDestroy = false;

    DESCRIBE(BaseWindow, (Component), obj, animator, OnCloseButton)
};

} // namespace game
