// Keeps a union battle in step with the server. Every member fights the boss on their own device; the server owns its
// hit points, its modes, the burst and the end. One report is under way at a time, also while the party is down.
//
// Nothing in a reply is trusted: slots that don't exist are skipped, and ids that the tables lack show nothing.
// UnionReplies.cpp takes the replies in.
#pragma once

#include "game/battle/hud/HudPart.h"
#include "game/net/messages/coop/CoopUpdateMessages.h"

namespace game {

class BattleBurstRing;
class BattleStamp;
class UnionMembers;
struct ReceiveCoopStart;

namespace BattleClass {

// The joint summon of several members.
struct BurstTandem {
    bool entryFlag = false; // a member has opened it
    float countDownServerTime = 0, countDownClientTime = 0;
    std::array<int, 4> summonList{};
    int burstTandemDamage = 0;

    void Clear() { *this = {}; }
};

// What one of the player's two summons has dealt.
struct SummonInfo {
    int id = 0;
    int damage = 0;
    int state = 0; // 1 from when the damage is recorded until it is sent
};

} // namespace BattleClass

class BattleCoUnion : public HudPart {
public:
    using UnionState = ReceiveCoopUpdate::UnionState;
    using Component::Run;
    static constexpr int RETRY_COUNT = 10;
    static constexpr const char* MESSAGE = "バトルは終了しています";

    void Clear();
    Task CoStart(); // waits for the others, and starts; leaves `startOK`
    void Run();
    void Stop(); // for a player who retires
    void RecvUpdate(const ReceiveCoopUpdate& reply);

    bool IsFinish() const { return unionState != UnionState::Battle && unionState != UnionState::Success; }
    bool IsBurstTandemRun() const { return burstTandemRun; }
    int CheckAliveUser() const; // the members who have entered
    std::string MemberName(int slot) const;

    Ref<BattleStamp> stamp;
    Ref<UnionMembers> members;
    Ref<BattleBurstRing> burstRing;

    // From the server. Times are seconds left.
    UnionState unionState = UnionState::Battle;
    float RemainTime = 0, intervalTime = 0, nextCheerTime = 0, auraEndTime = 0;
    float continueTime = 0; // for the host to decide; 0 or less while nobody does
    int continueCount = 0, breakCount = 0;
    bool startOK = false, isInitMain = false, isContinue = false, retireBack = false;
    bool isCoWin = false; // others have won it
    bool isFlipFlop = false; // turns with every exchange
    BattleClass::BurstTandem burstTandem;

    // For the next report, which takes them away.
    bool connectWait0 = false; // it is wanted at once
    int allDeadCount = 0;
    int summonId = 0, stampId = 0;
    bool cheer = false;
    std::array<BattleClass::SummonInfo, 2> summonInfo;
    bool isSummonLinkAdd = false; // the player has joined the joint summon
    std::vector<SendCoopUpdate::Log> logList;
    std::vector<SendCoopUpdate::Status> bossStatusList;
    std::vector<SendCoopUpdate::DamageOverTime> bossDamageOverList;

private:
    Task CoReady();
    Task CoCountdown(int seconds);
    void RecvStart(const ReceiveCoopStart& reply);
    Task CoUpdate();
    SendCoopUpdate TakeReport();
    TaskOf<bool> CoExchange();
    Task CoAfterReply();
    void CheckMemberAnnihilation();
    bool IsPutOut() const;
    bool IsHostGivenUp() const;
    bool IsOnTheWayOut() const;
    Task CoConclude();

    void TakeBoss();
    void RecvBoss(const ReceiveCoopUpdate& reply);
    void RecvStatuses(const ReceiveCoopUpdate::Boss& told);
    void RecvModes(const ReceiveCoopUpdate::Boss& told);
    void RecvBurst(const ReceiveCoopUpdate& reply);
    void SetBurstCrystal(const SharedList<ReceiveCoopUpdate::BurstData>& entries);
    void RecvContinue(int count);
    void RecvLog(const ReceiveCoopUpdate::Log& entry);

    TaskHandle update;
    Ref<BattleCharaObj> bossCharaObj; // from the first reply of a running battle
    UserUnion::ConnectState connectState{};
    int readyCount = 0, entryCount = 0;
    int berserkCount = 0;
    int burstCount = -1; // the crystals on the ring
    bool burstTandemRun = false;

    DESCRIBE(BattleCoUnion, (HudPart), stamp, members, burstRing)
};

} // namespace game
