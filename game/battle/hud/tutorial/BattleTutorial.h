// The script of the first tutorial battle. So far it has no lines, and every step is over at once.
#pragma once

#include "engine/scene/Component.h"
#include "game/Prelude.h"

namespace game {

class BattleCharaObj;

class BattleTutorial : public Component {
public:
    static constexpr int SKILL_PHASE = 4; // the only one in which a unit may be tapped
    static constexpr int SUMMON_PHASE = 10;

    void Init() { NOT_BUILT("the first tutorial battle's script"); }
    Task CoBeginTutorial(); // says that the rest is still to come, and never ends
    void BeginTutorial() {}
    void Play() { startFlag = true; }
    void PlayCameraCut() {}
    Task FadeIn() { co_return; }
    Task MiriaSkillRun(Ref<BattleCharaObj> selfCharaObj) { co_return; }
    Task MiriaSkillEnd() { co_return; }
    Task GodSkillRun(Ref<BattleCharaObj> selfCharaObj) { co_return; }
    void NidoSkilBegin() {}
    Task NidoSkillEnd() { co_return; }

    int phase = SKILL_PHASE;
    // The monster's two skills: each has been used, and has been cued.
    bool isBlackSummonSkill = false, isBlackSummonOnce = false, isEnemyskill = false, isEnemyskillOnce = false;
    bool startFlag = false, isSummonTap = false;

    DESCRIBE(BattleTutorial, (Component))
};

} // namespace game
