// The red label that says which parties a quest or a union boss admits. Without a restriction it hides.
// Put "Prefab/Main/Unit/Edit/RestrictionObject" into the screen's template.
#pragma once

#include "engine/scene/Object.h"
#include "game/Prelude.h"

namespace engine {
class Text;
}

namespace game {

struct QuestRestrictionData;

class RestrictionObject : public Component {
public:
    void Set(int questId, bool isHard);
    void Set(int unionId);

private:
    void Show(const QuestRestrictionData* restriction);

    Ref<Text> criteria;

    DESCRIBE(RestrictionObject, (Component), criteria)
};

} // namespace game
