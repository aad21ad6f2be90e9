// What a union battle gives beside the boss's own drops.

#include "server/rules/Stock.h"
#include "server/rules/UnionBattle.h"

#include <algorithm>

namespace server {
namespace {

// Collects what one member gets on top of the boss's drops: rewards for the roles they earned, and
// boxes bought by their boost. RolesOf judges by ranking, slot and chance, and RoleRewards looks
// up the earned roles in the reward sheet. Roles are told by address, so `member` must be a
// fighter inside `battle` and not a copy. Its drops must be rolled before, as the boxes are filled
// from them.
constexpr int RewardSlots = 10;
constexpr size_t LuckyOneOf = 4;

struct Role {
    std::string name; // in the table
    DropReason reason;
    bool isEarned;
};

// One member may have several.
std::vector<Role> RolesOf(Call& call, const UnionBattle& battle, const Fighter& member)
{
    const std::vector<const Fighter*> ranking = battle.Ranking();
    const bool isHost = &member == &battle.fighters[0];
    // Compares with the average without dividing: of three ranked members with 900 damage in all,
    // 300 is just enough.
    const bool didTheirShare = std::ssize(ranking) * member.damage >= battle.Sum(&Fighter::damage);
    return {
        {"MVP", DropReason::Mvp, ranking.front() == &member},
        {"ホスト", DropReason::Host, isHost},
        {"トレハン", DropReason::TreasureHunter, call.Roll(LuckyOneOf) == 0},
        {"貢献", DropReason::Contribution, didTheirShare},
        {"サポート", DropReason::Participation, !isHost},
    };
}

std::vector<Drop> RoleRewards(Call& call, const UnionBattle& battle, const Fighter& member)
{
    const int battleId = call.tables.RowOrEmpty(Master::Quests, battle.questId).Int("battle_id");
    const std::vector<Role> roles = RolesOf(call, battle, member);
    std::vector<Drop> rewards;
    for (const Row& row : call.tables.Sheet("QuestBattleRewardSet", 1)) {
        const auto role = std::ranges::find(roles, row.Text("type"), &Role::name);
        if (row.Int("battle_id") != battleId || role == roles.end() || !role->isEarned)
            continue;
        for (const Goods& goods : row.Slots(RewardSlots, "object_type{}", "master_id{}", ""))
            rewards.push_back({.goods = goods, .reason = role->reason});
    }
    return rewards;
}

// Each box holds one of the boss's drops again.
std::vector<Drop> BoostBoxes(Call& call, const Fighter& member)
{
    const Row& boost = BoostRow(call, member.who.boost);
    // Drops are checked first, so nobody pays for boxes that could not be filled.
    if (member.drops.empty() || !PayDiamonds(call.player, boost.Int("diamond")))
        return {};
    std::vector<Drop> boxes(boost.Int("add_count"));
    // Each box draws anew from all the drops, so the same one can come up several times.
    for (Drop& box : boxes)
        box = {.goods = member.drops[call.Roll(member.drops.size())].goods, .reason = DropReason::Boost};
    return boxes;
}

} // namespace

std::vector<Drop> ExtraDrops(Call& call, const UnionBattle& battle, const Fighter& member)
{
    std::vector<Drop> drops = RoleRewards(call, battle, member);
    std::ranges::copy(BoostBoxes(call, member), std::back_inserter(drops));
    return drops;
}

} // namespace server
