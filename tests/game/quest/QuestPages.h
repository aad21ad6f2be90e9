// The fixture of tests on the quest pages. AP is halved at the sample server, and the day is a Friday.
#pragma once

#include "game/data/records/quests/QuestListData.h"
#include "game/quest/list/MainQuestList.h"
#include "server/base/Days.h"
#include "tests/game/spending/Spending.h"
#include "tests/support/QuestRoad.h"

namespace game {

// Helpers that set up the player on the server and walk the client's pages. Complete and EditMap
// act on the server, so call them before opening the page that is to show the change.
class QuestPages : public Spending {
protected:
    // With all missions, and without a chapter's opening to come.
    void Complete(const std::vector<int>& questIds)
    {
        server.EditPlayer([&](server::Player& player) {
            server::Progress& progress = player.progress;
            for (const int id : questIds)
                progress.quests[id] = {true, {true, true, true}, 1};
            // Finds the first chapter quest in table order without a record, and its chapter
            // counts as announced. At least one must be left, so not all chapter quests can be
            // completed this way.
            const QuestListData* next = Tables().GetQuestListDataTable().FindFirst([&](const QuestListData& quest) {
                return quest.chapter > 0 && !progress.quests.contains(quest.quest_id);
            });
            progress.announcedChapter = next->chapter;
        });
    }

    void OpenList(const MainQuestList::Contents& contents)
    {
        // Passing through the blank page makes an already open list start anew, and the parameters
        // are set before it opens.
        Open(BLANK_PAGE);
        MainQuestList::SetParam(contents, false, true);
        Open(SubPage::QuestList);
    }

    void PressRow(std::string_view words)
    {
        ReachRow(*this, words);
        Press(words);
    }

    bool IsOnShow(std::string_view words) const
    {
        // A match that is hidden or that a tap would not reach does not count.
        return std::ranges::any_of(Page().Host().AllBelow<Text>(Hidden::Skipped),
            [&](const Text* text) { return text->text.find(words) != std::string::npos && CanTap(text->Host()); });
    }

    static SubPage Here() { return Pages().GetCurrentPageId(); }
    // Takes the first matching request, so at least one must have been sent.
    server::Value Sent(const std::string& path) const { return server.Requests(path).at(0).request.body; }

    void EditMap(std::function<void(server::Value& body)> edit)
    {
        server.Fail({.path = "/quest/map", .edit = std::move(edit)});
    }
};

} // namespace game
