/*
 * Loads the co-op rewards by role and hands them out without their empty slots. The sheet writes a
 * role by name, which becomes a RewardType by its place in the name table. That table must
 * therefore keep the order of the enum.
 */
#include "game/data/records/quests/QuestBattleRewardData.h"

#include "game/data/kinds/Slots.h"
#include "game/data/master/Columns.h"

namespace game {
namespace {

// By RewardType.
constexpr std::array<std::string_view, 6> REWARD_TYPE_NAMES{"", "MVP", "ホスト", "トレハン", "貢献", "サポート"};

} // namespace

void QuestBattleRewardData::Declare(Columns& columns)
{
    columns.RowIndex("id", id);
    columns.Lenient("battle_id", battle_id);
    // Starts from the current type's name, so a text left as it is converts back to the same type.
    std::string typeName(Slot(REWARD_TYPE_NAMES, rewardType));
    columns.Text("type", typeName);
    rewardType = GetRewardType(typeName);
    Numbered(rewards, 1, [&](int n, Drop& reward) {
        columns.Lenient({"object_type{}", n}, reward.category);
        columns.Lenient({"master_id{}", n}, reward.masterId);
    });
}

QuestBattleRewardData::DropData QuestBattleRewardData::Get() const
{
    DropData data{battle_id, rewardType, {}};
    for (const Drop& reward : rewards) {
        // A slot counts only with both a category and an id. Used slots keep their order and close
        // up: with 1, 2 and 4 filled, the list has three drops.
        if (reward.category != KindParam::Category::None && reward.masterId != 0)
            data.dropList.push_back(reward);
    }
    return data;
}

RewardType QuestBattleRewardData::GetRewardType(std::string_view rewardTypeName)
{
    // The index found is the enum's number: "トレハン" is at 3, which is TREASURE_HUNTER. An empty
    // name is at 0, UNKNOWN, the same answer as for a name not in the table.
    const auto found = std::ranges::find(REWARD_TYPE_NAMES, rewardTypeName);
    return found == REWARD_TYPE_NAMES.end() ? RewardType::UNKNOWN
                                            : static_cast<RewardType>(found - REWARD_TYPE_NAMES.begin());
}

} // namespace game
