// Units of one character share a model. Where they look different, each has a piece of its own, marked with this.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class Costume : public Component {
public:
    // Shows this unit's pieces and hides the others'. A figure without any for it stays as it is.
    static void Change(Object& figure, int unitId);

    int unitId = 0;

    DESCRIBE(Costume, (Component), unitId)
};

} // namespace game
