// The tutorial. The client plays it with belongings of its own and only says how far it has got; when it is over, the
// player gets what it showed.

#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

constexpr int Hero = 2, Heroine = 6;
constexpr int StoryQuest = 1, BattleQuest = 2;
constexpr int QuestExp = 30, QuestUnitExp = 210, QuestGold = 1000, DroppedSummon = 33;

// The weapon from the present box is in every new player's hand already.
void GiveWhatItShowed(Call& call)
{
    Player& player = call.player;
    player.progress.quests[StoryQuest].isCleared = true;
    player.progress.quests[BattleQuest] = {.isCleared = true, .missions = {true, true, true}};
    AddPlayerExp(call, QuestExp);
    for (const int unit : {Hero, Heroine})
        AddUnitExp(call, unit, QuestUnitExp);
    Give(call, {Kind::Gold, 0, QuestGold});
    Give(call, {Kind::Summon, DroppedSummon});
    call.OwnedUnit(Hero).treeLevel = 2;
}

// A part that is played again after a restart sends its earlier steps again.
Value SetStep(Call& call)
{
    const int step = std::min(call.request[0].Int(), TutorialFinished);
    int& reached = call.player.tutorialStep;
    if (step == TutorialFinished && reached < TutorialFinished)
        GiveWhatItShowed(call);
    reached = std::max(reached, step);
    return List(reached);
}

Value SetPopupSeen(Call& call)
{
    const int popup = call.request[0].Int();
    Require(popup >= 1 && popup <= TutorialPopups, "there is no such pop-up");
    call.player.preferences.seenPopups[popup - 1] = true;
    return List(popup);
}

const Subject tutorial({
    {"/tutorial/set", SetStep},
    {"/tutorial/getLatest", [](Call& call) { return List(call.player.tutorialStep); }},
    {"/tutorial/setPopUpStatus", SetPopupSeen},
});

} // namespace
} // namespace server
