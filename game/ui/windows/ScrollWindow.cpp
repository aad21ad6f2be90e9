/*
 * Holds the scroll view's deceleration rate at zero while the window opens, and pins the contents
 * to their origin on each update of that time. OnOpened gives the rate back; Repaint, which starts
 * no opening motion, does so by a timer.
 */
#include "game/ui/windows/ScrollWindow.h"

#include "engine/ui/Image.h"
#include "game/framework/kro/SimpleCB.h"
#include "game/ui/lists/InfiniteContent.h"
#include "game/ui/lists/ScrollRectEx.h"

namespace game {

REGISTER(ScrollWindow)

void ScrollWindow::Open(float delay)
{
    BaseWindow::Open(delay);
    SetInertia(0);
    ResetListUnlessFirst();
}

void ScrollWindow::Repaint()
{
    constexpr float STILL_SECONDS = 0.1f;
    PinContents();
    SetInertia(0);
    Kro::SimpleCB::Invoke(Guard(this, [this] { SetInertia(decelerationRate); }), STILL_SECONDS);
    ResetListUnlessFirst();
}

void ScrollWindow::OnOpened()
{
    BaseWindow::OnOpened();
    SetInertia(decelerationRate);
}

void ScrollWindow::OnUpdate()
{
    if (openAnime)
        PinContents();
}

void ScrollWindow::PinContents()
{
    if (contents)
        contents->anchoredPosition = {};
}

void ScrollWindow::ResetListUnlessFirst()
{
    // The exchange clears the flag on the first call, from Open or Repaint, so each later call
    // resets the position.
    if (!std::exchange(flagFirstOpen, false))
        infiniteContent->ResetScrollPosition();
}

void ScrollWindow::SetInertia(float rate)
{
    if (scrollRect)
        scrollRect->decelerationRate = rate;
    // That kind goes back to its default rate with every drag.
    if (auto* braking = dynamic_cast<ScrollRectEx*>(scrollRect.Get()))
        braking->defaultDecelRate = rate;
}

} // namespace game
