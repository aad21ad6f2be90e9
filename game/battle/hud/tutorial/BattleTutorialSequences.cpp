// What takes time in the first tutorial battle: the summons' entries, the black one's end, and the three great skills.
#include "game/battle/hud/tutorial/BattleTutorial.h"

#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleLoading.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/tutorial/TutorialQuotes.h"
#include "game/battle/rules/Attack.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/battle/staging/BattleNumber.h"
#include "game/battle/staging/Stagehands.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/framework/kro/ObjectManager.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/sound/SoundManager.h"

namespace game {

using namespace Stagehands;

namespace {

constexpr int NIDO_ROW = 5034;
constexpr auto SE_NIDO = "Skill_Nido_Max_00";
constexpr float MIRIA_SKILL_SECONDS = 10.8f, GOD_SKILL_SECONDS = 10, NIDO_SKILL_SECONDS = 8.5f;
constexpr float AFTER_NIDO_ENTRY = 0.5f, AFTER_DEATH = 1, BEFORE_FLINCH = 0.1f;

// Those of the great skills (tools/pack/stagecraft/memory.py), by the seconds since the beat before.
struct Beat {
    // Counted from the beat before, not from the start: MIRIA_BEATS with 0, 3, 3.2 and 1.8 fall at
    // 0, 3, 6.2 and 8 seconds.
    float wait;
    const char* motion; // of whoever uses the skill
    const char* sound;
};
constexpr Beat MIRIA_BEATS[] = {{0, BattleMotion::SKILL, "SkillInvocation"}, {3, BattleMotion::WIN, "ShineCrystal"},
    {3.2f, BattleMotion::ATTACK, "Skill_Linkaura"}, {1.8f, BattleMotion::ATTACK, "Slash"}};
constexpr Beat GOD_BEATS[] = {{0, BattleMotion::SKILL, "SkillInvocation"}, {3.1f, BattleMotion::WIN, "BossAppear"},
    {2.56f, BattleMotion::ATTACK, "Slash"}, {1.7f, BattleMotion::IDLE, "Skill_Linkaura"}};

// `seconds` is the length of the whole skill. Each wait is taken off it, and what remains is
// waited out at the end: for MIRIA_BEATS 10.8 - 8 leaves 2.8 seconds. It must not be shorter than
// the waits together.
Task CoPlayBeats(Ref<BattleCharaObj> actor, std::span<const Beat> beats, float seconds)
{
    for (const Beat& beat : beats) {
        co_await Seconds(beat.wait);
        seconds -= beat.wait;
        actor->motion->PlayCrossFadeIdle(beat.motion);
        PlaySound(beat.sound);
    }
    co_await Seconds(seconds);
}

TaskOf<Ref<Object>> CoLoadSpectacle(std::string name)
{
    return CoLoadCopy("effect/battleeffect/" + name, Field().effectRoot);
}

} // namespace

// Needs Init first, which finds nido. The model stays hidden until a cut with the NIDO cue shows
// it. The spectacles are fetched one after the other.
Task BattleTutorial::CoBeginTutorial()
{
    nido->mdata = &Tables().GetTable<MonsterData>().At(NIDO_ROW);
    co_await BattleLoading::CoLoadGuest(*nido);
    nido->Model2NotActive();
    miriaSkillEffect = co_await CoLoadSpectacle("ef_effect_miria_max");
    godSkillEffect = co_await CoLoadSpectacle("ef_effect_god_max");
    nidoSkillEffect = co_await CoLoadSpectacle("ef_effect_nido_max");
}

// Called last in PlayCameraCut, on a stage that ShowCut has already set. Phases without a case
// have no sequence to start here.
void BattleTutorial::StartPhaseSequence()
{
    switch (phase) {
    case BlackSummonEntry: Run(CoEnemySummonEntry()); break;
    case BlackSummonDead: miria->CriticalColor(); break;
    case MiriaDamage: Run(CoShowHit(miria, enemyGod, 0)); break;
    case Summon: Run(CoNidoEntry()); break;
    case GodDamage: Run(CoShowHit(enemyGod, miria, BEFORE_FLINCH)); break;
    }
}

// Shows a blow without dealing it: no hp is touched here. The number comes after `delay` and the
// flinch 0.1 seconds later, so in MiriaDamage they fall at 0 and 0.1, in GodDamage at 0.1 and 0.2.
Task BattleTutorial::CoShowHit(Ref<BattleCharaObj> victim, Ref<BattleCharaObj> attacker, float delay)
{
    if (delay > 0)
        co_await Seconds(delay);
    ShowDamage(*victim, *attacker, BattleUtils::Variability(DAMAGE), false);
    victim->CriticalColor();
    co_await Seconds(BEFORE_FLINCH);
    victim->motion->PlayCrossFadeIdle(BattleMotion::DAMAGE);
}

void BattleTutorial::ShowDamage(BattleCharaObj& victim, const BattleCharaObj& attacker, int damage, bool critical)
{
    // Numbers come from a pool. When none is free the hit goes without one, and the layer isn't
    // brought back either.
    BattleNumber* number = Fight().numberObjectManager->FindFreeNull<BattleNumber>();
    if (!number)
        return;
    // GodDamage has no UI cue, so ShowCut has made this layer transparent and the number would not
    // be seen.
    ShowNumbers();
    number->Set(victim,
        {.v = damage,
            .type = victim.IsUnit() ? BattleNumber::Type::WEAK : BattleNumber::Type::NORMAL,
            .critical = critical,
            .pos = victim.hitObject->WorldPosition(),
            .id = attacker.selfIndex,
            .skill = true});
}

// It is filmed from its own rig, and the rest of the phase from the cut's.
Task BattleTutorial::CoEnemySummonEntry()
{
    PlaySound("BossAppear");
    enemySummon->motion->PlayCrossFadeIdle(BattleMotion::ENTRY);
    if (const Ref<AnimatorWrapper> rig = Cameras().cameraAnim->entryAnimatorWrapper)
        co_await Cameras().camera->CoTutorialCameraAnime(rig, false);
    ShowUi(false);
    // Hangs the camera back into the cut after the entry's own rig. The cut is named outright
    // because a skip may have set phase to End, which has none.
    Film(*cutObjArray.at(BlackSummonEntry));
}

// The quote and miria's info go once the entry motion is over. Half a second later isSummonTap
// lets ShowHand point at the summon.
Task BattleTutorial::CoNidoEntry()
{
    PlaySound("ShineCrystal");
    nido->motion->PlayCrossFadeIdle(BattleMotion::ENTRY);
    co_await Seconds(nido->motion->entryTime);
    quotes->QuoteHide();
    miria->info->DispObj(false);
    co_await Seconds(AFTER_NIDO_ENTRY);
    isSummonTap = true;
}

// Clears the stage for a great skill. Without a spectacle the camera stays unmounted until the
// next cut films, while the skill still takes its full time.
void BattleTutorial::BeginSpectacle(Object* spectacle)
{
    quotes->QuoteHide();
    ShowUi(false);
    CamaraHide();
    if (spectacle)
        Film(*spectacle);
}

Task BattleTutorial::MiriaSkillRun(Ref<BattleCharaObj> selfCharaObj)
{
    // Enters UnitSkillEffect. Its row has no BLACK cue, so ShowCut hides the black summon, and the
    // next line has to put it back as the skill's target.
    PlayCameraCut();
    ShowActor(*enemySummon, true, enemySummonObj);
    BeginSpectacle(miriaSkillEffect.Get());
    Fight().Effects().SetEffect(selfCharaObj->Host().WorldPosition(), EffectId::TUTORIAL_SUMMON);
    co_await CoPlayBeats(selfCharaObj, MIRIA_BEATS, MIRIA_SKILL_SECONDS);
}

Task BattleTutorial::MiriaSkillEnd()
{
    enemySummon->CriticalColor();
    // Enters BlackSummonDead, whose cut takes the camera off the spectacle's rig. That has to
    // happen before EndSpectacle hides the rig, or the camera would go with it. The second
    // ForceNext below leads on to EnemySkill once the death has been played.
    ForceNext();
    EndSpectacle(miriaSkillEffect.Get());
    co_await CoEnemySummonDead();
    ForceNext();
}

Task BattleTutorial::CoEnemySummonDead()
{
    // Its info goes first, or ShowNumbers would bring it back into view along with the layer.
    enemySummon->info->DispObj(false);
    enemySummon->motion->Play(BattleMotion::DEATH);
    ShowNumbers();
    co_await Seconds(enemySummon->motion->deathTime);
    Fight().Effects().SetEffect(enemySummon->hitObject->WorldPosition(), EffectId::DEATH_BOSS);
    enemySummon->Model2NotActive();
    Chara& chara = *enemySummon->chara;
    // Motion and effect have been played here, so the death is marked as shown and finished.
    chara.deadEffect = chara.deadEnd = true;
    chara.hp = 0;
    co_await Seconds(AFTER_DEATH);
}

Task BattleTutorial::GodSkillRun(Ref<BattleCharaObj> selfCharaObj)
{
    Hide(selfCharaObj->readyEffect);
    BeginSpectacle(godSkillEffect.Get());
    Fight().Effects().SetEffect(selfCharaObj->Host().WorldPosition(), EffectId::TUTORIAL_BOSS);
    co_await CoPlayBeats(selfCharaObj, GOD_BEATS, GOD_SKILL_SECONDS);
    // Two steps at once: from EnemySkill through EnemySkillEffect to MiriaDamage, so the cut
    // between them gets no time of its own. The camera has then moved to a cut, and the spectacle
    // can be hidden.
    PlayCameraCut();
    PlayCameraCut();
    EndSpectacle(godSkillEffect.Get());
}

void BattleTutorial::NidoSkilBegin()
{
    isSummonEnd = true;
    for (BattleCharaObj* actor : {miria, nido, enemyGod})
        actor->Model2NotActive();
    ShowMap(false);
    BeginSpectacle(nidoSkillEffect.Get());
    // Lets the timer run out Summon's three seconds behind the spectacle. As Summon holds, the
    // script then stops in SummonEffect, whose row leaves the camera alone, until NidoSkillEnd
    // moves it on.
    Play();
}

Task BattleTutorial::NidoSkillEnd()
{
    PlaySound(SE_NIDO);
    co_await Seconds(NIDO_SKILL_SECONDS);
    ShowMap(true);
    // SummonEffect was entered with the timer stopped, so it has to be started again, or GodDamage
    // would not end.
    Play();
    NextPhase();
    EndSpectacle(nidoSkillEffect.Get());
}

// After a skip no cut has taken the camera back, so it stays to the end of the scene.
void BattleTutorial::EndSpectacle(Object* spectacle) const
{
    if (phase != End)
        Hide(spectacle);
}

void BattleTutorial::ShowMap(bool isShown) const
{
    SetActive(Field().map.loadObj.Get(), isShown);
    Field().map.SetEffectObject(isShown);
}

} // namespace game
