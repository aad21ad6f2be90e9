// What a role in a co-op battle may earn. The server grants it; the client only shows it.
#pragma once

#include "engine/base/Enum.h"
#include "game/data/kinds/KindParam.h"
#include "game/data/master/Record.h"

namespace game {

ENUM(RewardType, UNKNOWN, MVP, HOST, TREASURE_HUNTER, CONTRIBUTION, SUPPORT)

struct QuestBattleRewardData : Record<QuestBattleRewardData> {
    static constexpr int LOOP_CNT = 10;

    struct Drop {
        KindParam::Category category{};
        int masterId = 0;

        bool operator==(const Drop&) const = default;
    };
    struct DropData {
        int battle_id = 0;
        RewardType rewardType{};
        std::vector<Drop> dropList;
    };

    int id = 0; // the row's index in its sheet
    int battle_id = 0;
    RewardType rewardType{};
    std::array<Drop, LOOP_CNT> rewards;

    // Without the empty slots.
    DropData Get() const;
    // UNKNOWN unless the name matches exactly.
    static RewardType GetRewardType(std::string_view rewardTypeName);
    void Declare(Columns& columns);
};

} // namespace game
