// The player's target: the monster that the units attack and, on a boss with parts, which part. It also turns touches
// on the field into a change of target or into the details of the touched actor.
#pragma once

#include "engine/scene/Component.h"
#include "game/battle/flow/Side.h"

namespace game {

class BattleManager;

class BattleTarget : public Component {
public:
    static constexpr int ANY_PART = 99;

    void Set(int slot); // -1 hides it
    void SetNoAnim(int slot) { index = slot; }
    int Next(); // the first living monster from the present one on, or -1
    void SearchTarget(); // moves on if the present one is dead
    void FootMarker(); // the first living monster, without a marker
    void SetTargetMarker(int slot);
    void SetShow(bool flag); // hidden, it takes no touches
    void Clear() { SetShow(false); }
    BattleCharaObj* Aimed() const; // null without a target; it may be dead

    void CheckTouch(BattleCharaObj& actor);
    void TouchModel(BattleCharaObj& actor); // the same, but the target stays
    void DetailFlag() { isDetail = true; }
    void ResetReleaseFlag(bool isReleased);
    void CloseDetailWindow();

    void ClearParts();
    void MonsterPartsTargetInit(BattleCharaObj& boss); // after `partsObjList` was filled
    void ChangePartsTarget(int number); // from 1; anything else is the body
    void TargetBody();
    void PartsDestroy();

    Ref<BattleManager> manager;
    int index = 0; // the slot of the wave; -1 for none
    Ref<BattleCharaObj> touchCharaObj;

    bool isBossParts = false;
    bool isBossPartsActive = false;
    bool isBossPartsSelect = false; // a part is chosen, not the body
    int bossPartsFlagCount = 0; // the one part that may be chosen, or ANY_PART
    int partsIndex = -1;
    int partsHp = 0;
    std::vector<Ref<Object>> partsObjList;
    Ref<Object> parentObj; // the chosen part
    Ref<BattleCharaObj> bossCharaObj;

private:
    void OnUpdate() override;
    Side Monsters() const;
    void FollowPart();
    void BeginTouch(Vec2 screenPoint);
    void TouchField(Vec2 screenPoint);
    void CheckPressTime();
    void DetailWindow();
    void TargetMarkerShow(Object& marker);

    Ref<Object> touchObject; // covers the field, behind all else of the interface
    Ref<Object> target2d; // over the chosen part
    bool isTouch = false, isDetail = false;
    float pressTime = 0;
    std::optional<float> releaseTime; // since the finger left the open details
    TaskHandle markerTask;

    DESCRIBE(BattleTarget, (Component), touchObject, target2d)
};

} // namespace game
