// What the parts of the battle's interface share: the way to the battle that they belong to. It is found on first use,
// so that their templates stand by themselves.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class Battle;
class BattleCharaObj;
class BattleManager;
struct SaveQuestBattle;

class HudPart : public Component {
protected:
    BattleManager* FindManager() const; // null outside a battle
    // These raise outside a battle.
    BattleManager& Manager() const;
    Battle& Fight() const;
    BattleCharaObj& UnitAt(int slot) const;
    bool AreUnitsDown() const;
    bool AreMonstersDown() const;
    bool IsTandemEntered() const;

    static SaveQuestBattle& Record();
    static bool IsUnion();
    static bool IsRaid();
    static bool IsLabyrinth();

    // Whether a finger at the pointer's place would land on that object or below it, and on nothing that covers it.
    static bool IsPointerOn(const Object& object);

private:
    mutable Ref<BattleManager> manager;

    DESCRIBE(HudPart, (Component))
};

} // namespace game
