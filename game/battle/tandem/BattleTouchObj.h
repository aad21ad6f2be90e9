// Turns touches on the party's deck into actions. A tap on a ready unit queues its skill; a press that lasts, or one on
// a unit that isn't ready, draws the chain of that unit's Tandem, which starts when it is whole and the stones suffice.
//
// Disabled, it takes no touches, and what it has started goes on.
#pragma once

#include "game/battle/hud/HudPart.h"
#include "game/battle/tandem/TandemChain.h"

namespace game {

class TandemNavi;
struct SkillData;

namespace BattleUtils {
const TandemSkillData* GetWeaponTandemSkillData(int id); // or null
const TandemSkillData* GetTandemSkillData(const BattleCharaObj* actor, int skillId); // the same
} // namespace BattleUtils

// By party slot.
struct TandemArray {
    bool isTandemOk = false; // any pattern fits
    std::array<bool, Tandem::PARTY_SLOTS> tandemOkArray{}; // the pattern fits the party, the fallen included
    std::array<bool, Tandem::PARTY_SLOTS> tandemAliveArray{}; // it fits the living

    bool IsAnyAlive() const;
};

class BattleTouchObj : public HudPart {
public:
    static constexpr float PRESS_TIME = 0.3f;

    void SetLink(); // once, when the party stands
    void Clear(); // lets go of the press and the chain
    Tandem::Party PartyNow() const;
    TandemArray CheckTandemPossible() const;
    static bool CheckCharaStop(const BattleCharaObj& actor); // it answers to no touch now

    // Queues a ready unit's skill, or begins its charge.
    Task CoPlay(Ref<BattleCharaObj> actor);
    Task CoChargeSkill(Ref<BattleCharaObj> actor, const SkillData* sdata, int slot);
    Task CoChargeSkill2(Ref<BattleCharaObj> actor); // watches a charge that has begun
    bool SkillCancelTap(BattleCharaObj& actor);
    void KeyInputSkill(int index); // as a tap on that slot
    void TestSkill() { KeyInputSkill(0); }
    void SkillMode(); // ends the press as a tap on the unit under the finger
    void ClearTap() { charaObj = nullptr; }

    bool IsIdle() const; // the fight goes on, no finger is at work, and no Tandem is starting
    void AutoTandem(BattleCharaObj& actor);
    // Pays for the running Tandem. A second call for the same one spends nothing.
    void LinkConsumption(const BattleCharaObj* actor);
    void LinkConsumptionSkill(const BattleCharaObj* actor, int stones);
    void TouchWindow(); // cuts the Tandem's staging short

    static void TandemSE(const std::string& key);
    static bool IsIconGrayscale(const BattleCharaObj& unit); // its portrait isn't drawn
    static std::string TextSplit(const std::string& text, int count); // a line break after so many characters
    int GetUnitMasterId(const Tandem::Entry& entry) const; // of the first member who is that character, or -1

    std::array<const TandemSkillData*, Tandem::PARTY_SLOTS> linkDataArray{};
    bool pause = false; // while the stamps are open
    bool isTandemEffect = false; // a Tandem is starting
    bool isConsumption = false;

private:
    void OnUpdate() override;
    void OnDisable() override { NotTandemSkill(); }
    void InitTouchParty();

    bool IsUpdateStop() const;
    static bool IsSkillReady(const BattleCharaObj& actor);
    bool CheckLinkCharaDead() const;
    BattleCharaObj* HitTestCharaObj() const;
    void BeginPress();
    void TimePress();
    void LinkStart();
    void TandemMode();
    void LinkCheck(int slot);
    void AddTandemLine();
    void CheckTandemInvocation();
    void NotTandemSkill();

    void StartTandem(BattleCharaObj& owner, int stones);
    Task CoTandem(Ref<BattleCharaObj> owner, int stones);
    Task CoAwaitOtherEffects();
    TaskOf<bool> CoStageTandem(Ref<BattleCharaObj> owner);
    void Skill(BattleCharaObj* actor);
    int TargetIndex() const;

    Ref<TandemNavi> navi;
    Ref<Object> skipArea; // takes the tap that cuts a Tandem's staging short

    Tandem::Party members; // as they began the battle
    Ref<BattleCharaObj> charaObj; // the pressed unit, until the press becomes a tap or a chain
    float pressTime = 0;
    std::optional<TandemChain> chain;
    int tandemCnt = 0; // the stones that the running Tandem costs

    DESCRIBE(BattleTouchObj, (HudPart), navi, skipArea, TouchWindow, KeyInputSkill)
};

} // namespace game
