// For showcases and benchmarks that need the tables, a player or pictures from bundles.
#pragma once

namespace game {

// Starts the game in the present world, logged in as a new player at a local server of its own.
void PrepareSampleGame();

} // namespace game
