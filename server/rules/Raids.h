// The raid bosses that all players share. Each row of the boss table has one at a time: the next appears when it has
// fled, or a minute after it was beaten. A rare one comes every few hours.
//
// Sample players are at every boss. By themselves they wear an ordinary one down by more than half and beat a rare one;
// beside a real player they try much harder. Nothing ticks: a raid is brought up to date whenever it is asked for.
#pragma once

#include "server/rules/Call.h"

namespace server {

constexpr Table RaidBosses{"RaidMapData", "id", "need_rank"};

struct Raider {
    std::string name;
    int64_t damage = 0;
    int64_t earlierDamage = 0; // of their battles before the present one
    int64_t supporter = 0;
    std::vector<Drop> drops;
    bool isRewarded = false;
    STORED(Raider, name, damage, earlierDamage, supporter, drops, isRewarded)
};

struct Raid {
    enum class State { Battle, Success, Failure, Timeout };

    // Whoever has struck the boss, for its ranking.
    struct Share {
        int64_t id;
        std::string name;
        int64_t damage;
        bool isSample;
    };

    int64_t Hp() const;
    State StateAt(int64_t now) const;
    bool Owes(int64_t playerId) const; // a reward
    std::vector<Drop> DropsOf(int64_t playerId) const; // none for who has never paid for a fight
    std::vector<Share> Ranking(Call& call) const; // the best first

    void CatchUp(Call& call);
    // `damage` counts from the start of the caller's battle.
    void Strike(Call& call, int64_t damage);

    int64_t id = 0;
    int bossId = 0, level = 1;
    int64_t fullHp = 0;
    int64_t ends = 0, beaten = 0; // 0: not yet
    int64_t caughtUp = 0, lastStruck = 0;
    int64_t sampleDamage = 0;
    std::map<int64_t, Raider> raiders;
    STORED(Raid, id, bossId, level, fullHp, ends, beaten, caughtUp, lastStruck, sampleDamage, raiders)
};

struct Raids {
    static constexpr auto Name = "raids";

    // Also one whose boss an update has taken, as long as it owes the caller a reward.
    static Raid* Find(Call& call, int64_t id);
    // The one that the caller's list shows for this boss: one that owes them a reward, or else the newest. Null while
    // a rare one is away, and for a boss that the tables have lost.
    static Raid* Listed(Call& call, int bossId);

    int64_t lastId = 7000;
    std::map<int64_t, Raid> byId;
    STORED(Raids, lastId, byId)
};

const Row& BattleOfBoss(Call& call, int bossId);

} // namespace server
