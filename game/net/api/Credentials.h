// What the login, the transfer and the link all need.
#pragma once

#include "engine/scene/Task.h"
#include "game/core/state/SaveLogin.h"

namespace game {

// Nothing for a key of another length: the server's are checked before they replace a stored one.
std::optional<LoginKey> ToLoginKey(ByteView bytes);

// "" when the device has none.
TaskOf<std::string> CoPushToken();

} // namespace game
