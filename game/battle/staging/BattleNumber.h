// The number that pops up over an actor who is hit or healed. It is a member of the battle's pool: it shows itself in
// `Set`, follows its point of the field, and hides about a second later.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace engine {
class Graphic;
}

namespace game {

class BattleCharaObj;
class MyNumber;

class BattleNumber : public Component {
public:
    enum class Type { NORMAL, HEAL, WEAK, RESIST, TOTAL_DAMAGE };

    struct Param {
        int v = 0; // 0 is a miss, unless the actor's damage was cut to nothing
        Type type = Type::NORMAL;
        bool critical = false;
        Vec3 pos{0}; // in the world
        int id = -1; // of the attack
        bool rand = false; // a little aside, as another number stands there
        int sortIndex = 0;
        bool skill = false, poison = false, tandem = false, summon = false, burstSummon = false;
        bool isPartsAttack = false;
    };

    void Init();
    void Set(BattleCharaObj& charaObj, const Param& param);
    // Ends it, and takes it back from a monster's box.
    void WaveClear();

    int id = -1; // -1 while it is free

private:
    enum DigitSet { Normal, Heal, Weak, Resist, Skill };

    void OnLateUpdate() override;
    Vec3 PointFor(const Param& param) const;
    void ShowMarks(const Param& param);
    bool StandsInBox() const;
    void Follow();
    void BackToPool();
    Task CoRoll(Param param, DigitSet set);
    static DigitSet SetFor(const Param& param);

    std::vector<Ref<MyNumber>> numberArray; // by DigitSet
    Ref<Object> missImage, criticalImage;
    Ref<Graphic> advantageImage, disadvantageImage;

    Ref<Object> pool; // while it stands in a monster's box
    TaskHandle roll;
    Ref<BattleCharaObj> actor;
    Vec3 pos{0};

    DESCRIBE(BattleNumber, (Component), numberArray, missImage, criticalImage, advantageImage, disadvantageImage)
};

} // namespace game
