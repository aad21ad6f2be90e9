// The window that explains a subject over several pages. Not built yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class MainManager;

class HelpWindow : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("HelpWindow");

    void Init(MainManager& mainManager);

    DESCRIBE(HelpWindow, (Component))
};

} // namespace game
