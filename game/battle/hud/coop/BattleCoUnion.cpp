/*
 * Carries a union battle through its exchange with the server, from the wait for the other players
 * to the result. CoStart waits in CoReady and then asks to begin. After Run, CoUpdate repeats one
 * round: CoExchange sends what TakeReport has gathered, CoAfterReply acts on the answer, and
 * CoConclude ends the battle when unionState says that it is over. Damage, summons and stamps lie
 * in the fields until the next report takes them. The defeat windows share in the decision about
 * the end, so their flags are asked as well.
 */
#include "game/battle/hud/coop/BattleCoUnion.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/ui/Text.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/SceneParts.h"
#include "game/battle/hud/BattleFooter.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleBurstRing.h"
#include "game/battle/hud/coop/BattleBurstTandemCutin.h"
#include "game/battle/hud/coop/BattleStamp.h"
#include "game/battle/hud/coop/UnionMembers.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/hud/windows/GiveUpWindow.h"
#include "game/battle/tandem/BattleSummon.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/debug/DebugUnionRoom.h"
#include "game/help/TipsView.h"
#include "game/net/api/AskServer.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/ui/global/Bar.h"
#include "game/ui/global/ErrorDialog.h"
#include "game/ui/global/GlobalUI.h"

namespace game {

REGISTER(BattleCoUnion)

namespace {

using namespace BattleUtils;

// Twenty seconds are allowed until the first answer; from then on the server's countdown and the
// grace set the limit.
constexpr double READY_TIMEOUT = 20, READY_GRACE = 4;
constexpr int LONGEST_COUNTDOWN = 120;
constexpr float RETRY_SECONDS = 0.5f, HURRIED_SECONDS = 0.1f;

MainToGame& HandOver()
{
    return Share::Get().param.mainToGame;
}

} // namespace

void BattleCoUnion::Clear()
{
    // Stopped first, so that no round goes on over cleared fields.
    update.Stop();
    unionState = UnionState::Battle;
    bossCharaObj = nullptr;
    burstTandem.Clear();
    startOK = burstTandemRun = false;
    allDeadCount = summonId = readyCount = entryCount = 0;
    burstCount = -1;
    summonInfo = {};
    logList.clear();
    bossStatusList.clear();
    bossDamageOverList.clear();
}

int BattleCoUnion::CheckAliveUser() const
{
    return static_cast<int>(std::ranges::count(HandOver().unionParam.userUnionArray, true, &UserUnion::entry));
}

std::string BattleCoUnion::MemberName(int slot) const
{
    return members->NameOf(slot);
}

Task BattleCoUnion::CoStart()
{
    if (Record().unionSessionId == -1)
        co_await DebugUnionRoom::CoProvideRoom(Host());
    HandOver().unionParam.Clear();
    co_await CoReady();

    SendCoopStart request;
    request.sessionId = HandOver().unionSessionId = Record().unionSessionId;
    // Saved before the request goes out, so that the mark is on file even if the game ends while
    // it waits for the answer.
    Record().resumeReq = true;
    Share::Get().FileSaveQB();
    RecvStart(*co_await AskServer(request, Network::CheckNoneFlags));
    startOK = !IsFinish();
    if (startOK)
        co_return;

    // The battle was over before it could be joined: the player gets a message instead, and
    // startOK is left false.
    Record().ResumeClearSave();
    GlobalUI::Get().bar->Exit();
    co_await Share::Get().errorDialog->CoOpenOK(MESSAGE);
}

// The battle is started also when the others, or the server's answers, don't come.
Task BattleCoUnion::CoReady()
{
    const double began = Clock::RealTime();
    double timeOut = READY_TIMEOUT;
    // Reads timeOut by reference, so the limit set after the first answer holds for the running
    // loop too.
    const auto isTimeUp = [&] { return Clock::RealTime() - began > timeOut; };
    SendCoopReady request;
    request.sessionId = Record().unionSessionId;
    request.ready = true;

    GlobalUI::Get().bar->wait = true;
    std::optional<TaskHandle> countdown;
    while (!isTimeUp()) {
        const auto answer = AskServer(request, Network::BattleFlags, Network::IndicatorId::NONE);
        // A request that hangs can't hold the battle up beyond the limit.
        co_await Until([&] { return answer.HasCome() || isTimeUp(); });
        if (const auto reply = answer.HasCome() ? answer.Result() : nullptr) {
            const int seconds = std::clamp(reply->countDownTime, 0, LONGEST_COUNTDOWN);
            readyCount = reply->readyCount;
            entryCount = reply->entryCount;
            // Only the first answer sets the limit: 15 seconds give 19, counted from `began`.
            // Later answers renew the two counts, which the running countdown picks up.
            if (!countdown) {
                timeOut = seconds + READY_GRACE;
                countdown = Run(CoCountdown(seconds));
            }
            if (seconds == 0)
                break;
        }
        // A negative interval is replaced by one second.
        co_await RealSeconds(HandOver().unionIntervalTime < 0 ? 1 : HandOver().unionIntervalTime);
    }
    Api().Indicator(false);
    GlobalUI::Get().bar->wait = false;
}

Task BattleCoUnion::CoCountdown(int seconds)
{
    Show(GlobalUI::Get().tipsView->readyText);
    // From 3 it shows 3, 2, 1 and 0, each for a second, with the counts as they are at that
    // moment.
    for (; seconds >= 0; --seconds) {
        GlobalUI::Get().tipsView->SetReadyText(readyCount, entryCount, seconds);
        co_await RealSeconds(1);
    }
}

void BattleCoUnion::Run()
{
    breakCount = Record().breakCount;
    update = Run(CoUpdate());
}

void BattleCoUnion::Stop()
{
    update.Stop();
    Fight().StopMainLoop();
    Manager().gamePause = true;
    Record().ResumeClearSave();
}

Task BattleCoUnion::CoUpdate()
{
    Battle& battle = Fight();
    while (true) {
        // An error pauses the game here, but its end doesn't resume it.
        Manager().gamePause |= Api().ErrorFlag();
        const bool isAnswered = co_await CoExchange();
        // Tested before the missing answer, as being put out has its own message and sets
        // retireBack.
        if (IsPutOut()) {
            retireBack = true;
            co_return co_await battle.Run(battle.CoErrorExit(false, MESSAGE));
        }
        // Unlike a raid, a union battle doesn't outlive a lost line: when all attempts have
        // failed, it ends with an error unless it is already won.
        if (!isAnswered || !bossCharaObj) {
            if (unionState == UnionState::Success) // which may be the first news of the battle
                co_return co_await CoConclude();
            co_return co_await battle.Run(battle.CoErrorExit(true));
        }

        // Comes before the test for the end, so that a burst that arrived with the last reply is
        // still played.
        co_await CoAfterReply();
        // Relies on the order of the enum: the endings handled here come after Battle, up to and
        // including HostTimeout.
        if (unionState > UnionState::Battle && unionState <= UnionState::HostTimeout)
            co_return co_await CoConclude();
        co_await Seconds(connectWait0 ? HURRIED_SECONDS : intervalTime);
        connectWait0 = false;
    }
}

// What is added while this report is under way is left for the next one.
SendCoopUpdate BattleCoUnion::TakeReport()
{
    const SaveQuestBattle& record = Record();
    SendCoopUpdate report;
    report.sessionId = record.unionSessionId;
    report.totalHp = TotalHp(Fight().Units());
    report.totalDamage = record.givenDamage;
    report.healPoint = record.healPoint;
    report.totalBreakPoint = record.givenBreak;
    report.totalBlockPoint = record.totalPreventPoint;
    report.summonDeck = Fight().footer->summon->IsReady(0);
    report.summonSupport = Fight().footer->summon->IsReady(1);
    report.allDeadCount = allDeadCount;

    // One summon with damage to report goes out at a time: with two in state 1, the second waits
    // for the next round. State 0 keeps it from being sent twice.
    if (const auto dealt = std::ranges::find(summonInfo, 1, &BattleClass::SummonInfo::state);
        dealt != summonInfo.end()) {
        report.burst = {dealt->id, dealt->damage};
        dealt->state = 0;
        if (summonId == dealt->id)
            summonId = 0; // its joining, sent after this, would open another burst
    } else {
        report.burst.summonId = std::exchange(summonId, 0);
    }
    // Each list is taken out and left empty, so nothing in it is reported twice; the totals above
    // are sent whole every time.
    report.statusList = std::exchange(bossStatusList, {});
    report.damageOverTimeList = std::exchange(bossDamageOverList, {});
    report.logList = std::exchange(logList, {});
    report.stampId = std::exchange(stampId, 0);
    report.cheer = std::exchange(cheer, false);
    return report;
}

TaskOf<bool> BattleCoUnion::CoExchange()
{
    // Taken once for all attempts: TakeReport empties the fields, so a second call would lose what
    // the first one holds.
    const SendCoopUpdate report = TakeReport();
    for (int attempt = 0; attempt < RETRY_COUNT; ++attempt) {
        if (attempt > 0)
            co_await Seconds(RETRY_SECONDS);
        if (const auto reply = co_await AskServer(report, Network::BattleFlags, Network::IndicatorId::NONE)) {
            RecvUpdate(*reply);
            Share::Get().FileSaveQB();
            co_return true;
        }
    }
    co_return false;
}

Task BattleCoUnion::CoAfterReply()
{
    if (burstTandemRun) {
        BattleBurstTandemCutin& cutin = *Fight().cutin->burstTandemCutin;
        // Waited for, so that the next report goes out after the blow.
        co_await Run(cutin.CoPlay(burstTandem.summonList));
        burstTandemRun = false;
    }
    isFlipFlop = !isFlipFlop;
    members->SetSummonCrystals();
    // The stamps play alongside and don't hold up the next round.
    Run(members->OtherUserStamp());
    if (AreUnitsDown() && isInitMain) {
        Fight().defeated->isHostRetire |= Fight().defeated->isUnionHost;
        CheckMemberAnnihilation();
    }
}

void BattleCoUnion::CheckMemberAnnihilation()
{
    BattleDefeated& defeated = *Fight().defeated;
    BattleContinueWindow& window = *defeated.battleContinueWindow;
    UnionBattleRetire& retire = *window.UnionBattleRetireWindow;
    // The player's own units are down by now. A continue is used up here and skips, for this
    // round, the question whether another member still fights.
    if (std::exchange(isContinue, false)) {
        retire.isHostWait |= !defeated.isAllDead && !Record().host;
    } else if (!members->IsAnotherFighting()) {
        defeated.isHostDead = true;
        defeated.SetAllDead(true);
        window.CloseAnyTimeOffer();
        Fight().menu->battleMenuWindow->CloseWindow();
        if (defeated.isOpenContinue && !IsOnTheWayOut() && unionState == UnionState::Battle)
            defeated.CoUnionContinueWindow();
        return;
    }
    if (Record().continueCount == Record().allDeadCount)
        retire.UnionHostContinue();
}

// The server has retired the player, or waits no longer for them as the host. Who is on the way out needn't know, and a
// host who is deciding about a continue is told by `CoConclude`.
bool BattleCoUnion::IsPutOut() const
{
    // This excuses only the host's case. A player whom the server has retired is put out even
    // while deciding.
    const bool isDeciding = Fight().defeated->battleContinueWindow->isHostRetireWait;
    return !IsOnTheWayOut() && (connectState == UserUnion::ConnectState::Retire || (IsHostGivenUp() && !isDeciding));
}

// The server waits no longer for the host, who is this player.
bool BattleCoUnion::IsHostGivenUp() const
{
    return Fight().defeated->isUnionHost
        && (unionState == UnionState::HostRitere || unionState == UnionState::HostTimeout);
}

// The player has given up, or reads why the battle is over: only a continue is still news. But the notice that all have
// fallen doesn't wait for the server, which may have counted a last blow that won.
bool BattleCoUnion::IsOnTheWayOut() const
{
    const BattleContinueWindow& window = *Fight().defeated->battleContinueWindow;
    return window.isRetire || (window.UnionBattleRetireWindow->IsEndTold() && unionState != UnionState::Success);
}

// A main loop that runs sees the end for itself, and one that began with the victory has done so.
Task BattleCoUnion::CoConclude()
{
    Battle& battle = Fight();
    // The main loop may not have begun yet, so the test below waits for isInitMain.
    co_await Until([&] { return isInitMain; });
    if (battle.mainLoop || Record().resultReq)
        co_return;

    BattleDefeated& defeated = *battle.defeated;
    BattleContinueWindow& window = *defeated.battleContinueWindow;
    window.isHostRetireWait = false;
    window.WaitWindowHide();
    window.giveUpWindow->CloseForce();
    // Tested after the windows are closed, so these go also for a player who is leaving.
    if (IsOnTheWayOut())
        co_return;
    // The host who has given up gets only the notice, and the battle isn't ended here.
    if (IsHostGivenUp())
        co_return window.UnionContinueTimeUp();
    window.UnionBattleRetireWindow->Dismiss();
    window.EndWindow(false);

    isCoWin = unionState == UnionState::Success;
    defeated.isFailure |= unionState == UnionState::Failure;
    defeated.isTimeUpTest |= unionState == UnionState::Timeout;
    // Only other members come here with a host's state, as the host has returned above.
    defeated.isHostRetire |= unionState == UnionState::HostRitere || unionState == UnionState::HostTimeout;
    if (isCoWin) {
        defeated.ClearDefeat(); // or closing the stamps would lead back to the panel
        battle.BossDeathSe();
        co_await battle.CoEndMotion();
        co_await Until([&] { return !battle.IsEnding(); }); // a defeat that is being shown
    }
    battle.End(isCoWin, false);
}

} // namespace game
