// Pictures of what a test has on the screen.
#pragma once

#include <string>

namespace engine {

// Writes <folder>/<Suite>.<Case>/<name>.png if TANDEM_SHOTS in the environment names a folder. Otherwise the picture
// is only composed, which runs all drawing code but needs no graphics driver.
void Shot(const std::string& name);

} // namespace engine
