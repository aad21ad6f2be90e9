// The player's progress through the quests is not built yet. This is what the way back from a battle asks of it.
#pragma once

namespace game {

class MainQuestData {
public:
    enum class QuestTypeID { MainQuest, CharaQuest, EventQuest, ItemQuest };

    // Whether a quest of the main story is the last of its chapter. One that the tables lack raises.
    static bool CheckLastChapter(int questId);
};

} // namespace game
