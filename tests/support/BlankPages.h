// Empty pages with header, footer and back button, for tests and showcases that need to stand somewhere. They borrow
// ids that never had a page.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

constexpr SubPage BLANK_PAGE = SubPage::Lobi, OTHER_BLANK_PAGE = SubPage::Twitter;

// In the present world. The fixtures of the Main scene and `PrepareSampleGame` do it.
void AddBlankPages();
// Until the world ends, that page is this template.
void ReplacePage(SubPage id, std::string_view xml);

} // namespace game
