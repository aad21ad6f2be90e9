// A union, raid or labyrinth boss's special action. It is announced with a count-down and a gauge, which the
// players' hits empty: in time, and the boss is staggered; otherwise its skill fires.
//
// Whoever keeps the time (the server, or the raid's own timer) tells it through `SetSkill` and has the last word on
// whether it fired.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Animator;
class Text;
} // namespace engine

namespace game {

class GaugeGeneral;
class MyNumber;
struct SkillData;

class BattleUnionAction : public HudPart {
public:
    enum class BossAura { RedFire, BlueBarrier, PurpleFog, GreenWind, RedThunder };

    static int GetTime(const SkillData& skill); // the seconds that it is in force

    void InitStart() { auraCount = 0; }
    void Init(BattleCharaObj& boss); // until then nothing is announced
    void Clear();

    // A new `count` begins a warning. `preventPoint` is what is still to be dealt, `firedCount` how often it has fired.
    void SetSkill(int count, float time, int aura, int preventPoint, int skillId, float actionEndTime, int firedCount);
    void GaugeValue(BattleCharaObj& attacker, bool skill, bool tandem, bool summon, int damageCount);
    void AddGaugeValue(int points);
    void ResumeSkill(int skillId, float time);

    bool isCountDown = false;
    bool isInvocation = false;
    int number = 0; // special actions that were not prevented
    int totalPreventPoint = 0;

private:
    void OnUpdate() override;
    void CountDown();
    void ShowSeconds();
    void Warn(float time, int preventPoint);
    void AnnouncePart();
    Task CoLightPart(std::string effectKey);
    void SetLog(const std::string& text);
    void SkillPrevent();
    Task CoSmash();
    void SpecialSkillInvocation();
    void SpecialBuff(const SkillData& skill);
    Task SpecialAttack(const SkillData* skill);
    Task CoStrikeParty(const SkillData* skill);
    Task CoAutOff(float time);

    Ref<GaugeGeneral> SpecialSkillGauge;
    Ref<Object> warning, textBox, hideObj;
    Ref<MyNumber> warningTimeNumber;
    Ref<Text> poweUptext;
    Ref<Animator> smashAnimator;

    Ref<BattleCharaObj> bossCharaObj;
    TaskGroup aftermath; // of a skill that has fired
    BossAura auraType{};
    int auraCount = 0, auraSkillId = 0;
    int damagePoint = 0, tmpNumber = 0; // as last told
    float countDownTime = 0;
    bool isNetworkTime = false; // the time is over, and the verdict is awaited

    DESCRIBE(BattleUnionAction, (HudPart), SpecialSkillGauge, warning, textBox, hideObj, warningTimeNumber, poweUptext,
        smashAnimator)
};

} // namespace game
