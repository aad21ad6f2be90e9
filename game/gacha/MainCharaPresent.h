// The page of a unit present is not built yet. Whoever opens it stores this cookie under "CharaPresent".
#pragma once

namespace game {

class MainCharaPresent {
public:
    struct Cookie {
        int eventId = 0;
    };
};

} // namespace game
