// What the parts of the battle's interface share: the way to the battle that they belong to. It is found on first use,
// so that their templates stand by themselves.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Group;
}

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

    // The frontmost object that takes touches where the finger is, or null.
    static Object* UnderPointer();
    // Where a point of the field appears in an object of the interface.
    Vec3 SeenIn(const Object& space, Vec3 fieldPoint) const;
    // What is not shown goes on working, but lets touches through.
    static void Reveal(Group& group, bool isShown);

private:
    mutable Ref<BattleManager> manager;

    DESCRIBE(HudPart, (Component))
};

} // namespace game
