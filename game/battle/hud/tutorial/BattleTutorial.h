// The script of the first tutorial battle: a memory in fourteen cuts, in which the player fires one skill and calls one
// summon. Nothing in it can be won or lost. It ends with its last cut or the skip button, and leads to the Main scene.
//
// A phase ends by its timer. Some then hold the script, and the next phase waits until the battle calls `Play` or one
// of the sequences (BattleTutorialSequences.cpp) moves it on. Once the script is over, no sequence changes the phase.
// The field's one camera is hung into each cut's rig in turn. A spectacle that cannot be fetched is left out.
#pragma once

#include "game/battle/hud/HudPart.h"

namespace engine {
class Image;
}

namespace game {

class TutorialQuotes;

class BattleTutorial : public HudPart {
public:
    enum Phase : int {
        Opening,
        BlackSummonEntry,
        BlackSummon,
        MiriaResolve,
        UnitSkill,
        UnitSkillEffect,
        BlackSummonDead,
        EnemySkill,
        EnemySkillEffect,
        MiriaDamage,
        Summon,
        SummonEffect,
        GodDamage,
        LastCut,
        End
    };
    static constexpr int DAMAGE = 99999; // before the variance

    void Init();
    Task CoBeginTutorial(); // loads the summon and the three great skills
    void BeginTutorial();
    Task FadeIn();
    void OnSkipTutorial();

    void Play() { startFlag = true; }
    void Stop() { startFlag = false; }
    void PlayCameraCut(); // enters the next phase
    void NextPhase();
    void ForceNext(); // as the timer would
    void ForceNextPhase(); // does what the hand points at

    Task MiriaSkillRun(Ref<BattleCharaObj> selfCharaObj);
    Task MiriaSkillEnd();
    Task GodSkillRun(Ref<BattleCharaObj> selfCharaObj);
    void NidoSkilBegin();
    Task NidoSkillEnd();
    // Only the number.
    void ShowDamage(BattleCharaObj& victim, const BattleCharaObj& attacker, int damage, bool critical);

    int phase = -1;
    bool startFlag = false; // the timer runs
    bool isSummonTap = false, isSummonEnd = false; // the summon may be called, and has been
    bool isUnitSkill = false;
    // The monsters' two skills: each has been used, and has been cued.
    bool isBlackSummonSkill = false, isBlackSummonOnce = false, isEnemyskill = false, isEnemyskillOnce = false;

private:
    // Where the actors stand in a cut.
    static constexpr auto unitObj = "unit_01", monsterObj = "God_01";
    static constexpr auto enemySummonObj = "BlackNido_01", summonObj = "WhiteNido_01";

    void OnUpdate() override;
    void RunTimer();
    void ShowHand();
    Task CoEndTutorial();

    void ShowCut();
    void CamaraHide();
    void Film(Object& stage) const;
    void ShowUi(bool isShown);
    void ShowNumbers() const;
    void ShowActor(BattleCharaObj& actor, bool isShown, const char* marker) const;
    void StartPhaseSequence();

    Task CoEnemySummonEntry();
    Task CoEnemySummonDead();
    Task CoNidoEntry();
    Task CoShowHit(Ref<BattleCharaObj> victim, Ref<BattleCharaObj> attacker, float delay);
    void BeginSpectacle(Object* spectacle);
    void EndSpectacle(Object* spectacle) const;
    void ShowMap(bool isShown) const;

    Ref<Image> blackFade;
    Ref<Object> cameraCutRoot, letterbox, caption, whiteFade, handImage, skillHint, summonHint, skipButton;
    std::vector<Ref<Object>> cutObjArray;
    Ref<TutorialQuotes> quotes;

    Ref<BattleCharaObj> miria, enemyGod, enemySummon, nido;
    Ref<Object> miriaSkillEffect, godSkillEffect, nidoSkillEffect;
    float sec = 0, maxSec = 0; // what is left over of `sec` when a sequence ends a phase counts for the next
    bool isWaitEnd = false; // what the hand pointed at has been done
    bool isTutorialBattleEnd = false;

    DESCRIBE(BattleTutorial, (HudPart), blackFade, cameraCutRoot, letterbox, caption, whiteFade, handImage, skillHint,
        summonHint, skipButton, cutObjArray, quotes, OnSkipTutorial)
};

} // namespace game
