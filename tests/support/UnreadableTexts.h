// Finds texts that a player can't read although they are on the screen: other letters lie over them, or the screen's
// edge cuts them. It sees what is drawn as one panel, row or button; what lies behind a picture or a window is no
// fault.
#pragma once

#include <string>
#include <vector>

namespace engine {

std::vector<std::string> FindUnreadableTexts();

} // namespace engine
