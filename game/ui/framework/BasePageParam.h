// What travels with a change of page. A page with inputs of its own takes a record derived from this one.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

enum class PageState { NEXT_PAGE, BACK_PAGE, MAX };

enum class FadeType {
    None,
    Page, // the pages' own fade
    Screen, // the fade over everything
};

struct BasePageParam {
    virtual ~BasePageParam() = default;

    PageState pageState = PageState::MAX;
    SubPage nextPageId = SubPage::Empty;
    SubPage beforePageId = SubPage::Empty;
    FadeType fadeType = FadeType::None;
};

using PageParam = std::shared_ptr<BasePageParam>;

} // namespace game
