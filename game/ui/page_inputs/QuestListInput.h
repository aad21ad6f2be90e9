// Which quests the page QuestList shows, and where its list stood. None of the `SetParam`s opens the page.
#pragma once

#include "game/data/kinds/QuestType.h"
#include "game/data/kinds/SubPage.h"

namespace game {

class MainManager;

struct QuestListInput {
    // Which quests it lists. Of the last four only the one that fits `typeId` is set.
    struct Contents {
        QuestTypeID typeId = QuestTypeID::MainQuest;
        int questId = 0;
        int chapter = 0, charaId = 0, eventId = 0, itemId = 0;

        bool operator==(const Contents&) const = default;
    };

    struct Cookie {
        static constexpr auto KEY = SubPage::QuestList;

        Contents contents{.chapter = 1};
        bool isEventScenarioCheck = false; // the event's unread opening plays first
        int mainScrollQuestId = 0; // where a chapter's list stood
        float scrollPos = 0; // where any other stood
    };

    static Cookie& GetCookie();
    static void SetParam(const Contents& contents); // leaves the rest of the cookie alone
    static void SetParam(const Contents& contents, bool isEventScenarioCheck, bool clearScroll);
    static void SetParamMainQuest(MainManager& mainManager, int questId, int chapter, bool clearScroll);
    static void SetParamCharaQuest(MainManager& mainManager, int questId, int charaId, bool clearScroll);
    static void SetParamEventQuest(
        MainManager& mainManager, int questId, int eventId, bool isEventScenarioCheck, bool clearScroll);
    static void SetParamItemQuest(MainManager& mainManager, int questId, int itemId, bool clearScroll);
};

} // namespace game
