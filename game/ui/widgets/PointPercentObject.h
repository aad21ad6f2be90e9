// A badge with a multiplier, such as a unit's bonus in an event ("ui/PointPercent").
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Text;
}

namespace game {

class PointPercentObject final : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("PointPercentObject");

    // Stands it on the upper left corner of `root`.
    void Init(Object& root);
    // Cut to one decimal; shown only if that is above 1.
    void Set(float percent);

private:
    Ref<Text> point;

    DESCRIBE(PointPercentObject, (Component), point)
};

} // namespace game
