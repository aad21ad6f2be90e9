// How long a download takes, at two fixed speeds of the line.
#pragma once

#include <string>

namespace game {

// Two lines for the player, in whole minutes, rounded up.
std::string DownloadEstimateText(int megabytes);

} // namespace game
