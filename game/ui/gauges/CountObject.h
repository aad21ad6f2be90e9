// The plate of a list page that tells how many are owned, and of how many. A shared object of the Main scene.
#pragma once

#include "engine/ui/Text.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class CountObject : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("CountObject");

    void Set(int left, int right);

    Ref<Text> titleText, countText;

    DESCRIBE(CountObject, (Component), titleText, countText)
};

} // namespace game
