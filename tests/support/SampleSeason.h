// A labyrinth season that is under way, for tests, showcases and benchmarks.
#pragma once

namespace server {
class Server;
}

namespace game {

// The newest player has won the first battles of floor 1, and has a corps of 12, some of them hurt, in a party with a
// stigma. It is fetched into the model, as a visit to the labyrinth's home page would.
void BeginSampleSeason(server::Server& server);
// The same, and its party has just won at the bakery: the page LabyrinthResult is due.
void WinSampleBattle(server::Server& server);

} // namespace game
