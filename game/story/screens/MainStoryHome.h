// What the story page remembers, under the name of its id. The page itself is among those still to come.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

class MainStoryHome {
public:
    enum class Status { Home };

    struct Cookie {
        static constexpr auto KEY = SubPage::StoryHome;

        Status status = Status::Home;
    };
};

} // namespace game
