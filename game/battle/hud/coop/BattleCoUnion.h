// A union battle's exchange with the server. So far it only holds what the rest of the battle reads and writes.
#pragma once

#include "engine/scene/Component.h"
#include "game/net/messages/coop/CoopUpdateMessages.h"

namespace game {

class BattleStamp;

namespace BattleClass {

// The joint summon of several members.
struct BurstTandem {
    bool entryFlag = false; // a member has opened it
    float countDownServerTime = 0, countDownClientTime = 0;
    std::array<int, 4> summonList{};
    int burstTandemDamage = 0;

    void Clear() { *this = {}; }
};

struct SummonInfo {
    int id = 0;
    int damage = 0;
    int state = 0; // 1 once the damage is recorded

    void Clear() { *this = {}; }
};

} // namespace BattleClass

class BattleCoUnion : public Component {
public:
    using UnionState = ReceiveCoopUpdate::UnionState;
    using Component::Run;

    void Attach() {}
    void Clear() {}
    Task CoStart();
    void Run() {}
    void Stop() {}
    bool IsFinish() const { return unionState != UnionState::Battle && unionState != UnionState::Success; }
    bool IsBurstTandemRun() const { return false; }
    int CheckAliveUser() const { return 1; } // the members who are still in the battle
    void ShowMembers(bool isShown) {} // their boxes and names
    std::string MemberName(int slot) const { return {}; }

    Ref<BattleStamp> stamp;

    // From the server.
    UnionState unionState = UnionState::Battle;
    float RemainTime = 0, intervalTime = 0;
    float continueTime = 0; // left for the host to decide; 0 or less while nobody does
    int continueCount = 0, breakCount = 0;
    bool startOK = false, isInitMain = false, isContinue = false, retireBack = false;
    bool isCoWin = false; // others have won it
    bool isFlipFlop = false; // turns with every exchange
    BattleClass::BurstTandem burstTandem;

    // For the next report.
    bool connectWait0 = false; // it is wanted at once
    int allDeadCount = 0;
    int summonId = 0;
    std::array<BattleClass::SummonInfo, 2> summonInfo;
    bool isSummonLinkAdd = false; // the player has joined the joint summon
    std::vector<SendCoopUpdate::Log> logList;
    std::vector<SendCoopUpdate::Status> bossStatusList;
    std::vector<SendCoopUpdate::DamageOverTime> bossDamageOverList;

    DESCRIBE(BattleCoUnion, (Component), stamp)
};

} // namespace game
