// What the story page remembers, under the name of its id. The page itself is among those still to come.
#pragma once

namespace game {

class MainStoryHome {
public:
    enum class Status { Home };

    struct Cookie {
        Status status = Status::Home;
    };
};

} // namespace game
