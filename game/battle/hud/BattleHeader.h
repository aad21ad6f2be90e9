// The top of the battle's interface: the status bar, the switches for automatic skills and speed-up, and what belongs
// to the monsters' side. It also counts down the time of union, raid and labyrinth battles; others end them.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Group;
class Image;
class Text;
class Toggle;
} // namespace engine

namespace game {

class BattleBreakGauge;
class BattleMonsterInfo;
class BattleStatusBar;
class BattleUnionAction;
class GaugeGeneral;

namespace BattleClass {

// The large panel of a single boss.
struct UnionStatus {
    Ref<Object> obj, groupBuff;
    Ref<GaugeGeneral> hpGauge;
    Ref<Image> classIconImage;
    DESCRIBE(UnionStatus, (), obj, groupBuff, hpGauge, classIconImage)
};

struct MonsterDeck {
    std::vector<Ref<BattleMonsterInfo>> monsterInfoArray;
    UnionStatus unionStatus;
    Ref<BattleUnionAction> unionAction;
    DESCRIBE(MonsterDeck, (), monsterInfoArray, unionStatus, unionAction)
};

} // namespace BattleClass

class BattleHeader : public HudPart {
public:
    static constexpr int HEX_SYSTEM = 60;

    // The switches take the player's settings. In union and raid battles speed-up is off and locked.
    void SetToggle();
    void SetToggleUnion();
    void TutorialHeader();
    void Tutorial2Header();

    void ShowHide(bool isActive); // union and raid battles keep their header
    void SetVisible();
    void SetInvisible();

    // The server's time if `time` has drifted from it, else `time`.
    float SyncTime(float time) const;
    void SetRaidEntryCount(int count, int max);

    BattleClass::MonsterDeck monsterDeck;
    Ref<BattleStatusBar> statusBar;
    Ref<BattleBreakGauge> breakGauge;
    Ref<Object> entry; // the count of a raid's participants
    int recvGameTime = 0; // whole seconds left, as the server last told

private:
    void OnUpdate() override;
    void OnSkillAutoToggle();
    void OnSpeedUpToggle();
    void AutoButtonToggleAnim();
    void SpeedUpButtonToggleAnim();
    void LockSwitches();
    int CountDownQuestType();
    void CountDownTime();
    bool IsLabyrinthTimeHeld() const;

    Ref<Toggle> skillAutoToggle, speedUpToggle;
    Ref<Text> entryText;
    Ref<Group> canvasGroup;
    int shownSeconds = -1;

    DESCRIBE(BattleHeader, (HudPart), monsterDeck, statusBar, breakGauge, entry, skillAutoToggle, speedUpToggle,
        entryText, canvasGroup, OnSkillAutoToggle, OnSpeedUpToggle)
};

} // namespace game
