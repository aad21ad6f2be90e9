// Keeps the scroll views behind a window still while that is open. Only those that it switched off come on again.
#pragma once

#include "engine/base/Ref.h"
#include "game/Prelude.h"

#include <vector>

namespace engine {
class ScrollView;
}

namespace game {

class ScrollHold {
public:
    // All that are shown below `root`, but for the window's own. A second call adds to those held.
    void Take(const Object& root, const Object& window);
    void Release();

private:
    std::vector<Ref<ScrollView>> allScrolls;
};

} // namespace game
