// The guide who speaks during the tutorial. Not built yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class TutorialSerif : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("TutorialSerif");

    void Init();

    DESCRIBE(TutorialSerif, (Component))
};

} // namespace game
