// The chat page is not built yet. Whoever opens it stores this cookie under "GroupChat".
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

class MainGroupChat {
public:
    struct Cookie {
        static constexpr auto KEY = SubPage::GroupChat;

        int groupId = 0;
    };
};

} // namespace game
