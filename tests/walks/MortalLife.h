// One life of the client in the walk Kills (KillsWalk.cpp): a test that the walk starts in a process of its own, again
// and again, with these variables in the environment. Each life but number 0 ends by being killed.
#pragma once

namespace game::MortalLife {

constexpr char TEST[] = "Mortal.DISABLED_Life";

constexpr char NUMBER[] = "TANDEM_LIFE";
// Where the lives keep what the next one has to know, beside the server's players and the player's own data.
constexpr char FOLDER[] = "TANDEM_LIVES";

} // namespace game::MortalLife
