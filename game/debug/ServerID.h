// The environments that a developer can choose. The choice is stored and shown; the hosts come from the settings.
#pragma once

#include "game/Prelude.h"

namespace game {

ENUM(ServerID, Devel, Test, Sandbox, Rec, Devel2, Staging, Release, Devel3)

std::string GetServerName(ServerID id);
std::optional<Color> GetServerColor(ServerID id); // of its badge; none for an unknown one
ServerID GetSaveServerId();
ServerID GetSaveBundleServerId(); // the server's, unless one was chosen

} // namespace game
