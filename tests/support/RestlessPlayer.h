// A player who taps, drags, types and presses the back key at random, and waits for no animation and no reply.
// Always the same one, unless TANDEM_SEED in the environment makes another.
#pragma once

#include "game/Prelude.h"
#include "tests/support/Stage.h"

#include <random>

namespace game {

class RestlessPlayer {
public:
    explicit RestlessPlayer(Stage& stage);

    // A handful of actions, each of a few frames.
    void Fidget();
    // A control that a finger would press now, or null.
    const Object* SomethingToTap();
    // The actions of the last two fidgets, for the message of a failure.
    std::string LatestActions() const { return earlier + actions; }

private:
    int Below(size_t count) { return static_cast<int>(dice() % count); }
    void DoSomething();
    void TapWithTwoFingers();
    Vec2 SomeControlsMiddle();

    Stage& stage;
    std::mt19937 dice;
    std::string earlier, actions;
};

} // namespace game
