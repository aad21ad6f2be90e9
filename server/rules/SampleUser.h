// One of the other players of the sample world, from the shared reply file of users.
#pragma once

#include "server/rules/Call.h"

namespace server {

constexpr auto LongestName = "名前ノ長イ冒険者";
std::string LongestComment();

// For trying out the screens.
struct Extremes {
    static constexpr auto Name = "extremes";
    bool areShown = false; // every sample player has the longest name and comment, and the highest numbers
    STORED(Extremes, areShown)
};

// All of them, as the file has them.
Value SampleUsers(Call& call);

struct SampleUser {
    Value id, name, rank, comment, lastLogin, partner, summon, arousal, relation, title, titleValue;

    // The first of them for an id that none has.
    static SampleUser Find(Call& call, int64_t id);
};

} // namespace server
