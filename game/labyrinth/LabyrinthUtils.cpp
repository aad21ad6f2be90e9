/*
 * Shows the end-of-event message, then lets a page change already under way finish before it asks
 * for the next.
 */
#include "game/labyrinth/LabyrinthUtils.h"

#include "game/ui/framework/Main.h"
#include "game/ui/global/Tell.h"

namespace game::Labyrinth::Utils {

Task CoRetreat(Ref<MainManager> manager)
{
    co_await Tell(MESSAGE_END_EVENT);
    co_await While([manager] { return manager->main->IsMoving(); });
    manager->main->SetPage(SubPage::LabyrinthHome, nullptr, FadeType::Page);
}

} // namespace game::Labyrinth::Utils
