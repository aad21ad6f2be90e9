/*
 * Registers the page class; its behaviour is inherited from ButtonMenuPage.
 */
#include "game/inventory/MainItemHome.h"

#include "game/core/tasks/AnimatorWrapper.h"

namespace game {

REGISTER(MainItemHome)

} // namespace game
