/*
 * Stores the picked unit in a fresh cookie, whose other fields go back to their defaults.
 */
#include "game/ui/page_inputs/UnitSelectInput.h"

#include "game/ui/framework/Main.h"

namespace game {

void UnitSelectInput::SetChara(int64_t uniqueId)
{
    Main::SetCookie(Cookie{.uniqueId = uniqueId});
}

} // namespace game
