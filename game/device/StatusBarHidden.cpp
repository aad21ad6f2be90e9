/*
 * Applies its fields at each enabling; hiding wins over the style.
 */
#include "game/device/StatusBarHidden.h"

#include "engine/device/SystemBar.h"

namespace game {

REGISTER(StatusBarHidden)

void StatusBarHidden::OnEnable()
{
    SystemBar& bar = Service<SystemBar>();
    // Default and Opaque both give Visible; an undefined style changes nothing.
    if (HideStatusBar)
        bar.SetMode(SystemBar::Mode::Hidden);
    else if (IsDefined(style))
        bar.SetMode(style == Style::Translucent ? SystemBar::Mode::Translucent : SystemBar::Mode::Visible);
}

} // namespace game
