// Sets the system's status bar when it is enabled. Nothing in the game uses it yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class StatusBarHidden : public Component {
public:
    NESTED_ENUM(Style, Default, Translucent, Opaque)

    bool HideStatusBar = false;
    Style style = Style::Default;

private:
    void OnEnable() override;

    DESCRIBE(StatusBarHidden, (Component), HideStatusBar, style)
};

} // namespace game
