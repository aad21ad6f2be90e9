// A union, raid or labyrinth boss's special action, and the gauge of its prevention. So far it never comes.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleCharaObj;

class BattleUnionAction : public Component {
public:
    void InitStart() {}
    void Init(BattleCharaObj& boss) { NOT_BUILT("a boss's special action"); }
    void Clear() {}
    void GaugeValue(BattleCharaObj& attacker, bool skill, bool tandem, bool summon, int damageCount) {}

    bool isCountDown = false;
    int number = 0; // special actions that were not prevented
    int totalPreventPoint = 0;

    DESCRIBE(BattleUnionAction, (Component))
};

} // namespace game
