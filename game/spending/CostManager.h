// The Main scene's one way to spend AP and diamonds, and to get more of them.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"
#include "game/ui/framework/SharedObject.h"

namespace game {

class CostManager : public Component {
public:
    static constexpr SharedObject SHARED = SharedAs("CostManager");

    Task CoInit();

    void RecoveryAP(bool isLessMessage, Callback<> onComplete = {});
    void OpenBuyDiamondWindow();
    // For when the purchase window has finished. Every change of page clears it.
    void SetBuyDiaComplete(Callback<> onComplete) { onBuyDiaComplete = std::move(onComplete); }

private:
    Callback<> onBuyDiaComplete;

    DESCRIBE(CostManager, (Component))
};

} // namespace game
