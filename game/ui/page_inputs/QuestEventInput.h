// Which category of events the page QuestEvent shows. `SetParam` doesn't open the page.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

class MainManager;

struct QuestEventInput {
    NESTED_ENUM(TypeID, EVENT, WEEK_EVENT, MATERIAL)

    struct Cookie {
        static constexpr auto KEY = SubPage::QuestEvent;

        TypeID typeId = TypeID::EVENT;
    };

    static void SetParam(MainManager& mainManager, TypeID typeId);
};

} // namespace game
