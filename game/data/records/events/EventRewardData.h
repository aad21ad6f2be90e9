// All steps of one kind of event reward, for all events: one record for a whole sheet.
#pragma once

#include "game/data/kinds/EventRewardType.h"
#include "game/data/master/MasterDictionary.h"
#include "game/data/master/Record.h"
#include "game/data/records/events/RankingReward.h"

namespace game {

class Sheet;

struct EventRewardData {
    struct Param : Record<Param> {
        using Reward = RankingReward;

        int id = 0;
        int event_id = 0;
        int64_t upper_val = 0; // the first place of a ranking's bracket
        int64_t need_val = 0; // its last place, or the count to reach
        std::vector<Reward> listReward;

        void Declare(Columns& columns);
    };

    MasterDictionary<int, Param> dicEventReward;

    // None, with a line in the log, when any row is bad or an id is repeated.
    static std::optional<EventRewardData> Create(const Sheet& sheet);
};

} // namespace game
