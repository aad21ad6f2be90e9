// For showcases and benchmarks that need the tables, a player or pictures from bundles.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

// Starts the game in the present world, logged in as a new player at a local server of its own.
void PrepareSampleGame();

// Does that, and opens the page in the Main scene, with header and footer:
//
//     const Showcase shop("Prefab/Page/ShopHome", [] { ShowPage(SubPage::ShopHome); });
void ShowPage(SubPage id);

} // namespace game
