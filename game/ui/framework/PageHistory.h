// The way back through the pages. It lives among the cookies, and so outlasts the scene.
//
// Some pages are about what a cookie names: a unit, an event, a list of quests. A later page can put another in its
// place, so beside each id the history keeps what that page was about, and going back finds it again.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct PageHistory {
    static constexpr auto KEY = "MainPageHistory";

    void Add(SubPage id); // with the cookie as it is now
    void TakeLast(); // and puts its cookie back
    void CutAt(SubPage id); // its first entry, and all later ones

    std::vector<SubPage> pages; // oldest first
    std::vector<Callback<>> cookies; // beside them; each puts one back, and those of pages cut off may remain
};

} // namespace game
