/*
 * Edits the stored cookie in place, setting only its type.
 */
#include "game/ui/page_inputs/QuestEventInput.h"

#include "game/ui/framework/Main.h"

namespace game {

void QuestEventInput::SetParam(MainManager& mainManager, TypeID typeId)
{
    Main::EditCookie<Cookie>().typeId = typeId;
}

} // namespace game
