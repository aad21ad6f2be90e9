// One of the other players of the sample world, from the shared reply file of users.
#pragma once

#include "server/rules/Call.h"

namespace server {

struct SampleUser {
    Value id, name, rank, comment, lastLogin, partner, summon, arousal, relation, title, titleValue;

    // The first of them for an id that none has.
    static SampleUser Find(Call& call, int64_t id);
};

} // namespace server
