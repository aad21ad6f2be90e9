// How one of a quest's missions stands after a battle.
#pragma once

namespace game {

struct ResultMissionParam {
    int missionId = 0;
    bool flagBeforeMisson = false; // cleared in an earlier run
    bool flagMisson = false; // in this one, or before
};

} // namespace game
