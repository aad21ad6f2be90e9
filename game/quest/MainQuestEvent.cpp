/*
 * Leaves the chosen category in the cookie kept under SubPage::QuestEvent.
 */
#include "game/quest/MainQuestEvent.h"

#include "game/ui/framework/Main.h"

namespace game {

void MainQuestEvent::SetParam(MainManager& mainManager, TypeID typeId)
{
    Main::EditCookie<Cookie>().typeId = typeId;
}

} // namespace game
