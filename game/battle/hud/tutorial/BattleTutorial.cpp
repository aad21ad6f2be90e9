/*
 * Plays the first tutorial battle from a table of cuts, each naming who is on stage, what is shown
 * with them and how long it lasts. While startFlag is set, OnUpdate runs the timer; when that is
 * up, ForceNext stops the script if the cut holds, and PlayCameraCut enters the next phase, sets
 * its stage and starts its sequence. The sequences share phase and sec with the timer and can move
 * the script on themselves. Init has to come first, as it finds the actors the rest works on.
 * Reaching End, by the last cut or by a skip, starts the way out once.
 */
#include "game/battle/hud/tutorial/BattleTutorial.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleUnitInfo.h"
#include "game/battle/hud/tutorial/TutorialQuotes.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/Stagehands.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/battle/tandem/BattleTouchObj.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/net/api/Network.h"
#include "game/ui/framework/TutorialSteps.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(BattleTutorial)

namespace {

enum Cue {
    MIRIA = 1 << 0,
    GOD = 1 << 1,
    BLACK = 1 << 2,
    NIDO = 1 << 3,
    QUOTE = 1 << 4,
    UI = 1 << 5,
    TAP_ENDS = 1 << 6,
    HOLDS = 1 << 7, // after it
    SPECTACLE = 1 << 8, // which has the camera
};

constexpr float AS_ITS_SHOT = -1, AFTER_THE_SHOT = 0.5f;

struct Cut {
    int cues;
    float seconds = 3;
};

// Indexed by Phase, so a row has to stand where its phase does in the enum. Row 3, MiriaResolve,
// lasts 1.5 seconds or until a tap; its HOLDS then stops the timer, and UnitSkill waits. The five
// QUOTE rows use up the five timings in TutorialQuotes, so a sixth would run past them.
constexpr std::array<Cut, BattleTutorial::End> SCRIPT{{
    {MIRIA | GOD, AS_ITS_SHOT},
    {MIRIA | GOD | BLACK | QUOTE | HOLDS, AS_ITS_SHOT},
    {MIRIA | BLACK | UI},
    {MIRIA | QUOTE | TAP_ENDS | HOLDS, 1.5f},
    {MIRIA | GOD | BLACK | UI},
    {MIRIA | SPECTACLE | HOLDS},
    {BLACK | TAP_ENDS | HOLDS},
    {MIRIA | GOD | QUOTE | HOLDS, 0},
    {GOD},
    {MIRIA | GOD | UI | HOLDS},
    {MIRIA | NIDO | QUOTE | UI | HOLDS},
    {SPECTACLE},
    {GOD | QUOTE, 1},
    {MIRIA | GOD | HOLDS, 1.5f},
}};

constexpr float FIELD_OF_VIEW = 45, FADE_STEP = 0.1f, FULL_SKILL_GAUGE = 100, HEAD_START_AFTER_GOD_QUOTE = 0.5f;

// Out of range counts as no cue: phase is -1 before the first cut and End after the last, and
// neither has a row.
bool Has(int phase, Cue cue)
{
    return phase >= 0 && phase < BattleTutorial::End && (SCRIPT[phase].cues & cue) != 0;
}

} // namespace

void BattleTutorial::Init()
{
    miria = Fight().Units()[1];
    nido = Fight().Units()[4];
    enemySummon = Fight().Monsters()[0];
    enemyGod = Fight().Monsters()[1];
    Stagehands::Seat(*cameraCutRoot, *Stagehands::Field().field);
}

void BattleTutorial::BeginTutorial()
{
    Show(skipButton);
}

Task BattleTutorial::FadeIn()
{
    // Goes by frames, not seconds: from full black, steps of 0.1 take about ten. The clamp lands
    // on exactly 0, which ends the loop.
    for (; blackFade->color.a > 0; blackFade->color.a = std::max(blackFade->color.a - FADE_STEP, 0.0f))
        co_await NextFrame();
    Hide(blackFade);
}

void BattleTutorial::OnUpdate()
{
    if (!miria)
        return;
    if (phase <= BlackSummonDead)
        Hide(enemyGod->readyEffect);
    // UnitSkillEffect has no timer, since MiriaSkillEnd moves on from it. At phase -1 maxSec is
    // still 0, so the first update after Play enters Opening.
    if (startFlag && phase != UnitSkillEffect && phase < End)
        RunTimer();
    ShowHand();
    if (phase >= End && !std::exchange(isTutorialBattleEnd, true))
        Run(CoEndTutorial());
}

void BattleTutorial::RunTimer()
{
    quotes->Step(Clock::Delta());
    sec += Clock::Delta();
    const bool isTapped = Has(phase, TAP_ENDS) && Kro::Utils::GetMouseButtonDown() && !AreTouchesBlocked();
    if (sec < maxSec && !isTapped)
        return;
    // Cleared before the next cut is entered, because PlayCameraCut may give sec a head start that
    // a later reset would wipe out.
    sec = 0;
    ForceNext();
}

void BattleTutorial::ForceNext()
{
    // Asks about the phase that is ending, so it has to come before NextPhase changes it.
    if (Has(phase, HOLDS))
        Stop();
    NextPhase();
}

void BattleTutorial::NextPhase()
{
    PlayCameraCut();
    isWaitEnd = false;
}

void BattleTutorial::PlayCameraCut()
{
    // Stays at End however often a running sequence still calls this after a skip, and the return
    // below then leaves stage and quotes untouched.
    phase = std::min<int>(phase + 1, End);
    if (phase == End)
        return;
    Manager().gamePause = false;
    miria->chara->atb.play = enemyGod->chara->atb.play = phase != Summon;
    ShowCut();
    quotes->QuoteHide();
    // Quotes count from 0, so number 2 belongs to the third QUOTE row, EnemySkill. RunTimer alone
    // clears sec, so the half second carries over when a sequence ends the phase.
    if (Has(phase, QUOTE) && quotes->Next() == TutorialQuotes::GOD_SKILL_QUOTE)
        sec = HEAD_START_AFTER_GOD_QUOTE;
    StartPhaseSequence();
}

void BattleTutorial::ShowCut()
{
    Object& cut = *cutObjArray.at(phase);
    // In a spectacle's phase the camera is left alone: BeginSpectacle takes it right afterwards in
    // UnitSkillEffect, and already has it in SummonEffect.
    if (!Has(phase, SPECTACLE)) {
        CamaraHide();
        Film(cut);
    }
    maxSec = SCRIPT[phase].seconds;
    // A clip of 4 seconds gives the cut 4.5.
    if (maxSec == AS_ITS_SHOT)
        maxSec = cut.At<Animator>().LengthOf(cut.At<Animator>().start) + AFTER_THE_SHOT;

    ShowUi(Has(phase, UI));
    caption->SetActive(phase == Opening);
    whiteFade->SetActive(phase == LastCut);
    ShowActor(*miria, Has(phase, MIRIA), unitObj);
    ShowActor(*enemyGod, Has(phase, GOD), monsterObj);
    ShowActor(*enemySummon, Has(phase, BLACK), enemySummonObj);
    ShowActor(*nido, Has(phase, NIDO), summonObj);
    miria->info->DispObj(Has(phase, UI));
    enemySummon->info->DispObj(Has(phase, BLACK));
    if (!Has(phase, GOD))
        Hide(enemyGod->readyEffect);
    ShowHand();
}

// The camera leaves first, or it would be hidden with its rig.
void BattleTutorial::CamaraHide()
{
    Stagehands::Cameras().camera->Unmount();
    for (Object* cut : cutObjArray)
        Hide(cut);
}

void BattleTutorial::Film(Object& stage) const
{
    const BattleClass::CameraManager& cameras = Stagehands::Cameras();
    Show(stage);
    cameras.camera->Mount(stage.At("rotate/distance"));
    cameras.subCamera->fieldOfView = BattleUtils::FOV(FIELD_OF_VIEW);
}

void BattleTutorial::ShowUi(bool isShown)
{
    Battle& battle = Fight();
    battle.UiShow(isShown);
    battle.layer2->alpha = isShown ? 1 : 0;
    isShown ? battle.footer->SetBurstVisible() : battle.footer->SetBurstInvisible();
    isShown ? battle.footer->SetUnitDeckVisible() : battle.footer->SetUnitDeckInvisible();
    Hide(battle.header->monsterDeck.unionStatus.obj);
    letterbox->SetActive(!isShown);
}

// They share their layer with the gauges.
void BattleTutorial::ShowNumbers() const
{
    Fight().layer2->alpha = 1;
}

void BattleTutorial::ShowActor(BattleCharaObj& actor, bool isShown, const char* marker) const
{
    SetActive(actor.model.Get(), isShown);
    actor.SetShadow(isShown);
    // The actor's parent is moved to the marker in the current cut, which can be read even while
    // that cut is hidden. At End there is no cut to index, yet MiriaSkillRun may still get here
    // after a skip.
    if (isShown && phase < End)
        actor.Host().Parent()->SetLocalPosition(cutObjArray[phase]->At("Position").At(marker).LocalPosition());
}

void BattleTutorial::ShowHand()
{
    // The hand points at the skill from a full gauge until ForceNextPhase sets isWaitEnd, and at
    // the summon from the end of CoNidoEntry until NidoSkilBegin sets isSummonEnd. The phases
    // differ, so the two can't both hold.
    const bool awaitsSkill = phase == UnitSkill && !isWaitEnd && miria->chara->skill.gaugeTime >= FULL_SKILL_GAUGE;
    const bool awaitsSummon = phase == Summon && isSummonTap && !isSummonEnd && Record().summon.gaugeArray[0] >= 1;
    skillHint->SetActive(awaitsSkill);
    summonHint->SetActive(awaitsSummon);
    handImage->SetActive(awaitsSkill || awaitsSummon);
    if (awaitsSkill)
        handImage->SetWorldPosition(miria->info->Host().WorldPosition());
    if (awaitsSummon)
        handImage->SetWorldPosition(Fight().footer->summon->At("Own").WorldPosition());
}

void BattleTutorial::ForceNextPhase()
{
    BattleTouchObj& deck = *Fight().footer->unitDeck.touchObj;
    isWaitEnd = true;
    if (phase == UnitSkill)
        deck.Run(deck.CoPlay(miria));
    if (phase == Summon)
        Fight().footer->summon->OnSummonButton(0);
}

void BattleTutorial::OnSkipTutorial()
{
    Stop();
    // The next OnUpdate finds End and starts CoEndTutorial. Sequences under way run on, but can't
    // leave End.
    phase = End;
}

Task BattleTutorial::CoEndTutorial()
{
    Record().ResumeClearSave();
    // Awaited, so that the change of scene comes after the step has been sent.
    co_await Api().CoSendTutorialID(TutorialStep::MOVIE, true);
    ChangeScene("Main", true);
}

} // namespace game
