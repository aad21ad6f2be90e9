// For showcases and benchmarks that need the tables, a player or pictures from bundles.
#pragma once

#include "engine/scene/Task.h"
#include "game/model/BasePageParam.h"

#include <functional>

namespace game {

// Starts the game in the present world, logged in as a new player at a local server of its own, which is
// `Service<server::Server>()`.
void PrepareSampleGame();
// The same as a player with every mode open and plenty to spend.
void PrepareGrownSampleGame();
// Set before, that player has the largest numbers and the longest names that there can be.
inline bool isSamplePlayerMaxedOut = false;

// Does that, and opens the page in the Main scene, with header and footer:
//
//     const Showcase shop("Prefab/Page/ShopHome", [] { ShowPage(SubPage::ShopHome); });
//
// `prepare` runs after the login: it stores the cookie that the page expects, and answers its parameter or null.
void ShowPage(SubPage id, const std::function<PageParam()>& prepare = {});

// Runs frames until the task has ended.
void StepThrough(Task task);

} // namespace game
