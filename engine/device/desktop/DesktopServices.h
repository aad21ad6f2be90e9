// The desktop's side of the phone's services. Only the program that a player runs installs it, once its world and its
// data folder stand: it opens browsers and shows notifications.
#pragma once

namespace engine {

void InstallDesktopServices();

} // namespace engine
