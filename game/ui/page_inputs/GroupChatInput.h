// Which guild's chat room the page GroupChat joins.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct GroupChatInput {
    struct Cookie {
        static constexpr auto KEY = SubPage::GroupChat;

        int groupId = 0;
    };
};

} // namespace game
