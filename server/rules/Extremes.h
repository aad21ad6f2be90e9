// The longest texts and highest numbers, to see whether the screens have room for them.
#pragma once

#include "server/rules/Call.h"

namespace server {

constexpr auto LongestName = "名前ノ長イ冒険者";
std::string LongestComment();

struct Extremes {
    static constexpr auto Name = "extremes";
    bool areShown = false; // every sample player has them
    STORED(Extremes, areShown)
};

} // namespace server
