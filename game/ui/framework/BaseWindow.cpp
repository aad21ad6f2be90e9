/*
 * Takes a window through its clips by timers: Open leads to OnOpen and OnOpened, Close to
 * OnClosed, each step booking the next for when its clip has run.
 */
#include "game/ui/framework/BaseWindow.h"

#include "engine/scene/Object.h"
#include "game/framework/kro/SimpleCB.h"

namespace game {
namespace {

constexpr auto HIDE = "Window@Hide";
constexpr auto OPEN = "Window@Open";
constexpr auto CLOSE = "Window@Close";

} // namespace

void BaseWindow::Open(float delay)
{
    Show(obj);
    animator->realTime = true;
    animator->Play(HIDE);
    openAnime = open = true;
    After(delay, &BaseWindow::OnOpen);
}

void BaseWindow::Close()
{
    // A closing window still counts as open until OnClosed, so the second flag is what stops a
    // repeated Close.
    if (!open || std::exchange(closing, true))
        return;
    close();
    animator->Play(CLOSE);
    After(animator->LengthOf(CLOSE), &BaseWindow::OnClosed);
}

void BaseWindow::OnOpen()
{
    animator->Play(OPEN);
    After(animator->LengthOf(OPEN), &BaseWindow::OnOpened);
}

void BaseWindow::OnOpened()
{
    opened();
    openAnime = false;
}

void BaseWindow::OnClosed()
{
    Hide(obj);
    // Reset before the callback, so that an Open made in there is not undone.
    open = closing = false;
    closed();
    if (closedDestroy)
        Destroy(Host());
}

void BaseWindow::After(float seconds, void (BaseWindow::*step)())
{
    Kro::SimpleCB::Invoke(
        Guard(this, [this, step] { (this->*step)(); }), seconds, Kro::SimpleCB::UpdateMode::UNSCALEDTIME);
}

} // namespace game
