// Bringing the scene to the state of the save record, and storing the last moment when the game is put aside. A fresh
// wave starts the same way as a stored one.
#include "game/battle/flow/Battle.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/coop/UnionBattleCheer.h"
#include "game/battle/hud/coop/UnionBattleRetire.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/staging/BattleBreakGauge.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/records/battle/MonsterData.h"

namespace game {
namespace {

using namespace BattleUtils;

constexpr float UNION_RESUME_LIMIT = 30; // seconds away, from which on the boss's attacks are not made up for

void ResumeActors(const Battle& battle)
{
    for (BattleCharaObj* monster : battle.Monsters()) {
        // The start of a wave comes first, and the actor's Resume then works on top of it.
        monster->StartWaveMonster();
        monster->Resume();
    }
    for (BattleCharaObj* unit : battle.Units()) {
        unit->StartWaveUnit(true);
        unit->Resume();
        // With an hpMax of 1000 a unit is dying from 100 down; the |= keeps a flag that is already
        // set.
        unit->isDying |= unit->chara->hp <= ToInt64(static_cast<float>(unit->chara->hpMax) * 0.1f);
    }
}

void ResumeTarget(BattleTarget& target)
{
    // A reference, so the assignment at the end updates the record: the stored monster may be gone
    // or dead, and then the index can change here.
    int& stored = SaveQB().enemyTarget;
    target.SetNoAnim(stored);
    if (!target.Aimed() || !target.Aimed()->IsAlive())
        target.FootMarker();
    stored = target.index;
}

// The others have fought on.
void CatchUp(Battle& battle, float secondsAway)
{
    BattleCharaObj& boss = battle.Boss();
    const float period = boss.chara->atb.timeMax;
    // Being 20 seconds away at a period of 6 makes 3 attacks on each living unit; 30 seconds or
    // more make none. The test of the period prevents a division by 0.
    const int missed = secondsAway < UNION_RESUME_LIMIT && period > 0 ? ToInt(secondsAway / period) : 0;
    for (BattleCharaObj* unit : battle.Units()) {
        if (!unit->IsAlive())
            continue;
        for (int attack = 0; attack < missed; ++attack)
            battle.QueueAttack(boss, *unit);
        // Gets the whole time away, even when it is beyond the limit for the attacks.
        StatusRules::SuspendTime(*unit, secondsAway);
    }
}

void ResumeCoop(Battle& battle)
{
    const SaveQuestBattle& record = SaveQB();
    battle.RestoreContinueState();
    // RemainTime runs down, so the value stored by OnPause is the greater one: 300 stored and 280
    // now make 20 seconds away.
    if (const float secondsAway = record.suspendTime - battle.coUnion->RemainTime; secondsAway > 0)
        CatchUp(battle, secondsAway);
    if (IsQuest(QuestType::Union))
        battle.defeated->battleContinueWindow->UnionBattleRetireWindow->cheer->Resume();
    battle.coUnion->breakCount = record.breakCount;
    battle.header->monsterDeck.unionAction->number = record.actionCount;
}

} // namespace

void Battle::Resume()
{
    // Comes first, because CatchUp queues new attacks further on, which a later clearing could
    // remove.
    ClearQueues();
    SaveQB().summon.entry = false; // a summon that was cut short doesn't go on
    ResumeActors(*this);
    // Needs the actors resumed, since it asks whether the stored target is still alive.
    ResumeTarget(*target);
    footer->summon->Init();
    footer->summon->Resume();
    footer->linkstock->Resume();
    if (IsCoop())
        ResumeCoop(*this);
    if (IsCoop() || specialMap)
        ShowBreakGauge(SaveQB().breakCount);
    footer->linkstock->CheckTandem();
    footer->linkstock->Add(0);
}

void Battle::ClearQueues()
{
    attackObjList.clear();
    // The exchange empties the list at once, while the old entries remain at hand for hiding the
    // wait sign of each queued actor.
    for (const BattleClass::SkillObj& queued : std::exchange(skillObjList, {}))
        Hide(queued.selfCharaObj->UnitInfo().wait);
}

void Battle::RestoreContinueState()
{
    const SaveQuestBattle& record = SaveQB();
    coUnion->continueCount = record.continueCount;
    coUnion->allDeadCount = record.allDeadCount;
    coUnion->isContinue = record.isContinue;
    defeated->isAllDead = record.isAllDead;
    defeated->battleContinueWindow->UnionBattleRetireWindow->isHostWait = record.isHostWait;
}

void Battle::ShowBreakGauge(int breakCount)
{
    // Without the boss's data there is no break_pt to measure its points against, so the gauge is
    // left as it is.
    if (const MonsterData* boss = Boss().mdata)
        header->breakGauge->Set(Boss().chara->monster.breakMode.param, boss->break_pt, breakCount);
}

void Battle::OnPause(bool paused)
{
    SaveQuestBattle& record = SaveQB();
    // While the party is being built, its actors don't match the record yet.
    if (!paused || manager->isTutorial || manager->isTutorial2 || !record.initOnce || startTime)
        return;
    // The co-op clock is stored for ResumeCoop, which works out from it how long the player was
    // away.
    if (IsCoop())
        record.suspendTime = coUnion->RemainTime;
    else
        SetMissionFlag();
    record.enemyTarget = target->index;
    record.resumeReq = true;
    Share::Get().FileSaveQB();
}

} // namespace game
