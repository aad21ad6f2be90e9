/*
 * Writes a fresh cookie for the training page, then passes the kind and toggle on to the cookie of
 * the selection page.
 */
#include "game/growth/MainEnhanceConfirm.h"

#include "game/growth/MainEnhanceSelect.h"
#include "game/ui/framework/Main.h"

namespace game {

void MainEnhanceConfirm::SetParam(TypeID type, ToggleID toggleId, int64_t uniqueId, int masterId)
{
    using Tab = MainEnhanceSelect::ToggleID;
    Main::SetCookie(Cookie{type, toggleId, uniqueId, masterId});
    MainEnhanceSelect::SetParam(type == TypeID::Chara ? Tab::Chara : Tab::Summon, toggleId);
}

} // namespace game
