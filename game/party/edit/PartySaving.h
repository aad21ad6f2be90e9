// The one way of an edited party to the server.
#pragma once

#include "engine/scene/Task.h"
#include "game/model/Party.h"

namespace game::PartyEdit {

constexpr auto WARNING_BLANK = "ユニットが1体も編成されていません";

// Stores `changed` as the current party, unless it equals `base`. The model takes it once the server has.
Task CoCheckChangeParty(Party::Slots base, Party::Slots changed);

} // namespace game::PartyEdit
