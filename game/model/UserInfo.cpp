/*
 * Keeps the player's figures within their limits as they are stored, and resets the status to that
 * of a new player.
 */
#include "game/model/UserInfo.h"

#include "game/core/utils/SafeCast.h"

namespace game {

void UserInfo::SetGold(int64_t value)
{
    // Clamped while still 64 bits wide, so 5,000,000,000 becomes 999,999,999 and the cast cannot
    // overflow.
    gold = static_cast<int>(std::clamp<int64_t>(value, 0, MAX_GOLD));
}

void UserInfo::SetRank(int value)
{
    rank = std::clamp(value, 1, MAX_RANK);
}

void UserInfo::SetDiamonds(int64_t paid, int64_t free)
{
    payDiamond = BattleUtils::SafeCast(paid);
    freeDiamond = BattleUtils::SafeCast(free);
}

int UserInfo::TotalDiamond() const
{
    // Widening one operand makes the sum 64-bit, so two large int totals cannot overflow before
    // SafeCast.
    return BattleUtils::SafeCast(int64_t{payDiamond} + freeDiamond);
}

void UserInfo::Clear()
{
    // Built aside because the two kept fields must be read before `*this` is overwritten.
    UserInfo cleared;
    cleared.rank = 1;
    cleared.name = "名前";
    cleared.message = "よろしくお願いします";
    cleared.loginTime = loginTime;
    cleared.lendingsId = lendingsId;
    *this = std::move(cleared);
}

void UserInfo::SetLendingSummon(std::span<const int> ids)
{
    // A longer list is cut to its first six ids.
    if (ids.size() >= lendingsId.size())
        std::copy_n(ids.begin(), lendingsId.size(), lendingsId.begin());
}

} // namespace game
