// The stamps that the members of a union battle send each other. So far there are none.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleStamp : public Component {
public:
    void InitStamp() { NOT_BUILT("the stamps of a union battle"); }
    void Restart() {} // after a continue
    void ButtonShowHide(bool isShown) {}
    void StampWindowHide(bool isShown) {} // the button, and the stamps on show
    void StampWindowShowHide(bool isShown) {} // the list to choose from
    bool IsWindowShown() const { return false; }

    DESCRIBE(BattleStamp, (Component))
};

} // namespace game
