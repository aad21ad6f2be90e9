// The commonest question: "確認", a message, Cancel and OK.
#pragma once

#include "engine/scene/Task.h"
#include "game/Prelude.h"

namespace game {

// Ends when the dialog has gone. Only OK is a yes.
TaskOf<bool> CoConfirm(std::string message, std::string openSound = "WindowOpen");

} // namespace game
