// The fixture of the tests of a raid battle against the first sample boss, which the server knows of.
#pragma once

#include "tests/support/BattleScene.h"

namespace game {

class RaidScene : public BattleScene {
public:
    void HandOverRaid(const Sortie& sortie = {});
    void EnterRaid(); // returns when the fight has begun
};

} // namespace game
