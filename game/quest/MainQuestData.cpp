/*
 * Tells whether a quest ends its chapter by searching the whole quest table for a later one.
 */
#include "game/quest/MainQuestData.h"

#include "game/data/master/CSVAccessor.h"
#include "game/data/records/quests/QuestListData.h"

namespace game {

bool MainQuestData::CheckLastChapter(int questId)
{
    const auto& quests = Tables().GetQuestListDataTable();
    const int chapter = quests.At(questId).chapter;
    for (const QuestListData& quest : quests) {
        // Later means a higher quest_id, so the table's order doesn't matter.
        if (quest.quest_type == QuestType::MainNormal && quest.chapter == chapter && quest.quest_id > questId)
            return false;
    }
    return true;
}

} // namespace game
