// The player's status as the server last reported it. There is one, in the game model, and it is never saved.
// Rank and friend limit follow from the experience (Utils::SetUserExp); AP follows the clock (Utils::UpdateAP).
#pragma once

#include "game/Prelude.h"

namespace game {

class UserInfo {
public:
    static constexpr int MAX_GOLD = 999'999'999;
    static constexpr int MAX_RANK = 999;
    static constexpr int SECONDS_PER_AP = 180;

    int64_t public_userId = 0;
    int payDiamond = 0;
    int freeDiamond = 0;
    int ap = 0;
    int apMax = 0;
    int64_t apTime = 0; // the Unix time from which the next point is counted
    int64_t exp = 0;
    int friendMax = 0;
    int unitMedal = 0;
    int summonMedal = 0;
    std::string name;
    std::string message;
    int64_t loginTime = 0;
    int64_t lendingUnitUId = 0;
    std::array<int, 6> lendingsId{}; // the summons lent to others, by element; 0 for none
    int64_t partnerUnitUId = 0;
    int64_t eventTotalPoint = 0;

    int Gold() const { return gold; }
    void SetGold(int64_t value); // kept within 0 and MAX_GOLD
    int Rank() const { return rank; }
    void SetRank(int value); // kept within 1 and MAX_RANK
    void SetDiamonds(int64_t paid, int64_t free); // the new totals
    int TotalDiamond() const;

    void Clear(); // keeps loginTime and lendingsId
    void SetLendingSummon(std::span<const int> ids); // fewer than six change nothing

private:
    int gold = 0;
    int rank = 0;
};

} // namespace game
