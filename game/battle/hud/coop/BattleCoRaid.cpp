/*
 * Keeps a raid battle in step with the server and times the boss's special action. Setup finds the
 * boss, without which neither the polling nor the clock begins. Run then starts CoUpdate, which
 * polls until the raid is no longer in battle and ends in CoWin or Lose. OnUpdate advances the
 * special action by at most one state a frame, independently of the polls; both work on the same
 * boss and the same saved record.
 */
#include "game/battle/hud/coop/BattleCoRaid.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleManager.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/MonsterBehaviour.h"
#include "game/battle/flow/TreasureBoxes.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/core/state/Param.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/SkillData.h"
#include "game/data/records/events/RaidData.h"
#include "game/net/api/AskServer.h"

namespace game {
namespace {

using BattleClass::SpecialActionState;

constexpr float RETRY_SECONDS = 0.5f, HURRIED_SECONDS = 0.1f;

bool IsBrokenOrBerserk(const BattleCharaObj& boss)
{
    using State = BattleClass::Mode::State;
    return boss.chara->monster.breakMode.state == State::OK || boss.chara->monster.berserkMode.state == State::OK;
}

// True when the time is up.
bool RunDown(float& seconds)
{
    // Stops at exactly 0, so the comparison holds, and once it is true it stays so until the time
    // is set anew.
    seconds = std::max(seconds - Clock::Delta(), 0.0f);
    return seconds == 0;
}

// Saved at once, so that a restart goes on from this state. Idle and Warning are set without it
// and reach the file with a later save.
void Enter(SpecialActionState state)
{
    Share::Get().saveQB.raid.state = state;
    Share::Get().FileSaveQB();
}

} // namespace

REGISTER(BattleCoRaid)

void BattleCoRaid::Clear()
{
    RestartStop();
    entryCount = entryMax = 0;
    RemainTime = 0;
    raidState = RaidState::Battle;
    _bossCharaObj = nullptr;
}

Task BattleCoRaid::CoStart()
{
    BattleClass::Raid& raid = Record().raid;
    auto& handOver = Share::Get().param.mainToGame.raid;
    if (raid.sessionId == -1) {
        Record().questType = QuestType::Raid;
        raid.sessionId = handOver.bossUniqueId;
        raid.bossLv = handOver.bossLevel;
        raid.bossDataId = handOver.bossDataId;
    } else {
        handOver = {raid.sessionId, raid.bossLv, raid.bossDataId, SubPage::RaidList};
    }
    const RaidBossData* boss = Tables().GetRaidBossDataTable().Find(raid.bossDataId);
    entryMax = boss ? boss->entry_user_max : 1;
    co_await NextFrame();
}

void BattleCoRaid::Setup()
{
    BattleClass::Raid& raid = Record().raid;
    _bossCharaObj = Fight().Boss();
    questTitle = _bossCharaObj->charaName + (raid.bossLv >= 1 ? fmt::format(" Lv.{}", raid.bossLv) : "");
    // A skill that was under way when the battle was left goes on with its remaining time. The
    // other states simply run on, and only None needs its first step.
    if (raid.state == SpecialActionState::Skill && _bossCharaObj->mdata)
        Action().ResumeSkill(_bossCharaObj->mdata->skill_id, raid.skillTime);
    else if (raid.state == SpecialActionState::None)
        raid.state = SpecialActionState::Init;
}

void BattleCoRaid::Run()
{
    polling.Stop();
    isRunning = true;
    polling = Run(CoUpdate());
}

void BattleCoRaid::Stop()
{
    RestartStop();
    Fight().StopMainLoop();
    Manager().gamePause = true;
}

void BattleCoRaid::RestartStop()
{
    polling.Stop();
    isRunning = false;
}

Task BattleCoRaid::CoUpdate()
{
    co_await Until([this] { return IsSetUpOk(); });
    // The first poll comes before any wait. With an interval of 3 the next follows 3 seconds after
    // the reply, or 0.1 when connectWait0 is set, which is used up by that one wait.
    for (co_await CoPoll(); raidState == RaidState::Battle; co_await CoPoll())
        co_await Seconds(std::exchange(connectWait0, false) ? HURRIED_SECONDS : _intervalTime);

    if (raidState == RaidState::Success)
        co_await CoWin();
    else
        Lose();
}

Task BattleCoRaid::CoPoll()
{
    SendRaidBattleUpdate request;
    request.raidBossUniqueId = Record().raid.sessionId;
    request.totalHp = BattleUtils::TotalHp(Fight().Units());
    request.totalDamage = Record().givenDamage;
    // After ten failed attempts, half a second apart, it returns with raidState untouched, so
    // CoUpdate just waits and polls again. The request is built once and repeats the same totals.
    for (int attempt = 0; attempt < RETRY_COUNT; ++attempt) {
        if (const auto reply = co_await AskServer(request, Network::BattleFlags, Network::IndicatorId::NONE)) {
            RecvUpdate(*reply);
            co_return Share::Get().FileSaveQB();
        }
        co_await Seconds(RETRY_SECONDS);
    }
}

void BattleCoRaid::RecvUpdate(const ReceiveRaidBattleUpdate& reply)
{
    Battle& battle = Fight();
    // Taken over first, as the lines below and ShowBossHp go by it.
    raidState = reply.raidState;
    _intervalTime = std::max(reply.intervalTime, HURRIED_SECONDS);
    entryCount = reply.entryCount;
    allCoolSecondTime = reply.coolTime.all;
    friendCoolSecondTime = reply.coolTime.friends;
    battle.menu->isRaidHost = reply.isAutonomy;
    // Once a cooldown has been seen the mark stays, also when the time is back at 0.
    Record().isAllRelief |= allCoolSecondTime > 0;
    Record().isFriendRelief |= friendCoolSecondTime > 0;

    if (raidState == RaidState::Success)
        _bossCharaObj->tresure->TresureBoxUnion(reply.dropCount);
    ShowBossHp(reply.bossHp);

    Show(battle.header->entry);
    battle.header->SetRaidEntryCount(entryCount, entryMax);
    battle.header->recvGameTime = reply.gameTime;
    RemainTime = battle.header->SyncTime(RemainTime);

    std::vector<ReceiveRaidBattleUpdate::RankingInfo> ranking;
    for (const auto& entry : reply.rankingInfoList)
        ranking.push_back(*entry);
    battle.menu->battleMenuWindow->SetRaidBattleMenu(entryCount, ranking);
}

// A beaten boss is at 0 whatever the reply says, or the battle would wait for its death for ever.
void BattleCoRaid::ShowBossHp(int64_t hp)
{
    _bossCharaObj->chara->hp = raidState == RaidState::Success ? 0 : std::max<int64_t>(hp, 0);
    _bossCharaObj->ShowHp();
    // Done with the first reply only, and after the HP is set, so that the behaviour starts from
    // the server's figure.
    if (!std::exchange(isStartHpCheck, true))
        _bossCharaObj->behaviour->RaidEntrySpecialSkill();
}

// While the main loop runs, it sees to the end itself.
Task BattleCoRaid::CoWin()
{
    Battle& battle = Fight();
    BattleContinueWindow& window = *battle.defeated->battleContinueWindow;
    isCoWin = true;
    if (battle.mainLoop)
        co_return;
    battle.BossDeathSe();
    if (battle.IsEnding()) // a defeat is being shown
        co_await Until([&] { return !battle.IsEnding(); });
    window.EndWindow(false); // in the same step, or the player could still give up
    co_await battle.CoEndMotion();
    battle.End(true, false);
}

// Also a boss that the server no longer knows has fled.
void BattleCoRaid::Lose()
{
    BattleDefeated& defeated = *Fight().defeated;
    defeated.isTimeUpTest = true;
    BattleContinueWindow& window = *defeated.battleContinueWindow;
    if (window.IsShow())
        window.OpenContinueWindow(); // there is nothing left to continue
}

void BattleCoRaid::OnUpdate()
{
    if (!IsSetUpOk() || Manager().IsPause() || !_bossCharaObj->mdata || _bossCharaObj->mdata->skill_id == 0)
        return;
    // A raid's clock runs only between Run and Stop. That of a labyrinth's boss doesn't depend on
    // the polling, so it needs no start.
    if (isRunning || (!IsUnion() && Fight().IsLabyrinthBoss()))
        SpecialAction();
}

// The round is Init, Idle, Start, Warning, Skill and Init again. With a time_interval of 60 and a
// prevent_time of 10 the boss idles for 60 seconds, warns for 10 and then runs down the skill's
// time, after which Init loads the times for the next round.
void BattleCoRaid::SpecialAction()
{
    using enum SpecialActionState;
    BattleClass::Raid& raid = Record().raid;
    const MonsterData& boss = *_bossCharaObj->mdata;
    const bool isBossHeld = !_bossCharaObj->IsAlive() || IsBrokenOrBerserk(*_bossCharaObj);
    switch (raid.state) {
    case None: break;
    case Init:
        raid.intervalTime = static_cast<float>(boss.time_interval);
        raid.preventTime = static_cast<float>(boss.prevent_time);
        if (const SkillData* skill = Tables().GetTable<SkillData>().Find(boss.skill_id))
            raid.skillTime = static_cast<float>(BattleUnionAction::GetTime(*skill));
        raid.state = Idle;
        break;
    case Idle:
        // Here a held boss stops the time, as RunDown isn't reached; in Warn it runs on.
        if (!isBossHeld && RunDown(raid.intervalTime))
            Enter(Start);
        break;
    // A state of its own for one frame, so that auraCount rises once a round.
    case Start:
        ++raid.auraCount;
        raid.state = Warning;
        break;
    case Warning: Warn(isBossHeld); break;
    case Skill:
        if (RunDown(raid.skillTime))
            Enter(Init);
        break;
    }
}

// The time runs on through a break or a berserk, but the skill waits for its end.
void BattleCoRaid::Warn(bool isBossHeld)
{
    BattleClass::Raid& raid = Record().raid;
    const MonsterData& boss = *_bossCharaObj->mdata;
    // Run down before the test for a held boss. At 0 it stays due, so the skill starts in the
    // first frame in which the boss is free.
    const bool isDue = RunDown(raid.preventTime);
    if (isBossHeld)
        return;
    if (isDue) {
        ++raid.number;
        Enter(SpecialActionState::Skill);
    }
    // Also called in the frame in which the skill starts, then with a time of 0 and the raised
    // number. The points passed are those still lacking: of 500 with 120 gathered, 380.
    Action().SetSkill(raid.auraCount, raid.preventTime, boss.action_type,
        boss.prevent_point - Record().totalPreventPoint, boss.skill_id, 0, raid.number);
}

BattleUnionAction& BattleCoRaid::Action() const
{
    return *Fight().header->monsterDeck.unionAction;
}

} // namespace game
