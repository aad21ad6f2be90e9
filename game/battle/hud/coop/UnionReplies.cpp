// Bringing the battle to what the server tells.
#include "game/battle/hud/coop/BattleCoUnion.h"

#include "engine/scene/Object.h"
#include "game/battle/flow/Battle.h"
#include "game/battle/flow/BattleCharaObj.h"
#include "game/battle/flow/BattleUtils.h"
#include "game/battle/flow/TreasureBoxes.h"
#include "game/battle/hud/BaseBattleInfo.h"
#include "game/battle/hud/BattleHeader.h"
#include "game/battle/hud/BattleLog.h"
#include "game/battle/hud/BattleStatus.h"
#include "game/battle/hud/coop/BattleBurstRing.h"
#include "game/battle/hud/coop/BattleUnionAction.h"
#include "game/battle/hud/coop/UnionMembers.h"
#include "game/battle/hud/windows/BattleContinueWindow.h"
#include "game/battle/hud/windows/BattleDefeated.h"
#include "game/battle/hud/windows/BattleMenu.h"
#include "game/battle/hud/windows/BattleMenuWindow.h"
#include "game/battle/rules/StatusRules.h"
#include "game/battle/skills/BattleCoSkill.h"
#include "game/battle/staging/BattleBreakGauge.h"
#include "game/battle/staging/BattleMotion.h"
#include "game/core/state/PlayerStatus.h"
#include "game/core/state/SaveQuestBattle.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/battle/MonsterData.h"
#include "game/data/records/battle/TandemSkillData.h"
#include "game/data/records/units/SummonListData.h"
#include "game/net/messages/coop/CoopMessages.h"
#include "game/ui/gauges/GaugeGeneral.h"

#include <ranges>

namespace game {
namespace {

using ModeState = BattleClass::Mode::State;

constexpr float SHORTEST_INTERVAL = 0.1f, LONGEST_INTERVAL = 10;
constexpr float LONGEST_TIME = 3600;
constexpr size_t MOST_LOG_LINES = 8; // of one reply

// Also for what is not a number.
float Within(float seconds, float least, float most)
{
    // A comparison with NaN is false and so yields `least`, where std::clamp would let the NaN
    // through. Between 0.1 and 10, a told 0.02 becomes 0.1 and 25 becomes 10.
    return seconds > least ? std::min(seconds, most) : least;
}

// Empty for what the tables lack.
std::string SkillNameOf(const ReceiveCoopUpdate::Log& entry)
{
    if (entry.type == ReceiveCoopUpdate::Log::Type::Summon) {
        const SummonListData* row = Tables().GetSummonListDataTable().Find(entry.v);
        return row ? row->skill_name : "";
    }
    const TandemSkillData* row = Tables().GetTable<TandemSkillData>().Find(entry.v);
    // An empty name makes RecvLog drop the line, so entries that are neither summon nor tandem
    // stay out of the log.
    return row && entry.type == ReceiveCoopUpdate::Log::Type::Tandem ? row->name : "";
}

} // namespace

// Of the update inside this reply only the continue count, the state and the game time are used;
// the boss, the burst and the log are left to RecvUpdate.
void BattleCoUnion::RecvStart(const ReceiveCoopStart& reply)
{
    members->Enter(reply);
    burstRing->SetObject(CheckAliveUser());
    // Widened to 64 bits so that the subtraction cannot overflow. With 3 granted and 1 used, 2 are
    // left; 1 granted and 4 used gives -3, stored as 0. UNLIMITED is a marker and is passed on
    // without subtracting.
    const int64_t left = int64_t{reply.countinueCount} - std::max(reply.update.continueInfo.count, 0);
    Fight().defeated->userContinueCnt = reply.countinueCount == BattleContinueWindow::UNLIMITED
        ? BattleContinueWindow::UNLIMITED
        : static_cast<int>(std::max<int64_t>(left, 0));
    Utils::SetAp(reply.stamina.nowAp, reply.stamina.maxAp, reply.stamina.updateTime);
    unionState = reply.update.unionState;
    Fight().header->recvGameTime = reply.update.gameTime;
}

// Applies one reply, in an order that later steps lean on: the boss is taken before his figures
// are applied, and the members are brought up to date before the continue is judged.
void BattleCoUnion::RecvUpdate(const ReceiveCoopUpdate& reply)
{
    Battle& battle = Fight();
    unionState = reply.unionState;
    connectState = reply.selfUserInfo.connectState;
    intervalTime = Within(reply.intervalTime, SHORTEST_INTERVAL, LONGEST_INTERVAL);
    nextCheerTime = Within(reply.selfUserInfo.cheerTime, 0, LONGEST_TIME);
    battle.header->recvGameTime = reply.gameTime;
    RemainTime = battle.header->SyncTime(RemainTime);

    // Happens once, at the first update in battle that finds the boss's data. After that his
    // figures are applied whatever the state.
    if (unionState == UnionState::Battle && !bossCharaObj)
        TakeBoss();
    if (bossCharaObj)
        RecvBoss(reply);
    if (unionState == UnionState::Success) {
        // Comes after RecvBoss, which may have left hp above 0; a won battle overrides that
        // figure.
        battle.Boss().chara->hp = 0;
        battle.Boss().tresure->TresureBoxUnion(reply.dropCount);
    }
    RecvBurst(reply);
    members->Update(reply.otherUserList);
    battle.menu->battleMenuWindow->SetUnionBattlePoint();

    continueTime = static_cast<float>(reply.continueInfo.time);
    // RecvContinue asks whether another member still fights, which it reads from the records that
    // `members->Update` has just written.
    if (isInitMain)
        RecvContinue(reply.continueInfo.count);
    for (const auto& entry : reply.logList | std::views::take(MOST_LOG_LINES))
        RecvLog(*entry);
}

void BattleCoUnion::TakeBoss()
{
    BattleCharaObj& boss = Fight().Boss();
    // `bossCharaObj` stays unset, so the next update tries again.
    if (!boss.mdata)
        return;
    bossCharaObj = boss;
    boss.chara->hpMax = boss.mdata->hp;
    boss.ResetHpGauge();
    // Berserks already flagged count as seen, so that RecvModes does not start them again. With
    // two flags set the count is 2, and only a told 3 or more sets off another.
    berserkCount = static_cast<int>(std::ranges::count(boss.chara->monster.berserkFlagArray, true));
}

void BattleCoUnion::RecvBoss(const ReceiveCoopUpdate& reply)
{
    BattleCharaObj& boss = *bossCharaObj;
    // Read before hp is overwritten, as the only trace that the boss was down; one brought back
    // above 0 has to return to his idle motion.
    const bool wasDown = boss.IsHpZero();
    boss.chara->hp = std::clamp<int64_t>(reply.boss.Hp, 0, boss.chara->hpMax);
    // With 4000 told and a burst of 1500 the boss stands at 5500, and the burst brings him to the
    // told 4000. A told 0 stays 0, so the burst's damage does not bring him back to life.
    if (boss.chara->hp > 0) // the burst's cut-in is about to deal this again
        boss.chara->hp += std::max(reply.burstTandemRun.damage, 0);
    if (wasDown && boss.IsAlive() && boss.model)
        boss.motion->PlayCrossFade(BattleMotion::IDLE);
    boss.ShowHp();
    RecvStatuses(reply.boss);
    if (boss.IsAlive())
        RecvModes(reply.boss);
}

void BattleCoUnion::RecvStatuses(const ReceiveCoopUpdate::Boss& told)
{
    using namespace StatusRules;
    BattleCharaObj& boss = *bossCharaObj;
    // Limits each list to the number of places in the boss's status array, however many entries
    // the server sends.
    const auto asManyAsFit = std::views::take(boss.chara->status.buffStatusArray.status.size());
    UnionStatusUpdateClear(boss);
    for (const auto& one : told.statusList | asManyAsFit)
        UnionRecieveStatus(
            boss, static_cast<StatusType>(one->type), one->skillId, one->percent, one->time, one->charaIndex);
    if (told.damageOverTimeList.empty())
        UnionStatusClear(boss);
    for (const auto& one : told.damageOverTimeList | asManyAsFit)
        UnionRecieveContinueDamage(boss, static_cast<StatusType>(one->type), one->skillId, one->time);
}

void BattleCoUnion::RecvModes(const ReceiveCoopUpdate::Boss& told)
{
    BattleCharaObj& boss = *bossCharaObj;
    BattleClass::Monster& modes = boss.chara->monster;
    const MonsterData& row = *boss.mdata;
    modes.breakMode.param = told.breakPoint;
    Fight().header->breakGauge->Set(told.breakPoint, row.break_pt, breakCount);
    // Replies repeat the total, so only a rise over the count already seen sets off a break. A
    // jump from 1 to 3 sets off one, and the same total again does nothing.
    if (told.breakCount > breakCount) {
        Record().breakCount = breakCount = told.breakCount;
        BattleCoSkill::BreakActivate(boss);
    }
    // The same rule as for breaks, starting from the count TakeBoss made.
    if (told.berserkCount > berserkCount) {
        berserkCount = told.berserkCount;
        Fight().BerserkCheck(boss, true);
    }

    const ReceiveCoopUpdate::SpecialAction& action = told.specialAction;
    // Kept whatever the modes are; the action display is fed only while neither mode is in its OK
    // state.
    auraEndTime = Within(action.auraEndTime, 0, LONGEST_TIME);
    if (modes.breakMode.state != ModeState::OK && modes.berserkMode.state != ModeState::OK) {
        Fight().header->monsterDeck.unionAction->SetSkill(action.auraCount, auraEndTime, row.action_type,
            action.blockPoint, row.skill_id, action.endTime, action.number);
    }
}

void BattleCoUnion::RecvBurst(const ReceiveCoopUpdate& reply)
{
    const auto& [time, waiting] = reply.burstTandemInfo;
    // Open only with at least one whole second left and somebody waiting. When it closes, the last
    // server time is left as it was.
    burstTandem.entryFlag = time >= 1 && !waiting.empty();
    if (burstTandem.entryFlag)
        burstTandem.countDownServerTime = static_cast<float>(time);
    burstRing->SetObject(CheckAliveUser());
    if (!waiting.empty())
        SetBurstCrystal(waiting);
    // Set after SetBurstCrystal, which compares the new size with the old to decide whether the
    // ring needs another count. The -1 equals no list's size, so the next list sets the count
    // afresh.
    burstCount = waiting.empty() ? -1 : static_cast<int>(waiting.size());

    const auto& [damage, running] = reply.burstTandemRun;
    if (damage < 1 || running.empty())
        return;
    SetBurstCrystal(running);
    // Places beyond the list become 0, so that no summon of an earlier burst lingers: with three
    // places and two entries, the third is cleared.
    for (size_t place = 0; place < burstTandem.summonList.size(); ++place)
        burstTandem.summonList[place] = place < running.size() ? running[place]->summonId : 0;
    burstTandem.burstTandemDamage = damage;
    // Raised after the summons and the damage are in place. A run already asked for is kept, and a
    // new one is asked for only in battle.
    burstTandemRun |= unionState == UnionState::Battle;
}

void BattleCoUnion::SetBurstCrystal(const SharedList<ReceiveCoopUpdate::BurstData>& entries)
{
    const int count = static_cast<int>(entries.size());
    if (count != burstCount)
        burstRing->SetCount(count);
    for (int place = 0; place < count; ++place) {
        // An id the table lacks leaves its place in the ring as it was.
        if (const SummonListData* row = Tables().GetSummonListDataTable().Find(entries[place]->summonId))
            burstRing->Set(place, row->element, entries[place]->userId == UnionMembers::SelfIndex());
    }
}

// Tells a continue by the change of its count. With the count unchanged, it checks whether an
// all-dead state must be taken back because somebody else still fights.
void BattleCoUnion::RecvContinue(int count)
{
    BattleDefeated& defeated = *Fight().defeated;
    UnionBattleRetire& retire = *defeated.battleContinueWindow->UnionBattleRetireWindow;
    if (count != continueCount) {
        Record().continueCount = Record().allDeadCount = continueCount = allDeadCount = count;
        Record().isContinue = isContinue = true;
        if (!retire.isHostWait && unionState == UnionState::Battle) {
            // UnionHostContinue does nothing without this flag, so a member who was not yet
            // waiting is marked as waiting first. One who already waits is not continued from
            // here.
            retire.isHostWait = Record().isHostWait = true;
            retire.UnionHostContinue();
        }
    } else if (defeated.isHostDead && AreUnitsDown() && members->IsAnotherFighting()) {
        defeated.isHostDead = defeated.battleContinueWindow->isHostRetireWait = false;
        // The panel refuses to open while all count as dead or a notice stands, so both are
        // cleared before the ordinary defeat is entered again.
        defeated.SetAllDead(false);
        retire.Dismiss();
        defeated.UnionNormalDead();
    }
}

void BattleCoUnion::RecvLog(const ReceiveCoopUpdate::Log& entry)
{
    // The slot comes from the server, so it is checked before a name is looked up by it; a line
    // with an unknown skill or slot is dropped.
    if (const std::string skill = SkillNameOf(entry); !skill.empty() && UnionMembers::IsSlot(entry.index))
        Fight().log->Add(
            nullptr, MemberName(entry.index) + "の", "【" + skill + "】が発動！", BattleLog::Priority::Low);
}

} // namespace game
