// Starts another program of the desktop and lets it run on its own. No shell reads the arguments.
#pragma once

#include <string>
#include <vector>

namespace engine {

// The first argument names the program. False when it could not be started. Any thread.
bool Launch(std::vector<std::string> arguments);

} // namespace engine
