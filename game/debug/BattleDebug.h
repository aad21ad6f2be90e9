// "Prefab/Debug/BattleDebug", to be put over a battle: switches for its rules, its state as text, and ways to try any
// skill, summon, model, map or quest. Ids that the tables lack are ignored.
#pragma once

#include "engine/ui/Group.h"
#include "engine/ui/Text.h"
#include "game/Prelude.h"
#include "game/battle/flow/Side.h"

#include <set>

namespace game {

class Battle;
class BattleDebugPad;

class BattleDebug : public Component {
public:
    static BattleDebug& Open();

    // For the pad.
    Task OnSkill(int id);
    void Summon(int id);
    Task CoLoadModel(Ref<BattleCharaObj> actor, int id);
    Task CoMapLoad(int id);

private:
    enum ParamLevel { NoParams, OnActors, DamageLog };

    void OnUpdate() override;
    void PaintSwitches();
    void ShowParams();
    std::string TestText() const;

    void OnDebugButton();
    void OnOffButton();
    void OnDamageButton();
    void OnMutekiButton();
    void OnRndButton();
    void OnCameraButton();
    void OnParamButton();
    void OnEffectButton(std::string name); // of its button
    void OnTestButton();
    void OnUnitDieButton();
    void OnMonsterDieButton() { HurtMonsters(1); }
    void OnMonsterDamageButton() { HurtMonsters(0.1f); }
    void HurtMonsters(float share);
    void OnCrashButton();
    void OpenPad(std::string mode);
    void OnUnitSkillButton();
    void OnMonsterSkillButton();
    void OnUnitEnemyButton() { isSkillEnemy = !isSkillEnemy; }
    Task CoDrawingTest();

    int testUnitModel = 80, testMonsterModel = 90069; // of the drawing test
    int paramCount = NoParams;
    bool isSkillEnemy = true, showsTest = false, isDrawingTest = false, isChanging = false;
    std::set<std::string> effects; // of the camera, that are on
    std::vector<Ref<Text>> paramLabels;
    Ref<Object> group, test;
    Ref<Group> canvasGroup;
    Ref<Text> debugText, damageText, mutekiText, cameraText, paramText, rndText, stateText, skillEnemyText, testText,
        note, paramLabel;
    Ref<BattleDebugPad> debugPad;

    DESCRIBE(BattleDebug, (Component), testUnitModel, testMonsterModel, group, test, canvasGroup, debugText, damageText,
        mutekiText, cameraText, paramText, rndText, stateText, skillEnemyText, testText, note, paramLabel, debugPad,
        OnDebugButton, OnOffButton, OnDamageButton, OnMutekiButton, OnRndButton, OnCameraButton, OnParamButton,
        OnEffectButton, OnTestButton, OnUnitDieButton, OnMonsterDieButton, OnMonsterDamageButton, OnCrashButton,
        OpenPad, OnUnitSkillButton, OnMonsterSkillButton, OnUnitEnemyButton, CoDrawingTest)
};

// Marks where each monster is attacked (blue) and hit (red).
class BattleDebugPosObj : public Component {
    void OnLateUpdate() override;
    void Set() { isDisp = !isDisp; }

    bool isDisp = false;
    std::vector<Ref<Object>> attackPosObjList, hitObjList; // by slot

    DESCRIBE(BattleDebugPosObj, (Component), attackPosObjList, hitObjList, Set)
};

Battle& DebuggedBattle(); // raises outside one
BattleCharaObj& FirstLiving(Side side); // or else the first

} // namespace game
