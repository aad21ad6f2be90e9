// All that tables and rules ever show the player, so that they need know no window.
#pragma once

#include "engine/base/Callback.h"
#include "game/Prelude.h"

namespace game {

// Says that the data is faulty, and returns to the title when the player has read it.
void TellDataError();
std::string StorageErrorText(); // names the data folder
void AskPlayer(std::string question, Callback<bool> onAnswer);
// From 0 to 1; nothing takes the bar away.
void ShowLoadingProgress(std::optional<float> share);

} // namespace game
