// The system's own status bar at the top of the screen. A service with a recording side, see Device.h; a desktop
// window has no such bar, so there it stays as it is.
#pragma once

namespace engine {

class SystemBar {
public:
    enum class Mode { Hidden, Visible, Translucent };

    virtual ~SystemBar() = default;

    virtual void SetMode(Mode wanted) { mode = wanted; }

    Mode mode = Mode::Visible;
};

} // namespace engine
