/*
 * Shows the mark for a badge. Open and New share one, and a badge not named here hides all three.
 */
#include "game/quest/QuestMarks.h"

namespace game {

REGISTER(QuestMarks)

void QuestMarks::Set(MainQuestData::Badge badge)
{
    using enum MainQuestData::Badge;
    SetActive(newRoot, badge == Open || badge == New);
    SetActive(clearObject, badge == Clear);
    SetActive(completeObject, badge == Complete);
}

} // namespace game
