// The words that sweep over the battle: start, boss, wave, clear and game over.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class AnimatorWrapper;
class MyNumber;

class BattleCutinObj : public Component {
public:
    // Shows it, plays the state and hides it. The task must run on another object.
    Task CoPlay(std::string name);

    Ref<AnimatorWrapper> animatorWrapper;

    DESCRIBE(BattleCutinObj, (Component), animatorWrapper)
};

class BattleCutinWave : public BattleCutinObj {
public:
    void Set(int v, int max); // each at most 99

    Ref<MyNumber> present, last;

    DESCRIBE(BattleCutinWave, (BattleCutinObj), present, last)
};

} // namespace game
