// The pages that the game does not have yet. StillToComePage opens in their place; any other page without a template is
// an error.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

// Nothing for a page that is built.
std::optional<std::string> TitleOfUnbuiltPage(SubPage id);

} // namespace game
