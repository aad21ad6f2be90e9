/*
 * Packs the chosen quest into a new cookie, replacing the whole earlier choice.
 */
#include "game/ui/page_inputs/QuestConfirmInput.h"

#include "game/ui/framework/Main.h"

namespace game {

void QuestConfirmInput::SetParam(QuestTypeID typeId, int questId, int itemId, bool isHard)
{
    Main::SetCookie(Cookie{typeId, questId, itemId, isHard});
}

} // namespace game
