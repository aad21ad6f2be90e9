/*
 * Turns experience into levels and back, and finds the level caps, lending slots and battle power
 * ranks that depend on a player's or unit's progress. Players and units have separate experience
 * tables, but both are searched through a Ladder, reached through the table's IndexOf. The SumOf
 * overloads hide from it that one row stores its total as a field and the other gives it through a
 * method.
 */
#include "game/core/rules/Levels.h"

#include "engine/format/Format.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/master/Common.h"
#include "game/data/records/player/BattlePowerRankData.h"
#include "game/data/records/player/UserExpData.h"
#include "game/data/records/units/RarityData.h"
#include "game/data/records/units/UnitExpData.h"
#include "game/framework/kro/Debug.h"

namespace game::Utils {
namespace {

int64_t SumOf(const UserExpData& row)
{
    return row.sum;
}

int64_t SumOf(const UnitExpData& row)
{
    return row.sum();
}

// An experience table, made ready for searching.
class Ladder {
public:
    template <class Row>
    explicit Ladder(const MasterDictionary<int, Row>& table)
    {
        // Rows have to come in rising order of level, since LevelFor takes the last step for the
        // highest level. Totals of 0, 100, 80 and 300 are searched as 0, 100, 100 and 300.
        for (const auto& row : table) {
            // With the running maximum, a search stops where a walk from the top would, however the sums are ordered.
            steps.push_back({row.rank, steps.empty() ? SumOf(row) : std::max(SumOf(row), steps.back().needed)});
            // NeedExp answers with the row's own total, not the running maximum. If a level
            // appears twice, its first row counts.
            sums.emplace(row.rank, SumOf(row));
        }
    }

    int LevelFor(int64_t exp) const
    {
        // This finds the first level that is still out of reach, and the one before it is the
        // answer. With totals of 0, 100 and 300 for levels 1 to 3, 100 experience stops at level 3
        // and gives 2, while 300 finds nothing beyond and gives 3.
        auto beyond = std::ranges::upper_bound(steps, exp, {}, &Step::needed);
        if (beyond != steps.end())
            return beyond->level - 1;
        return steps.empty() ? 0 : steps.back().level;
    }

    int64_t NeedExp(int level, std::string_view tableName) const
    {
        if (auto found = sums.find(level); found != sums.end())
            return found->second;
        Debug::LogError(Format("[{0}]指定されたレベルのデータがありません({1})\n", tableName, level));
        return 0;
    }

private:
    struct Step {
        int level;
        int64_t needed;
    };

    std::vector<Step> steps;
    std::unordered_map<int, int64_t> sums;
};

const Ladder& PlayerLadder()
{
    return Tables().GetUserExpDataTable().IndexOf<Ladder>();
}

const Ladder& UnitLadder()
{
    return Tables().GetUnitExpDataTable().IndexOf<Ladder>();
}

} // namespace

int GetPlayerLevel(int64_t exp)
{
    return PlayerLadder().LevelFor(exp);
}

int GetUnitLevel(int64_t exp)
{
    return UnitLadder().LevelFor(exp);
}

int64_t GetPlayerNeedExp(int level)
{
    // A player level outside the range is read as the nearest end of it, whereas GetUnitNeedExp
    // looks up the level as given.
    return PlayerLadder().NeedExp(std::clamp(level, 1, UserInfo::MAX_RANK), "UserExpData");
}

int64_t GetUnitNeedExp(int level)
{
    return UnitLadder().NeedExp(level, "UnitExpData");
}

const RarityData& CapsOf(RarityParam::Rarity rarity)
{
    if (const RarityData* row = Tables().GetRarityDataTable().Find(rarity))
        return *row;
    Raise("There is no rarity {}", ToInt(rarity));
}

int GetUnitMaxLevel(RarityParam::Rarity rarity, int limit)
{
    // The limit is taken as it comes; SetGrowth brings it within the rarity's max_limit before it
    // asks.
    return CapsOf(rarity).max_lv + limit * Common::LIMIT_ADD_LEVEL;
}

int GetLendLimit(int rank)
{
    if (rank == -1)
        rank = Share::Get().param.userInfo.Rank();
    // With thresholds of 1, 10 and 20, rank 15 has reached two, which gives 1. A rank below all of
    // them gives 0 rather than -1.
    auto reached = std::ranges::count_if(Common::LEND_RELEACE_RANK, [=](int needed) { return needed <= rank; });
    return std::max(static_cast<int>(reached) - 1, 0);
}

int GetBattlePowerRank(int power)
{
    constexpr int WEAKEST = engine::ToInt(BattlePowerRank::G);
    // The strongest rank comes first, so the first threshold that the power meets decides. A power
    // that meets none still gets the weakest rank.
    for (int rank = 0; rank <= WEAKEST; ++rank) {
        if (Tables().GetBattlePowerRankDataTable().At(BattlePowerRank(rank)).nedd_power <= power)
            return rank;
    }
    Debug::Log("該当ランクなし");
    return WEAKEST;
}

} // namespace game::Utils
