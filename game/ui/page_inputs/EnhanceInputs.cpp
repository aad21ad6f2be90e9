/*
 * Notes the player's choice in the cookies of two pages. The confirm page's cookie is replaced
 * whole, while the select page's is edited in place, so its detail ids survive.
 */
#include "game/ui/page_inputs/EnhanceInputs.h"

#include "game/ui/framework/Main.h"

namespace game {

void EnhanceConfirmInput::SetParam(TypeID type, ToggleID toggleId, int64_t uniqueId, int masterId)
{
    using Tab = EnhanceSelectInput::ToggleID;
    Main::SetCookie(Cookie{type, toggleId, uniqueId, masterId});
    EnhanceSelectInput::SetParam(type == TypeID::Chara ? Tab::Chara : Tab::Summon, toggleId);
}

void EnhanceSelectInput::SetParam(ToggleID toggleId, EnhanceConfirmInput::ToggleID confirmToggleId)
{
    Cookie& cookie = Main::EditCookie<Cookie>();
    cookie.toggleId = toggleId;
    cookie.confirmToggleId = confirmToggleId;
}

} // namespace game
