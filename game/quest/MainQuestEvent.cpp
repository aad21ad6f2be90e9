#include "game/quest/MainQuestEvent.h"

#include "game/ui/framework/Main.h"

namespace game {

void MainQuestEvent::SetParam(MainManager& mainManager, TypeID typeId)
{
    Main::EditCookie<Cookie>(NameOf(SubPage::QuestEvent)).typeId = typeId;
}

} // namespace game
