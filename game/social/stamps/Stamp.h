// A stamp by its id. Ids come from other players, so one that the tables lack is no error: it is the empty stamp.
#pragma once

#include "game/Prelude.h"

namespace engine {
class Graphic;
} // namespace engine

namespace game {

class Stamp {
public:
    explicit Stamp(int stampId) { SetID(stampId); }

    void SetID(int stampId);
    bool IsEmpty() const { return seriesListId == 0; }
    // The picture comes in a later frame. The empty stamp shows none.
    void ShowOn(Graphic& graphic) const;

    int seriesListId = 0, subId = 0;
    std::string name;
};

} // namespace game
