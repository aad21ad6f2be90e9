// A small number of the battle's interface: a treasure counter, or the minutes or seconds of a count-down.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;
class MyNumber;

class BattleIcon : public Component {
public:
    void Set(int value); // with a hop
    void Clear() { Set(0); }
    // While a treasure is on its way here.
    void TreasureAnimBegin();
    void TreasureAnimEnd();

    OptionalRef<AnimatorWrapper> animatorWrapper;
    Ref<MyNumber> number;

private:
    OptionalRef<Object> treasureAnim;

    DESCRIBE(BattleIcon, (Component), animatorWrapper, number, treasureAnim)
};

} // namespace game
