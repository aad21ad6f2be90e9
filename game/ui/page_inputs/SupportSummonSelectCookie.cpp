/*
 * Keeps the settings of the choice page in a cookie of `Main`.
 */
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"

#include "game/core/state/Save.h"
#include "game/core/state/Share.h"
#include "game/ui/framework/Main.h"

namespace game {

void SupportSummonSelectCookie::Set(SupportSummonSelectCookie cookie)
{
    // This must come before the move below, after which `cookie` shouldn't be read.
    Share::Get().save.enemyElement = ToInt(cookie.enemyElement);
    Get() = std::move(cookie);
}

SupportSummonSelectCookie& SupportSummonSelectCookie::Get()
{
    return Main::EditCookie<SupportSummonSelectCookie>();
}

} // namespace game
