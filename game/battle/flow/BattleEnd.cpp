// What follows a decided wave: the next one, the victory, or the defeat with its continue. The result page tells the
// server of a victory; only a defeat that the story demands is told from here.
//
// How a battle ends for this player, in every kind of it:
// - While the main loop runs, it decides. After a defeat in a co-op battle, the exchange with the server does
//   (`BattleCoUnion::CoConclude`; `CoWin` and `Lose` of `BattleCoRaid`), and the end replaces whatever is on offer.
// - Who leaves of their own accord reads a last word (`PostingConfirmWindow`), for which the battle is held. Two things
//   still call them back: a late blow that fells a quest's party, as that may be continued, and in a union battle the
//   host's continue, which raises also a member who has given up.
// - A victory, that window's press and an error each lead out of the scene. The first to ask `Leave` does. A scripted
//   loss has no rival.
#include "game/battle/flow/Battle.h"

#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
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
#include "game/battle/hud/BattleVoices.h"
#include "game/battle/hud/coop/BattleCoRaid.h"
#include "game/battle/hud/coop/BattleCoUnion.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/rules/Arithmetic.h"
#include "game/battle/rules/BattleCoAbility.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleCamera.h"
#include "game/battle/staging/BattleCutinObj.h"
#include "game/battle/staging/BattleNumber.h"
#include "game/battle/tandem/BattleLinkStock.h"
#include "game/core/state/HandOver.h"
#include "game/core/state/Param.h"
#include "game/core/state/Save.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/AnimatorWrapper.h"
#include "game/core/tasks/Fade.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/quests/QuestListData.h"
#include "game/framework/kro/Anime.h"
#include "game/framework/kro/ObjectManager.h"
#include "game/framework/kro/ObjectUtils.h"
#include "game/help/TipsView.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/quest/QuestEndMessages.h"
#include "game/present/AchievementNotify.h"
#include "game/sound/SoundManager.h"
#include "game/story/player/AdvPlayer.h"
#include "game/ui/framework/ReturnPages.h"
#include "game/ui/gauges/GaugeGeneral.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {
namespace {

using namespace BattleUtils;

SubPage& PageAfterwards()
{
    return Share::Get().param.gameToMain.subpage;
}

Signal<> FadeOut()
{
    const Signal dark;
    Clock::SetScale(1);
    GlobalUI::Get().fade->Out(dark);
    return dark;
}

// What stays of the interface while a co-op battle goes on without the player.
void ShowOnlyTheOthers(Battle& battle, bool withMembers)
{
    battle.UiShow(false);
    if (IsCoop())
        Show(battle.header->monsterDeck.unionStatus.hpGauge);
    if (withMembers && IsQuest(QuestType::Union))
        battle.footer->ShowUnionMember(true);
}

// A co-op battle may end while one is open.
void CloseWindows(const Battle& battle)
{
    battle.coUnion->stamp->ButtonShowHide(false);
    battle.menu->battleMenuWindow->CloseWindow();
    battle.defeated->battleContinueWindow->CloseAnyTimeOffer();
    battle.defeated->battleContinueWindow->HidePanels();
    battle.defeated->battleContinueWindow->BackDropNotActive();
}

Task CoNextWave(Battle& battle)
{
    SaveQuestBattle& record = SaveQB();
    for (const BattleCharaObj* unit : battle.Units())
        unit->chara->ability.isPreEmptiveEnd = unit->chara->skill.isChargeSkill = false;
    ++record.wave;
    Share::Get().FileSaveQB();

    Show(battle.wipe);
    battle.wipe->Play("wave_01");
    co_await Seconds(Kro::Anime::GetTime(battle.wipe->GetAnimator(), "wave_01"));
    battle.Init();
}

void RecordVictory(Battle& battle)
{
    SaveQB().resultReq |= !battle.manager->isTutorial;
    battle.SetMissionFlag();
    if (battle.manager->isTutorial2)
        battle.tutorial2->MissionFlag();
    SaveQB().ResumeClearSave();
}

// Those whom the others' victory finds fallen cheer too.
void CloseCoop(const Battle& battle)
{
    const bool isPartyDown = IsWaveEnd(battle.Units());
    for (BattleCharaObj* unit : battle.Units()) {
        if (isPartyDown && unit->IsFilled())
            unit->Recovery();
    }
    CloseWindows(battle);
    battle.defeated->battleContinueWindow->CloseDiamondShop();
}

Task CoCelebrate(Battle& battle)
{
    if (IsCoop())
        CloseCoop(battle);
    BGMVictory();
    ObjectInvisible(*battle.manager);
    BattleCutinObj& cutin = *battle.cutin->cutinCongratulations;
    Show(&cutin);
    cutin.animatorWrapper->Play("BattleClear_root");
    co_await Until([&] { return cutin.animatorWrapper->IsEndAnim(); });

    for (BattleCharaObj* unit : battle.Units()) {
        if (unit->IsFilled())
            StatusRules::RestartClear(*unit);
        unit->ChangeColor(Color::Black(), 1);
    }
    for (BattleCharaObj* actor : battle.charaObjList)
        actor->EffctHide();
    const int winner = AliveRandom(battle.Units());
    VoiceBattleWin(battle.Units(), winner);
    co_await battle.Cameras().camera->CoCameraQuestClear(battle.specialMap, winner);
    Hide(&cutin);
}

void RecordDefeat(const Battle& battle)
{
    SaveQuestBattle& record = SaveQB();
    record.state = SaveQuestBattle::State::FINISH;
    record.waveFinish = true;
    if (IsQuest(QuestType::Union) && battle.coUnion->IsFinish())
        return record.ResumeClearSave();
    record.resumeReq |= !IsQuest(QuestType::Union);
    Share::Get().FileSaveQB();
}

Task CoScriptedLoss()
{
    SaveQuestBattle& record = SaveQB();
    const Save& save = Share::Get().save;
    record.ResumeClearSave();
    co_await FadeOut();
    co_await Share::Get().achievementNotify->CoSendBattleData();
    SendQuestEnd request;
    request.result = SendQuestEnd::Result::Defeated;
    request.newMissions.resize(BattleClass::QuestMission::COUNT);
    co_await AskServer(request, Network::CheckNoneFlags);

    PageAfterwards() = GetPageFromBattle(record.questId, save.questItemId, save.isClearedQuest, record.isHard);
    const std::string& epilogue = Tables().GetTable<QuestListData>().At(record.questId).epilogue_id;
    if (save.isClearedQuest || record.isHard || epilogue.empty())
        ChangeScene("Main", true);
    else
        Share::Get().Adv()->ScenarioStartSwitchScene(epilogue, "Main", true, true);
}

// A touch cuts it short.
Task CoGameOver(Battle& battle)
{
    BattleCutinObj& cutin = *battle.cutin->cutinGameOver;
    Show(&cutin);
    cutin.animatorWrapper->Play("BattleOver");
    CloseWindows(battle);
    co_await Until([&] { return cutin.animatorWrapper->IsEndAnim() || Kro::Utils::GetMouseButton(); });
    Hide(&cutin);
}

Task CoLeave()
{
    SaveQB().ResumeClearSave();
    co_await FadeOut();
    ChangeScene("Main", true);
}

bool IsWonByTheOthers(const Battle& battle)
{
    return IsQuest(QuestType::Raid) ? battle.raid->isCoWin : IsQuest(QuestType::Union) && battle.coUnion->isCoWin;
}

SubPage ResultPage(const Battle& battle)
{
    switch (SaveQB().questType) {
    case QuestType::Labyrinth: return SubPage::LabyrinthResult;
    case QuestType::Raid: return battle.raid->isCoWin ? SubPage::RaidResult : SubPage::RaidList;
    case QuestType::Union: return SubPage::UnionResult;
    default: return SubPage::QuestResult;
    }
}

} // namespace

void Battle::End(bool win, bool resumeHp0)
{
    target->SetTargetMarker(-1);
    target->SetShow(false);
    for (const BattleCharaObj* actor : charaObjList) {
        if (actor->IsAlive())
            actor->info->DispObj(false);
    }
    manager->gamePause = true;
    Share::Get().soundMgr->Stop("Berserk");
    WindowClose();
    for (const Object* number : numberObjectManager->list)
        number->At<BattleNumber>().WaveClear();

    if (resumeHp0) {
        defeated->isDefeated = true;
        ShowOnlyTheOthers(*this, true);
        defeated->Open();
    } else if (!std::exchange(isEnding, true)) {
        // The last unit may finish dying before the last monster, which is at 0 too, has.
        const bool isWon = win || (!IsCoop() && CheckAnnihilation(Monsters()));
        Run(isWon ? CoWin() : CoLose());
    }
}

Task Battle::CoEndMotion()
{
    manager->gamePause = false;
    target->SetTargetMarker(-1);
    Dead();
    co_await Until([&] { return IsWaveEnd(Monsters()) && DropWait(true) == 0; });
}

Task Battle::CoWin()
{
    manager->isMonsterAnnihilation = true;
    SaveQB().waveFinish = SaveQB().resumeReq = true;
    if (SaveQB().wave < waveMax)
        co_return co_await CoNextWave(*this);
    RecordVictory(*this);
    co_await Run(CoCelebrate(*this));
    if (!Leave())
        co_return;
    co_await FadeOut();
    OnResult();
}

void Battle::SetMissionFlag()
{
    for (int index = 0; index < BattleClass::QuestMission::COUNT; ++index) {
        if (SaveQB().mission.missionId[index] != 0)
            BattleQuestMission::SuccessCheck(index, Units());
    }
}

void Battle::OnResult()
{
    PageAfterwards() = ResultPage(*this);
    if (IsQuest(QuestType::Union))
        GlobalUI::Get().tipsView->isUnion = true;
    ChangeScene("Main", true);
}

Task Battle::CoLose()
{
    if (IsWonByTheOthers(*this)) {
        isEnding = manager->gamePause = false;
        co_return;
    }
    RecordDefeat(*this);
    VoiceBattleWinEnemy(Monsters());
    CheckMonsterSe(Defeat);
    ShowOnlyTheOthers(*this, false);
    if (SaveQB().questId == Common::LOSE_BATTLE_QUEST_ID)
        co_return co_await CoScriptedLoss();

    if (!IsLabyrinthTimeUp()) {
        if (CheckContinue()) {
            isEnding = false; // a co-op battle may end before the continue counts
            co_return;
        }
        co_await CoGameOver(*this);
    }
    WindowClose();
    if (IsQuest(QuestType::Labyrinth))
        PageAfterwards() = SubPage::LabyrinthResult;
    if (IsQuest(QuestType::Union)) {
        coUnion->stamp->ButtonShowHide(true);
        footer->ShowUnionMember(true);
    }
    if (!CheckContinue()) {
        if (!isLeaving && !IsWonByTheOthers(*this))
            defeated->Open();
        isEnding = false;
    }
}

// A continue has been taken meanwhile, so the defeat must not go on. One that is asked for too late changes nothing.
bool Battle::CheckContinue() const
{
    const bool isOver =
        defeated->isTimeUpTest || defeated->isFailure || (IsQuest(QuestType::Union) && defeated->isHostRetire);
    return !isOver && (defeated->battleContinueWindow->isContinue || (IsCoop() && !CheckAnnihilation(Units())));
}

void Battle::OnExit(int choice)
{
    if (choice == 1)
        OnRestart();
    else if (choice == 0)
        Run(CoLeave());
}

void Battle::OnRestart()
{
    ClearQueues();
    for (BattleCharaObj* unit : Units()) {
        if (!unit->IsFilled())
            continue;
        unit->Recovery();
        unit->chara->ability.isPreEmptiveEnd = false;
        BattleCoAbility::FirstAttack(*unit);
        BattleCoAbility::LastAttack(*unit);
        BattleCoSkill::RecoveryEffect(SafeCast(unit->chara->hpMax), *unit);
    }
    if (IsQuest(QuestType::Union))
        coUnion->stamp->Restart();
    if (!IsStoryType())
        ShowBreakGauge(IsQuest(QuestType::Union) ? coUnion->breakCount : SaveQB().breakCount);
    footer->linkstock->Restart();
    footer->linkstock->CheckTandem();
    StartMainLoop();
    SaveQB().resumeReq = true;
    Share::Get().FileSaveQB(); // only now is the wave no longer marked as finished
    PaidContinue::Settle();
    if (IsQuest(QuestType::Raid)) {
        raid->RestartStop();
        raid->Run();
    }
}

void Battle::Abandon(std::optional<std::string> text)
{
    SaveQB().Clear();
    SaveQB().ResumeClearSave();
    Share::Get().param.mainToGame.Clear();
    Run(CoErrorExit(true, std::move(text)));
}

Task Battle::CoErrorExit(bool toTitle, std::optional<std::string> text)
{
    if (!Leave())
        co_return;
    manager->gamePause = true;
    StopMainLoop();
    GlobalUI::Get().bar->Exit();
    Api().Indicator(false);
    co_await Share::Get().errorDialog->CoOpenOK(text.value_or("エラーが発生しました\nタイトルへ遷移します"));
    ObjectInvisible(*manager);
    co_await Seconds(0.5f);
    if (coUnion->retireBack) {
        SaveQB().Clear();
        SaveQB().ResumeClearSave();
    }
    ChangeScene(toTitle ? "Title" : "Main", !toTitle);
}

} // namespace game
