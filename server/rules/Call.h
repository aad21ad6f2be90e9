// One request on its way through a rule.
//
// A rule changes `player` as it goes and returns the reply's body. It works on a copy: when it raises (a Refusal, or
// BadValue for a request of the wrong shape), the player stays as before.
#pragma once

#include "server/api/Protocol.h"
#include "server/player/Player.h"

#include <random>

namespace server {

class ReplyFiles;

struct Call {
    const Value& request;
    Player& player;
    int64_t now;
    std::string device;
    const ReplyFiles& files;
    std::mt19937& random;

    // A reply file, or one of the shared files beside them, filled in for this call.
    Value File(const std::string& path);
};

using Rule = Value (*)(Call&);
using Rules = std::map<std::string, Rule>; // by path

Rules ProfileRules();

} // namespace server
