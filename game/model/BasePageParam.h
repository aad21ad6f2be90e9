// What travels with a change of page. A page with inputs of its own takes a record derived from this one,
// and asks for it by type: `param->Or<Param>().giftCount`.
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

    // Null when the page was opened without such a record, as by the back button.
    template <class T>
    T* As()
    {
        return dynamic_cast<T*>(this);
    }

    // A copy, or else the defaults.
    template <class T>
    T Or()
    {
        return As<T>() ? *As<T>() : T();
    }

    PageState pageState = PageState::MAX;
    SubPage nextPageId = SubPage::Empty;
    SubPage beforePageId = SubPage::Empty;
    FadeType fadeType = FadeType::None;
};

using PageParam = std::shared_ptr<BasePageParam>;

} // namespace game
