// Swallows every touch while it is on. A plain switch: the last call wins, whoever made the one before.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class TouchBlock : public Component {
public:
    void Set(bool isBlock);
    bool Get() const;

private:
    Ref<Object> obj;
    DESCRIBE(TouchBlock, (Component), obj)
};

// The global one.
void BlockTouches(bool isBlock);
bool AreTouchesBlocked();

} // namespace game
