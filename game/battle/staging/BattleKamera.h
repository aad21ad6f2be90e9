// The two things that turn the camera by themselves.
#pragma once

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleCharaObj;

// While it runs, eases `moveObj` to its stand and keeps it facing the head of the targeted monster.
class BattleKamera : public Component {
public:
    // Finds the heads, when a wave's models have come.
    void SetFindObj();
    void SetParam(const BattleCharaObj& charaObj);
    void Set(int idx) { index = idx; }
    void SetFix(); // without easing
    void Lerp(float a);

    Ref<Object> lookAtObj, moveObj;
    Ref<Object> positionObj, position2Obj; // the stand on normal and on special maps
    bool run = false;
    float offsetY = 0.35f; // the height looked at
    Vec3 offset{0}, positionOffset{0};
    float motionSync = 1; // how much of the head's movement is followed
    float smooth = 5;

private:
    struct Head {
        Ref<Object> object;
        Vec3 foundAt{0};
    };

    void OnUpdate() override;
    const Head* Followed() const;
    void Aim();

    std::array<Head, 3> heads;
    int index = -1;
    float unsteppedSeconds = 0;

    DESCRIBE(BattleKamera, (Component), lookAtObj, moveObj, positionObj, position2Obj)
};

// While it runs, keeps its object facing the target.
class BattleLookAt : public Component {
public:
    Ref<Object> targetObj;
    bool run = false;
    float z = 0.1f; // how far the camera stands from its node in a unit's cut-in

private:
    void OnLateUpdate() override;

    DESCRIBE(BattleLookAt, (Component), z)
};

} // namespace game
