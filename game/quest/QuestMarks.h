// The flag on a quest, a chapter or an event that says new, clear or complete: "Prefab/Main/Quest/Marks".
#pragma once

#include "engine/scene/Object.h"
#include "game/quest/data/MainQuestData.h"

namespace game {

class QuestMarks : public Component {
public:
    void Set(MainQuestData::Badge badge);

private:
    Ref<Object> newRoot, clearObject, completeObject;

    DESCRIBE(QuestMarks, (Component), newRoot, clearObject, completeObject)
};

} // namespace game
