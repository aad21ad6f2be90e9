// The window that sells diamonds, which the CostManager owns. Not built yet.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BuyDiamondWindow : public Component {
public:
    void Open(Callback<> onComplete);
    void OpenCheckAgeWindow(Callback<bool> onResult);

    int monthLimitPrice = 0; // what may still be spent this month

    DESCRIBE(BuyDiamondWindow, (Component))
};

} // namespace game
