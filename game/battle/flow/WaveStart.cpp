// Presenting a wave: interface, cameras, voices, music and cut-ins, up to the start of the main loop.
#include "game/battle/flow/Battle.h"

#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/battle/flow/Battle3d.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleQuestMission.h"
#include "game/battle/flow/BattleTarget.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/PaidContinue.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/BattleStatusBar.h"
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/staging/ActorModel.h"
#include "game/battle/staging/BattleBreakGauge.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleCutinObj.h"
#include "game/battle/staging/BattleEffectManager.h"
#include "game/battle/staging/BattleKamera.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/CoUtils.h"
#include "game/core/tasks/Fade.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/sound/SoundManager.h"
#include "game/ui/gauges/GaugeGeneral.h"

namespace game {
namespace {

using namespace BattleUtils;

// The boss's gauge and icons move into the header's large panel.
void ReferenceChange(const Battle& battle)
{
    BattleCharaObj& boss = battle.Boss();
    BattleStatus& status = *boss.info->status;
    const BattleClass::UnionStatus& panel = battle.header->monsterDeck.unionStatus;
    // Once the status holds the panel's own gauge, as after an earlier call, hiding it would hide
    // the panel's gauge and icon. So just a different, old pair is switched off, and that before
    // its references are overwritten below.
    if (status.hpGauge != panel.hpGauge) {
        Hide(status.hpGauge);
        Hide(status.classIconImage);
    }
    status.hpGauge = panel.hpGauge;
    status.groupBuff = panel.groupBuff;
    status.classIconImage = panel.classIconImage;
    status.ParentReplace();
    boss.RefreshElementIcons();
    battle.header->breakGauge->Clear();
    // Shown just for a boss whose monster record has bb_flag; a boss without a record gets no
    // break gauge.
    SetActive(battle.header->breakGauge, boss.mdata && boss.mdata->bb_flag);
}

void PrepareCoopInterface(const Battle& battle)
{
    battle.coUnion->stamp->InitStamp();
    battle.header->statusBar->ShowCountDown();
    // The header takes this value down frame by frame in a union battle, so the count starts from
    // what the server last told.
    battle.coUnion->RemainTime = static_cast<float>(battle.header->recvGameTime);
    battle.defeated->isUnionHost = battle.menu->isUnionHost = SaveQB().host;
    battle.defeated->unionBattleInit = true;
}

void DispObj(Battle& battle)
{
    battle.UiShow(true);
    BattleQuestMission::Init();
    if (IsCoop())
        PrepareCoopInterface(battle);
    else
        battle.header->statusBar->ShowWave(SaveQB().wave, battle.waveMax, IsQuest(QuestType::Labyrinth));
    if (battle.IsSingleBoss() || battle.manager->isTutorial)
        ReferenceChange(battle);
}

Task CoEntrance(Battle& battle, bool isBossWave)
{
    BattleCamera& camera = *battle.Cameras().camera;
    VoiceBattleBeginEnemy(battle.Monsters());
    battle.CheckMonsterSe(Battle::FightStart);
    // The enemies' voices start before the camera move and the party's wait for its end, so the
    // two don't open together.
    co_await battle.Run(IsSpecialModel(battle.Boss()) ? camera.CoCameraEntry() : camera.CoCameraStart());
    if (battle.IsSingleBoss()) {
        BattleKamera& follower = *battle.Cameras().kamera;
        follower.SetParam(battle.Boss());
        // Set after SetParam, so that the follower starts with the boss already given to it.
        follower.run = true;
        follower.SetFix();
        camera.CameraChangeCullingMask();
    }
    VoiceBattleBegin(battle.Units(), isBossWave);
}

Task CoFirstWave(Battle& battle, bool isBossWave)
{
    if (battle.IsSingleBoss())
        battle.manager->battle3d->map.SetEnvObject(true);
    // A resumed battle skips the entrance, but not with a single boss, as CoEntrance is where the
    // follower camera is given its boss and set running. Resumed against several monsters, the
    // camera is just put in place and the opening voices are left out.
    if (battle.isResumeBattle && !battle.IsSingleBoss())
        battle.Cameras().camera->SetCamera(true);
    else
        co_await CoEntrance(battle, isBossWave);
    SeaMap(battle.Units(), battle.mapIdx);
    battle.Cameras().kamera->SetFix();
    battle.UiShow(true);
    co_await battle.cutin->cutinStart->CoPlay("BattleStart_root");
}

Task CoLaterWave(Battle& battle, bool isBossWave)
{
    VoiceBattleWave(battle.Units(), isBossWave);
    // Not awaited: the wipe plays on while the camera and the map change below, and the short wait
    // at the end is all that holds the wave up.
    battle.Run(CoUtils::CoPlay(battle.wipe, "wave_02"));
    battle.Cameras().camera->SetCamera(true);
    SeaMap(battle.Units(), battle.mapIdx);
    for (const BattleCharaObj* monster : battle.Monsters()) {
        if (monster->IsAlive() && monster->monsterWork.bossFlag)
            monster->motion->PlayCrossFadeIdle(BattleMotion::ENTRY);
    }
    co_await Seconds(0.2f);
}

Task CoBossAppears(Battle& battle)
{
    if (!battle.isPurelyMonsterParty)
        BGMBattle(battle.GetBattleBGM(true));
    // In the tutorial and outside the story types a boss wave goes on without the sound and the
    // cut-in; the music above may still change.
    if (IsStoryType() && !battle.manager->isTutorial) {
        PlaySound("BossAppear");
        co_await battle.cutin->cutinBoss->CoPlay("BossBattle_root");
    }
}

// By a continue whose reply the game didn't live to see.
void RaiseParty(Battle& battle)
{
    SaveQuestBattle& record = SaveQB();
    record.mission.isDie = record.mission.isContinue = true;
    // The comparison counts as 1 or 0, so a count of 2 becomes 1, and a count of 0 stays 0 instead
    // of going negative.
    record.questContinueCount -= record.questContinueCount > 0;
    battle.OnRestart();
}

} // namespace

Task Battle::CoStartWave()
{
    SaveQuestBattle& record = SaveQB();
    SetTimeScale(record.questType);
    for (BattleCharaObj* unit : Units()) {
        BattleCoAbility::FirstAttack(*unit);
        BattleCoAbility::LastAttack(*unit);
    }
    // Or-ed in, so a tutorial leaves the flag as it was and doesn't clear it. It is set before the
    // file save to be part of it.
    record.resumeReq |= !manager->isTutorial;
    Share::Get().FileSaveQB();
    // A later wave fades in just when the fade's image is still live.
    if (record.wave == 1 || fade->image->IsLive())
        fade->In();
    if (record.wave == 1) {
        target->FootMarker();
        target->SetTargetMarker(-1);
    }

    // Waves count from 1 and their data from 0, so wave 1 reads entry 0. The result may be null:
    // CheckBossWave takes the pointer as it is, while the sound check needs a reference and is
    // skipped.
    const QuestWaveData* wave = GetWaveData(record.wave - 1);
    const bool isBossWave = CheckBossWave(wave);
    if (wave)
        CheckBossWaveSE(*wave);
    if (manager->isTutorial2)
        header->Tutorial2Header();
    DispObj(*this);
    if (manager->isTutorial) {
        // Comes after DispObj, which turns the interface on, so that hiding the status bar has the
        // last word.
        header->TutorialHeader();
        tutorial->BeginTutorial();
    }
    Resume();

    if (!manager->isTutorial)
        co_await Run(record.wave == 1 ? CoFirstWave(*this, isBossWave) : CoLaterWave(*this, isBossWave));
    if (isBossWave)
        co_await Run(CoBossAppears(*this));
    // Holds the main loop back while effects are still loading; a count of 0 passes at once.
    co_await While([&] { return Effects().loadCount > 0; });
    coUnion->isInitMain = IsCoop();
    HierarchySort(Effects().Host());
    // An owed continue leaves through OnRestart instead, and StartMainLoop isn't called from here.
    PaidContinue::IsOwed() ? RaiseParty(*this) : StartMainLoop();
}

} // namespace game
