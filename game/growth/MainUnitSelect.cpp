#include "game/growth/MainUnitSelect.h"

#include "game/ui/framework/Main.h"

namespace game {

void MainUnitSelect::SetChara(int64_t uniqueId)
{
    Main::SetCookie(NameOf(SubPage::UnitSelect), Cookie{.uniqueId = uniqueId});
}

} // namespace game
