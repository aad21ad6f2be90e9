/*
 * Changes both toggles inside the selection page's stored cookie, editing it in place instead of
 * setting a new one.
 */
#include "game/growth/MainEnhanceSelect.h"

#include "game/ui/framework/Main.h"

namespace game {

void MainEnhanceSelect::SetParam(ToggleID toggleId, MainEnhanceConfirm::ToggleID confirmToggleId)
{
    Cookie& cookie = Main::EditCookie<Cookie>();
    cookie.toggleId = toggleId;
    cookie.confirmToggleId = confirmToggleId;
}

} // namespace game
