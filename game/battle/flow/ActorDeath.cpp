// How an actor dies, and how it comes back. It is dead for the rules at 0 hit points, but its side is only beaten when
// this sequence has ended.
#include "game/battle/flow/BattleCharaObj.h"

#include "engine/hits/HitBox.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleResource.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/MonsterBehaviour.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/flow/TreasureBoxes.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/rules/Parameters.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleLinkCutin.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/sound/SoundManager.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/models/ModelLooks.h"

namespace game {
namespace {

// In percent of a Tandem stone.
constexpr int GAIN_FOR_MONSTER = 20, GAIN_FOR_UNIT = 50;

// Hidden effects stand still, and the battle's end waits for them: they must come back even if the shot is cut short.
class EffectsOutOfSight {
public:
    // Hiding happens on construction, so the effects are out of sight for exactly as long as the
    // object lives.
    EffectsOutOfSight(Ref<Object> root, BattleEffectManager& effects) : root(root), effects(effects)
    {
        SetShown(false);
    }
    // A copy would show the effects again when it died, while the first object still meant them to
    // be hidden.
    EffectsOutOfSight(const EffectsOutOfSight&) = delete;
    ~EffectsOutOfSight() { SetShown(true); }

private:
    void SetShown(bool shown)
    {
        SetActive(root, shown);
        if (effects)
            effects->SetPlayersShown(shown);
    }

    Ref<Object> root;
    Ref<BattleEffectManager> effects;
};

} // namespace

// Runs the whole fall: deadEffect is set at the start and deadEnd at the end, with the credit, the
// greying, a boss's closing shot, the vanishing and the drops in between. The waits let other
// actors change state meanwhile, so conditions are asked again after them.
Task BattleCharaObj::CoDead()
{
    Battle& battle = GetBattle();
    // A lambda and not a stored flag, because other monsters may fall or appear during the waits
    // between its uses.
    const auto isWaveBeaten = [&] { return BattleUtils::CheckAnnihilation(battle.Monsters()); };
    tandemEntry = false;
    chara->deadEffect = true;
    co_await battle.cutin->linkCutin->CoWait(this);
    // In the second tutorial the blow that beats the wave skips this wait; in other battles it is
    // kept.
    if (!manager->isTutorial2 || !isWaveBeaten())
        co_await battle.cutin->linkCutin->CoDamaging();

    CreditDeath();
    EffctHide();
    Model2Grayscale();
    co_await Seconds(0.2f);
    if (IsMonster()) {
        // The closing shot needs a special model, a death motion with some length, and no other
        // monster left to fight.
        if (specialModel && motion->deathTime > 0 && isWaveBeaten())
            co_await CoBossFinish();
        PlaySound("Monster_Extinction");
    }

    // Asked once more after the closing shot and then kept, so that the wait below and the drops
    // work from the same answer.
    const bool isAllDie = isWaveBeaten();
    Vanish();
    // Several monsters can be falling at once. The last drops wait until no monster has deathWait
    // set; this actor's own was cleared at the end of CoBossFinish.
    if (isAllDie)
        co_await While(
            [&] { return std::ranges::any_of(battle.Monsters(), [](auto& other) { return other->deathWait; }); });
    if (IsMonster()) {
        co_await Seconds(0.4f);
        tresure->Run(tresure->CoDrops(isAllDie, false));
    }
    co_await Seconds(IsMonster() ? 2 : 1);

    chara->deadEnd = true;
    Model2NotActive();
    // The waits above leave time for a unit to get hit points back. Reappear then clears deadEnd
    // again in the same step, so a living unit is not left marked as fallen.
    if (IsUnit() && IsAlive()) { // revived meanwhile
        Reappear();
        UnitInfo().UnitNormal();
    }
}

// By these amounts five monsters or two units make up one Tandem stone. Only a unit's death also
// files the record here; a monster's just raises the count in it.
void BattleCharaObj::CreditDeath()
{
    GetBattle().footer->linkstock->Add(IsMonster() ? GAIN_FOR_MONSTER : GAIN_FOR_UNIT);
    if (IsMonster()) {
        ++SaveQB().knockDownCount;
        Share::Get().soundMgr->Stop("Berserk");
    } else {
        ++SaveQB().dieCount;
        Share::Get().FileSaveQB();
    }
    if (BattleTarget& target = *GetBattle().target; target.touchCharaObj == this)
        target.CloseDetailWindow();
}

// deathWait stays set from the bursts to the end of the camera shot, and CoDead of the other
// monsters holds on it.
Task BattleCharaObj::CoBossFinish()
{
    Battle& battle = GetBattle();
    BattleSummon& summon = *battle.footer->summon;
    battle.EndCamera();
    deathWait = true;
    for (int slot = 0; slot < BattleSummon::SLOTS; ++slot)
        summon.BurstFire(slot, false);
    co_await While([&] { return summon.IsPlay(); });
    if (BattleUtils::IsCoop())
        Show(model);
    battle.BossDeathSe();
    // Lives until the coroutine ends, so the effects return after the shot and after deathWait is
    // cleared.
    const EffectsOutOfSight hidden(manager->battle3d->effectRoot, battle.Effects());
    co_await Run(battle.Cameras().camera->CoCameraDeath(this));
    deathWait = false;
}

// A monster's effect is placed at its collider, which OnUpdate moves along with the mesh's root
// bone, so it appears where the body is and not where the actor stands.
void BattleCharaObj::Vanish()
{
    Model2NotActive();
    // Not awaited: the gauge goes half a second later while the death carries on. CoDead waits at
    // least a second after this, so its own Reappear comes after the hiding.
    Run(CoHpGaugeHide());
    const Object& place = IsMonster() ? boxCollider->Host() : Host();
    GetBattle().Effects().SetEffect(place.WorldPosition(), BattleEffectManager::GetGeneralDeathID(*this));
    boxCollider->SetEnabled(false);
    ClearATB();
}

Task BattleCharaObj::CoHpGaugeHide()
{
    co_await Seconds(0.5f);
    Hide(info->status);
}

void BattleCharaObj::EffctHide()
{
    behaviour->HideModeEffects();
    Hide(auraEffect);
    Hide(readyEffect);
}

// Greys the children of the info panel, not the model, and stops the active gauge, which makes
// Action return early. The rest goes through UnitInfo and is for units only.
void BattleCharaObj::Model2Grayscale()
{
    Utils::GrayChildren(info->Host(), manager->resource->grayscale);
    chara->atb.play = false;
    if (!IsUnit())
        return;
    Hide(UnitInfo().wait);
    UnitInfo().UnitDead();
    // An unfinished charge dies with the unit; left set, it would be taken up again by ResumeAlive
    // after a revival.
    chara->skill.isChargeSkill = false;
    chara->skill.chargeSkillWaitTime = 0;
    chara->skill.chargeSkillCount = 0;
    GetBattle().footer->linkstock->CheckTandem();
}

void BattleCharaObj::Model2NotActive()
{
    Hide(model);
    SetShadow(false);
}

// Undoes the marks of CoDead. The hit points must be set before the call, as ResetHpGauge reads
// them.
void BattleCharaObj::Reappear()
{
    chara->deadEffect = chara->deadEnd = false;
    Show(model);
    StandUp();
    Utils::GrayChildren(info->Host(), nullptr);
    Show(info->status);
    Show(info->status->hpGauge);
    ResetHpGauge();
    if (model)
        motion->Play(BattleMotion::IDLE);
}

void BattleCharaObj::Recovery()
{
    StatusRules::RestartClear(*this); // first, as it may bring the maximum back
    StatusRules::StatusTypeClear(*this, SkillParam::StatusType::CONTINUE_ATTACK_DAMAGE);
    chara->status.ContinueAttackDamageClearAll();
    chara->hp = chara->hpMax;
    Reappear();
    MakeReady();
    UnitInfo().UnitClear(false);
    BattleUtils::InitHate(*this);
}

// The active gauge is left a tenth of a second short, so with a timeMax of 5 it stands at 4.9 and
// the normal turn check soon fires. The skill gauge is full at once, and the next FillSkillGauge
// announces it.
void BattleCharaObj::MakeReady()
{
    chara->atb.time = chara->atb.timeMax - 0.1f;
    chara->skill.gaugeTime = 100;
}

} // namespace game
