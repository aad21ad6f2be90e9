/*
 * Passes VisualPath to the engine's REGISTER macro, and does nothing else.
 */
#include "game/framework/kro/VisualPath.h"

namespace game::Kro {

REGISTER(VisualPath)

} // namespace game::Kro
