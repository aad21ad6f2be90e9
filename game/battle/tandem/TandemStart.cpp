// From a whole chain to the Tandem's skill, and what that costs.
#include "game/battle/tandem/BattleTouchObj.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/rules/AbilitySlots.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/TandemNavi.h"
#include "game/sound/SoundManager.h"

namespace game {

namespace {

constexpr float SUCCESS_SECONDS = 0.5f; // for which the whole chain is on show
constexpr int TUTORIAL_TANDEM_DRAWN = 200;

} // namespace

void BattleTouchObj::AutoTandem(BattleCharaObj& actor)
{
    // The flag is up from StartTandem until CoTandem is through with the staging, so a second
    // Tandem cannot start in between.
    if (isTandemEffect)
        return;
    NotTandemSkill();
    StartTandem(actor, actor.tandemRequireCount);
}

void BattleTouchObj::StartTandem(BattleCharaObj& owner, int stones)
{
    // Raised before the task runs, because CoTandem may wait for other effects and AutoTandem must
    // already be turned away by then.
    isTandemEffect = true;
    navi->HideBackDrop();
    Run(CoTandem(owner, stones));
}

// Shows the finished chain, stages the cut-in and starts the owner's skill. The fight can end
// during any of the waits, which is why its state is asked for again after them instead of being
// kept from the start.
Task BattleTouchObj::CoTandem(Ref<BattleCharaObj> owner, int stones)
{
    co_await CoAwaitOtherEffects();
    if (Manager().isTutorial2) {
        Fight().tutorial2->NextPhase();
        co_await Fight().tutorial2->CoSendTutorialID(TUTORIAL_TANDEM_DRAWN);
    }
    if (!AreMonstersDown()) {
        PlaySound("SE_Tandem_Success");
        Fight().cutin->linkCutin->LoadAhead(*owner);
        co_await Seconds(SUCCESS_SECONDS);
        // Another effect or the menu may have come up during the half second.
        co_await CoAwaitOtherEffects();
    }
    NotTandemSkill();
    const bool isFighting = Fight().mainLoop && !AreMonstersDown() && !AreUnitsDown();
    // The staging is not even begun when the fight is over, as the right side is then skipped.
    const bool isStaged = isFighting && co_await CoStageTandem(owner);
    isTandemEffect = false;
    if (!isStaged)
        co_return;
    // Noted for LinkConsumption, which takes the stones off the stock. A Tandem that was not
    // staged has returned above and notes no cost.
    tandemCnt = stones;
    BattleCoSkill& skill = *Fight().skill;
    skill.Run(skill.Coroutine(owner, TargetIndex(), linkDataArray.at(owner->selfIndex)->skill_type));
}

Task BattleTouchObj::CoAwaitOtherEffects()
{
    co_await While([this] { return Fight().IsSummonPlaying() || Manager().menuPause; });
}

// Whether, after the wait for another's, the owner was still there to lead it and a monster to meet it.
TaskOf<bool> BattleTouchObj::CoStageTandem(Ref<BattleCharaObj> owner)
{
    BattleTarget& target = *Fight().target;
    BattleLinkCutin& linkCutin = *Fight().cutin->linkCutin;
    BattleUtils::ObjectInvisible(Manager());
    target.SetTargetMarker(-1);
    co_await linkCutin.CoWait();

    // Asked only after the wait, during which the owner or the last monster may have fallen.
    const bool isStaged = owner->IsAlive() && !AreMonstersDown();
    isConsumption = false;
    if (isStaged) {
        if (owner->model)
            owner->model->SetDegrees({});
        owner->tandemEntry = true;
        Manager().gamePause = true;
        Show(skipArea);
        co_await linkCutin.Run(linkCutin.CoSet(owner));
        Hide(skipArea);
    }
    // Reached with or without a cut-in, so that what was hidden at the top comes back either way.
    BattleUtils::ObjectVisible(Manager());
    target.SetTargetMarker(target.index);
    target.SearchTarget();
    co_return isStaged;
}

void BattleTouchObj::TouchWindow()
{
    if (!FindManager())
        return;
    Fight().cutin->linkCutin->effectStop = true;
    Fight().cutin->linkCutin->StopEffectSound();
}

// Settles the cost that CoTandem noted. Without an actor there is no ability to halve it, and the
// full number is taken.
void BattleTouchObj::LinkConsumption(const BattleCharaObj* actor)
{
    const int halving =
        actor ? BattleUtils::CompareAbilityArrayAllAdd2(*actor, SkillParam::StatusType::TANDEM_CONSUMPTION_HALF) : 0;
    // Rounds up: 5 stones become 3, and a single one still costs 1.
    if (halving > 0 && BattleUtils::Roll(halving))
        tandemCnt = (tandemCnt + 1) / 2;
    isConsumption = false;
    // The exchange empties the count, so a second call takes nothing more.
    LinkConsumptionSkill(actor, std::exchange(tandemCnt, 0));
}

void BattleTouchObj::LinkConsumptionSkill(const BattleCharaObj*, int stones)
{
    Fight().footer->linkstock->SetNumberDown(stones);
}

} // namespace game
