/*
 * Writes what the quest list is to show into the one cookie that `Main` hands out for it. The four
 * named setters each build a `Contents` with their own type and ids, then go through the
 * three-argument `SetParam`, which decides whether the rest of the cookie survives.
 */
#include "game/ui/page_inputs/QuestListInput.h"

#include "game/ui/framework/Main.h"

namespace game {

using enum QuestTypeID;

QuestListInput::Cookie& QuestListInput::GetCookie()
{
    return Main::EditCookie<Cookie>();
}

void QuestListInput::SetParam(const Contents& contents)
{
    GetCookie().contents = contents;
}

void QuestListInput::SetParam(const Contents& contents, bool isEventScenarioCheck, bool clearScroll)
{
    Cookie& cookie = GetCookie();
    // The reset must come before the two writes below, or it would wipe them. Without it the old
    // scroll places stay, even if the contents change.
    if (clearScroll)
        cookie = {};
    cookie.contents = contents;
    cookie.isEventScenarioCheck = isEventScenarioCheck;
}

void QuestListInput::SetParamMainQuest(MainManager& mainManager, int questId, int chapter, bool clearScroll)
{
    // The ids that aren't named stay 0, so quest 12 of chapter 3 leaves `charaId`, `eventId` and
    // `itemId` at 0.
    SetParam({.typeId = MainQuest, .questId = questId, .chapter = chapter}, false, clearScroll);
}

void QuestListInput::SetParamCharaQuest(MainManager& mainManager, int questId, int charaId, bool clearScroll)
{
    SetParam({.typeId = CharaQuest, .questId = questId, .charaId = charaId}, false, clearScroll);
}

void QuestListInput::SetParamEventQuest(
    MainManager& mainManager, int questId, int eventId, bool isEventScenarioCheck, bool clearScroll)
{
    SetParam({.typeId = EventQuest, .questId = questId, .eventId = eventId}, isEventScenarioCheck, clearScroll);
}

void QuestListInput::SetParamItemQuest(MainManager& mainManager, int questId, int itemId, bool clearScroll)
{
    SetParam({.typeId = ItemQuest, .questId = questId, .itemId = itemId}, false, clearScroll);
}

} // namespace game
