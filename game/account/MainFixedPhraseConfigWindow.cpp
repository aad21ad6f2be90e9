/*
 * Registers the window, whose one handler closes it for the argument 1 alone.
 */
#include "game/account/MainFixedPhraseConfigWindow.h"

#include "engine/scene/Object.h"

namespace game {

REGISTER(MainFixedPhraseConfigWindow)

} // namespace game
