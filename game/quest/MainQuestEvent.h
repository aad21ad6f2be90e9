// The page that lists the events of one category is not built yet. This is what other pages tell it.
#pragma once

#include "game/data/kinds/SubPage.h"

namespace game {

class MainManager;

class MainQuestEvent {
public:
    enum class TypeID { EVENT, WEEK_EVENT, MATERIAL };

    struct Cookie {
        static constexpr auto KEY = SubPage::QuestEvent;

        TypeID typeId = TypeID::EVENT;
    };

    static void SetParam(MainManager& mainManager, TypeID typeId);
};

} // namespace game
