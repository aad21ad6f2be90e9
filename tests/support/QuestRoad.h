// The stretches from the home page to a quest's battle, by finger. For a walk that needs one:
//
//     RegisterGrownPlayer();
//     StartAndGoHome();
//     GoIntoBattle(5);
#pragma once

#include "tests/support/Road.h"

namespace game {

// Turns a pager or scrolls a list of the page on show until a row with exactly these words can be tapped.
void ReachRow(engine::Stage& stage, std::string_view words);
// On the page of the support summons.
void BorrowAnySummon(engine::Stage& stage);

class QuestRoad : public Road {
public:
    // From any page with the footer to the list that holds this quest of the story, a character or an event.
    // It must be open, or weekly: on its days off a key is used. An event's opening story is skipped on the way.
    void OpenListOf(int questId, bool isHard = false);
    // On from there, or from its list, to the page QuestConfirm.
    void ChooseQuest(int questId, bool isHard = false);
    void ChooseOnList(int questId);
    // From QuestConfirm, past the quest's opening story. Returns when the scene "Battle" has come.
    void StartBattle();
    void GoIntoBattle(int questId, bool isHard = false);

    void PassStory();
    bool skips = true; // the stories on the way; else each is read

private:
    void OpenChapter(int chapter);
    void OpenEvent(int eventId);
    void Enter(std::string_view button, SubPage page);
};

} // namespace game
