// The burst of light under which a completed map gives way to the next. It plays whenever its object is shown, and its
// animation tells how far it has come.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game::EvolTree {

class EvolTreeAllEffect : public Component {
public:
    static constexpr auto SE_ALL_EFFECT = "se_eff046";

    enum class Phase { AnimStart, BeforeIconChange, AfterIconChange, AnimEnd };

    bool HasReached(Phase wanted) const { return phase >= wanted; }

private:
    void OnEnable() override { phase = Phase::AnimStart; }
    void CallAnimEventPlaySE();
    void CallAnimEventIconHidden() { phase = Phase::BeforeIconChange; }
    void CallAnimEventIconShow() { phase = Phase::AfterIconChange; }
    void CallAnimEventEnd() { phase = Phase::AnimEnd; }

    Phase phase = Phase::AnimStart;

    DESCRIBE(EvolTreeAllEffect, (Component), CallAnimEventPlaySE, CallAnimEventIconHidden, CallAnimEventIconShow,
        CallAnimEventEnd)
};

} // namespace game::EvolTree
