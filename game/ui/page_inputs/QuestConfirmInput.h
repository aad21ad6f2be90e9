// The quest that the page QuestConfirm is about. `SetParam` doesn't open the page.
#pragma once

#include "game/data/kinds/QuestType.h"
#include "game/data/kinds/SubPage.h"

namespace game {

struct ReceiveQuestSkip;

struct QuestConfirmInput {
    struct Cookie {
        static constexpr auto KEY = SubPage::QuestConfirm;

        QuestTypeID typeId{};
        int questId = 0;
        int itemId = 0; // whose list it was picked from
        bool isHard = false;
    };

    static void SetParam(QuestTypeID typeId, int questId, int itemId, bool isHard);
};

// Left for the result page, which shows it in place of a battle's end and removes it.
struct SkipResult {
    static constexpr auto KEY = "SKIP_RESULT_KEY";

    std::shared_ptr<ReceiveQuestSkip> reply;
};

} // namespace game
