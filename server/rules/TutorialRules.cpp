// The tutorial. The client plays it with belongings of its own and only says how far it has got; when it is over, the
// player gets what it showed.

#include "server/rules/Deeds.h"
#include "server/rules/Levels.h"
#include "server/rules/Stock.h"

namespace server {
namespace {

constexpr int Hero = 2, Heroine = 6;
constexpr int StoryQuest = 1, BattleQuest = 2;
constexpr int QuestExp = 30, QuestUnitExp = 210, QuestGold = 1000, DroppedSummon = 33;

// What the player did in it, as content/replies/shared/deeds.json names it: equip, call a summon, chain a Tandem, win.
constexpr std::array Deeds{"/unit/equip", "notified 35", "notified 17", "wins"};

// The pop-ups of first visits whose help it showed: the tree's and the equipment's.
constexpr std::array ToldPopups{3, 4};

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
    for (const char* deed : Deeds)
        CountDeed(call, deed);
    for (const int popup : ToldPopups)
        call.player.preferences.seenPopups[popup - 1] = true;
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
