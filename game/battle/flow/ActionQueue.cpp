// The two queues, drained one action at a time. A monster's skill goes before a unit's, and both go before the next
// normal attack. Attacks overlap, since the queue only waits a moment after starting one; skills never do.
#include "game/battle/flow/Battle.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/rules/Affinities.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/Anime.h"
#include "game/framework/kro/Gacha.h"

namespace game {
namespace {

using namespace BattleUtils;

// Gives a wait that lasts as long as a tandem is entered. It holds a reference into the battle's
// cut-in, so it is meant to be awaited at once.
auto NoTandem(const Battle& battle)
{
    return While([&tandem = *battle.cutin->linkCutin] { return tandem.IsEntry(); });
}

// The entry is copied because pop_front destroys it. The queue must not be empty.
template <class Entry>
Entry TakeFirst(std::deque<Entry>& queue)
{
    const Entry first = queue.front();
    queue.pop_front();
    return first;
}

Task CoSkillAuto(Battle& battle)
{
    if (!Share::Get().save.config.skillAuto)
        co_return;
    BattleLinkStock& stock = *battle.footer->linkstock;
    // The tandem's automatic run goes on beside the loop below, which is why each unit waits for
    // NoTandem first.
    stock.Run(stock.CoTandemAutoRun());
    for (BattleCharaObj* unit : battle.Units()) {
        if (!unit->IsAlive() || IsSkillNG(*unit->chara) || SaveQB().summon.entry)
            continue;
        co_await NoTandem(battle);
        // Asked only after the wait, during which the unit's marker may have come on or the last
        // monster may have died.
        if (!unit->UnitInfo().wait->IsActive() && !CheckAnnihilation(battle.Monsters()))
            battle.Run(battle.footer->unitDeck.touchObj->CoPlay(unit));
    }
}

// It is a task of its own, so that a fault in it costs only that skill.
Task CoUseSkill(BattleCharaObj& user, int targetIndex)
{
    BattleCoSkill& runner = *user.GetBattle().skill;
    // The handle is kept so that the outcome can be asked for after the wait; only a failed skill
    // needs StopSkill.
    const TaskHandle use =
        runner.Run(runner.Coroutine(user, targetIndex, runner.NONE, runner.NONE, user.chara->skill.isChargeSkill));
    co_await use;
    if (use.HasFailed())
        BattleCoSkill::StopSkill(user);
}

// At most one.
Task CoSkillMonster(Battle& battle)
{
    for (BattleCharaObj* monster : battle.Monsters()) {
        const BattleClass::Skill& skill = monster->chara->skill;
        // -1 stands both for a monster with no skill to use now and for one that finds no unit to
        // aim at.
        const int victim =
            monster->IsAlive() && skill.entry && !skill.play ? battle.UnitTargetIdx(monster->selfIndex) : -1;
        if (victim == -1)
            continue;
        co_await battle.CoMotionWait(monster);
        battle.activeTimePause = true;
        co_await NoTandem(battle);
        // The monster may have died during the two waits. The pause is lifted and Dead is called
        // in either case.
        if (monster->IsAlive())
            co_await CoUseSkill(*monster, victim);
        battle.activeTimePause = false;
        battle.Dead();
        co_return;
    }
}

Task CoUnitSkill(BattleCharaObj& unit, int targetIndex)
{
    Battle& battle = unit.GetBattle();
    // The entry has already left the queue, so a unit that may not use its skill loses this
    // request, along with its marker and its charge.
    if (IsSkillNG(*unit.chara)) {
        Hide(unit.UnitInfo().wait);
        unit.chara->skill.isChargeSkill = false;
        co_return;
    }
    battle.activeTimePause = unit.chara->skill.entry = true;
    battle.skillCharaObj = unit;
    Show(unit.UnitInfo().wait);
    co_await CoUseSkill(unit, targetIndex);
    battle.skillCharaObj = nullptr;
    co_await Seconds(Battle::skillInterval);
    // Reads the flag and resets it in one step, so one emptied target causes one new search.
    if (std::exchange(unit.skillTargetEmpty, false))
        battle.target->SearchTarget();
    battle.activeTimePause = false;
    battle.Dead();
}

// Each round lets at most one monster go first, then one unit. With two unit skills waiting, up to
// three monster skills can fit in: before each of them and once before the return.
Task CoSkillList(Battle& battle)
{
    while (true) {
        co_await While([&] { return battle.IsMenuPause(); });
        co_await CoSkillMonster(battle);
        if (battle.skillObjList.empty())
            co_return;
        co_await NoTandem(battle);
        co_await battle.cutin->linkCutin->CoDamaging();
        co_await NoTandem(battle);
        // The queue may have been emptied during the waits, and TakeFirst needs an entry. Starting
        // over also asks for the menu pause again.
        if (battle.skillObjList.empty())
            continue;
        if (const auto [unit, targetIndex] = TakeFirst(battle.skillObjList); unit->IsAlive())
            co_await CoUnitSkill(*unit, targetIndex);
    }
}

Task CoNextAttack(Battle& battle)
{
    auto [attacker, victim] = TakeFirst(battle.attackObjList);
    // The target aimed at now replaces the one stored when the attack was queued; monsters keep
    // theirs.
    if (attacker->IsUnit() && battle.target->Aimed())
        victim = battle.target->Aimed();
    // An attack on one who has died meanwhile is wasted, not turned on another.
    if (!attacker->IsAlive() || (!victim->IsAlive() && !battle.GetTargetChara(*attacker)))
        co_return;
    battle.activeTimePause = true;
    // Not awaited: the pause covers only attackInterval, and the attack itself may last longer
    // than that.
    battle.Run(battle.CoAttack(attacker, victim));
    co_await Seconds(Battle::attackInterval);
    battle.activeTimePause = false;
    battle.Dead();
}

} // namespace

// Without attacks in the queue, the waiting skills are worked off once. Otherwise skills get their
// turn before each attack, and the queue is checked again after them because it may have changed
// meanwhile.
Task Battle::CoQuickEntry()
{
    if (SaveQB().summon.entry)
        co_return;
    co_await CoSkillAuto(*this);
    if (attackObjList.empty())
        co_return co_await CoSkillList(*this);
    while (!attackObjList.empty()) {
        co_await While([&] { return SaveQB().summon.entry || IsMenuPause(); });
        co_await NoTandem(*this);
        co_await CoSkillAuto(*this);
        co_await CoSkillList(*this);
        if (!attackObjList.empty())
            co_await CoNextAttack(*this);
    }
}

// A giant finishes its attack first.
Task Battle::CoMotionWait(Ref<BattleCharaObj> actor)
{
    const auto isStriking = [&] {
        const std::string state = Kro::Anime::GetCurrentClipName(actor->motion->animator);
        return state == BattleMotion::ATTACK || state == BattleMotion::SKILL;
    };
    // Adds up only the time in which the motion stands still, and gives up beyond 0.3 seconds.
    // With frames of 0.125 seconds the third still frame makes 0.375 and ends the wait. An actor
    // that is not striking costs no frame at all.
    for (float still = 0; !IsReaction(*actor) && actor->IsAlive() && isStriking() && still <= 0.3f;
        co_await NextFrame())
        still += actor->motion->IsPlaying() ? 0 : Clock::Delta();
}

// More than a lookup: for a monster each call picks anew, and for a unit whose target is dead it
// calls Next, so Aimed has to be read again afterwards. Null means that there is nobody to attack.
BattleCharaObj* Battle::GetTargetChara(const BattleCharaObj& attacker)
{
    if (attacker.IsMonster()) {
        const int slot = UnitTargetIdx(attacker.selfIndex);
        return slot == -1 ? nullptr : &PriorityTargetJob(attacker, *Units()[slot]);
    }
    BattleCharaObj* aimed = attacker.IsUnit() ? target->Aimed() : nullptr;
    if (!aimed || aimed->IsAlive())
        return aimed;
    return target->Next() == -1 ? nullptr : target->Aimed();
}

// Weighs the living units by their hate towards this monster plus the limited bonus. The floor of
// 1 keeps each of them in the draw: 30 + 20 weighs 50, while 10 - 40 weighs 1 instead of -30.
// Callers take -1 as no unit.
int Battle::UnitTargetIdx(int monsterSlot) const
{
    Kro::Gacha::Weights weights;
    for (const BattleCharaObj* unit : Units()) {
        const Chara& chara = *unit->chara;
        if (unit->IsAlive())
            weights[unit->selfIndex] =
                std::max(float(chara.hateArray.at(monsterSlot)) + float(chara.buffParam.hateLimited), 1.0f);
    }
    return Kro::Gacha::Key(weights);
}

} // namespace game
