// A player for trying things out: past the tutorial and the story, with every mode open and plenty to spend.
#pragma once

#include "server/rules/Call.h"

namespace server {

// Adds to what the player has. Some units and summons stay to be found, and all have room to grow.
void Grow(Call& call);

// Grows the player to just below every limit, and gives the longest names to all: what the screens must have room for.
void MaxOut(Call& call);

} // namespace server
