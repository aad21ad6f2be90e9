// What surrounds each page. `Main` applies a page's row before the page's own Init.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

struct MainConst {
    static constexpr std::string_view HOME_BGM = "Mypage"; // stands for `Main::GetBgmMypage`

    SubPage subpage;
    bool header, footer;
    std::string_view pageTitle, bgm; // empty: stays as it is
    bool isClearHistory = false; // entering the page forgets the way back and the cached pages
};

// Null for a page that leaves everything as it is.
const MainConst* FindPageRow(SubPage id);

} // namespace game
