// A player's finger on a result, for walks and tests that pass through one.
#pragma once

#include "tests/support/Stage.h"

namespace game {

// Waits for a result, taps through it as fast as can be, and answers whatever pops up. Returns when its last page has
// played out: `TapNamed("ObjOK")` then leaves it, and "ObjRetry" goes again. Tells all the texts that were on show.
std::string TapThroughResult(engine::Stage& stage);

} // namespace game
