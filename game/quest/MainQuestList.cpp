/*
 * Leaves in the cookie which quests are to be listed. The setters for event and item quests pack
 * their ids into a Contents and share one overload, which writes it.
 */
#include "game/quest/MainQuestList.h"

#include "game/ui/framework/Main.h"

namespace game {

using enum MainQuestData::QuestTypeID;

MainQuestList::Cookie& MainQuestList::GetCookie()
{
    return Main::EditCookie<Cookie>();
}

// Replaces the contents alone; the rest of the cookie stays.
void MainQuestList::SetParam(const Contents& contents)
{
    GetCookie().contents = contents;
}

void MainQuestList::SetParam(const Contents& contents, bool isEventScenarioCheck, bool clearScroll)
{
    Cookie& cookie = GetCookie();
    // This resets the whole cookie, so it must come before the contents and the flag are written.
    if (clearScroll)
        cookie = {};
    cookie.contents = contents;
    cookie.isEventScenarioCheck = isEventScenarioCheck;
}

void MainQuestList::SetParamEventQuest(
    MainManager& mainManager, int questId, int eventId, bool isEventScenarioCheck, bool clearScroll)
{
    SetParam({.typeId = EventQuest, .questId = questId, .eventId = eventId}, isEventScenarioCheck, clearScroll);
}

void MainQuestList::SetParamItemQuest(MainManager& mainManager, int questId, int itemId, bool clearScroll)
{
    SetParam({.typeId = ItemQuest, .questId = questId, .itemId = itemId}, false, clearScroll);
}

} // namespace game
