// The chat page is not built yet. Whoever opens it stores this cookie under "GroupChat".
#pragma once

namespace game {

class MainGroupChat {
public:
    struct Cookie {
        int groupId = 0;
    };
};

} // namespace game
