// How something that fills the screen leaves it: it fades, takes no more touches meanwhile, and is hidden. It comes back
// as opaque as it was.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace game {

Task CoFadeAway(Ref<Object> object);

} // namespace game
