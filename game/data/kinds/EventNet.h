// How far an event has got, and how joining a raid went, as the server reports them.
#pragma once

#include "engine/base/Enum.h"

#include <string_view>

namespace game {

namespace EventNet {

ENUM(Phase, IN_SESSION, AGGREGATING, EPILOGUE, END = 9, MAX)

ENUM(RaidState, SUCCESS, WIN, END_BATTLE = 4, NO_AP, NO_RANK)

} // namespace EventNet

namespace EventNetExt {

// What the event pages say about the phase: nothing, until it has ended.
inline std::string_view DialogDesc(EventNet::Phase phase)
{
    return phase == EventNet::Phase::END ? "イベントは終了しています" : "";
}

} // namespace EventNetExt

} // namespace game
