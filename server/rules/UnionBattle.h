// One union battle: what its members share, and how that moves on with their reports and with time.
//
// Members report totals, so a report that comes twice counts once. All times are whole seconds of the battle's `clock`,
// which follows the server's, but is never behind the polls of a member: a battle also runs where time stands still.
#pragma once

#include "server/rules/Rooms.h"

namespace server {

enum class UnionState { Battle, Success, Failure, Timeout, HostRetired, HostTimeout };

struct BossStatus {
    int type = 0, skillId = 0, giver = 0, percent = 0;
    int until = 0;
    STORED(BossStatus, type, skillId, giver, percent, until)
};

struct BurstEntry {
    int slot = 0, summonId = 0, damage = 0;
    STORED(BurstEntry, slot, summonId, damage)
};

struct Feat {
    enum class Type { Summon, Tandem };
    Type type{};
    int slot = 0, id = 0;
    STORED(Feat, type, slot, id)
};

// What a member is told once, with the next reply.
struct UnionNews {
    std::array<int, RoomSize> stamps{}; // by sender
    std::vector<Feat> feats;
    std::vector<BurstEntry> burst;
    int burstDamage = 0;
    STORED(UnionNews, stamps, feats, burst, burstDamage)
};

struct Fighter {
    enum class Entry { Loading, Ready, Battle, Retired };

    bool IsIn() const { return who.id != 0 && entry != Entry::Retired; }

    RoomMember who;
    Entry entry = Entry::Loading;
    int polls = 0;
    int hp = 0, damage = 0, healed = 0, breakPoints = 0, blockPoints = 0;
    int falls = 0;
    std::array<bool, 2> isSummonReady{};
    int summonAt = 0; // when a sample player's is ready
    int cheers = 0, cheerAt = 0;
    int auraTold = 0;
    UnionNews news;
    std::vector<Drop> drops;
    bool isRewarded = false;
    STORED(Fighter, who, entry, polls, hp, damage, healed, breakPoints, blockPoints, falls, isSummonReady, summonAt,
        cheers, cheerAt, auraTold, news, drops, isRewarded)
};

struct UnionBattle {
    static constexpr int TimeLimit = 600, BurstSeconds = 10, CheerSeconds = 30, ContinueSeconds = 60;
    static constexpr int SilenceUntilDisconnected = 15, SilenceUntilRetired = 60;

    int Left(int until) const { return std::max(until - clock, 0); }
    int Sum(int Fighter::* figure) const;
    int64_t BossHp(const Row& boss) const;
    int BlockPointsLeft(const Row& boss) const;
    int ContinuesLeft() const { return continueLimit < 0 ? -1 : continueLimit - continues; }
    bool IsDown(const Fighter& fighter) const;
    std::vector<const Fighter*> Ranking() const; // by damage, of those who are in

    void CatchUp(const Row& boss, int64_t now);
    void Judge(const Row& boss); // after whatever changed the members' figures
    void Retire(int slot, UnionState ifHost);
    void Continue();

    // What a member does.
    void Summon(int slot, int summonId, int damage); // without damage it may open a burst
    void Announce(const Feat& feat);
    void ShowStamp(int slot, int stamp);
    void Cheer(int slot);

    int questId = 0, difficulty = 0;
    std::array<Fighter, RoomSize> fighters;
    UnionState state = UnionState::Battle;
    int64_t called = 0, began = 0; // the first member's asking, and the first one's start
    int clock = 0;
    int64_t otherDamage = 0; // of bursts and poison
    int breaks = 0, breakEnd = 0, berserks = 0, berserkEnd = 0;
    int auras = 0, auraEnd = 0, actions = 0, actionEnd = 0;
    bool hasAura = false; // a special action is announced, and can be prevented
    std::vector<BossStatus> statuses, poisons;
    std::vector<BurstEntry> burst;
    int burstEnd = 0;
    int continueLimit = 0, continues = 0;
    int continueEnd = 0; // 0 while somebody stands
    STORED(UnionBattle, questId, difficulty, fighters, state, called, began, clock, otherDamage, breaks, breakEnd,
        berserks, berserkEnd, auras, auraEnd, actions, actionEnd, hasAura, statuses, poisons, burst, burstEnd,
        continueLimit, continues, continueEnd)

private:
    void Tick(const Row& boss);
    void TickAura(const Row& boss);
    void RunBurst();
    void JudgeModes(const Row& boss);
    void JudgeParties();
    void EndAura();
};

struct UnionBattles {
    static constexpr auto Name = "unionBattles";
    std::map<int64_t, UnionBattle> bySession;
    STORED(UnionBattles, bySession)
};

// One second of a sample player's (SampleFighters.cpp).
void LetSampleFight(UnionBattle& battle, int slot);

// Beside the boss's own drops: the rewards of a member's roles, and the boxes of their boost, which this charges.
std::vector<Drop> ExtraDrops(Call& call, const UnionBattle& battle, const Fighter& member);

// For the login: [session; 0 none, 1 running, 2 won and not yet rewarded].
Value UnionBattleRecord(Call& call);

} // namespace server
