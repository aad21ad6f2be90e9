/*
 * Plays a player who is far ahead in the main quest while chapters in between are still unplayed,
 * and checks that the gap can be filled without losing the later place. The quests are erased on
 * the server before the game starts; then one story quest and one battle of the fourth chapter are
 * played in order, which brings the fifth into reach.
 */
#include "server/player/Player.h"
#include "tests/support/Fighting.h"
#include "tests/support/QuestRoad.h"
#include "tests/support/Reaping.h"

namespace game {
namespace {

using enum SubPage;

// Quest ids grow along the main quest, which BecomeOne depends on when it compares them.
constexpr int LUCIFER = 121, PIER = 401, LOST_NORTH = 402, HARBOUR = 701;

// A player who had come to chapter 7 when there were none yet between it and the third.
class VeteranWalk : public QuestRoad {
protected:
    // Erases the quests strictly between the two bounds: 401 and 402 go, while 121 and 701 stay.
    void BecomeOne()
    {
        RegisterGrownPlayer();
        server.EditPlayer([](server::Player& player) {
            std::erase_if(player.progress.quests,
                [](const auto& quest) { return quest.first > LUCIFER && quest.first < HARBOUR; });
        });
    }

    // Finds the button by its object name, not by the words on it, and takes the picture as soon
    // as the page is there.
    void Go(std::string_view button, SubPage page, const std::string& shot)
    {
        TapNamed(button);
        AwaitPage(page);
        Shot(shot);
    }

    void VisitTheLabyrinth()
    {
        Go("Labyrinth", LabyrinthHome, "labyrinth");
        TapNamed("Close"); // the help of a first visit
        TapNamed("Back");
        AwaitPage(MypageHome);
    }

    void LookForWhatIsNew()
    {
        Go("Quest", QuestHome, "top");
        Go("MainQuestButton", QuestChapter, "harbour");
        ReachRow(*this, "第4章");
        Shot("new-island");
    }

    void ReadOfThePier()
    {
        OpenListOf(PIER);
        TapText("4-1 回る桟橋");
        PassStory();
        Answer("ダイヤを10個獲得しました", "OK");
        AwaitPage(QuestList);
        Shot("read");
    }

    // If the battle is lost, the assertion leaves just this method, and the test goes on to its
    // next step.
    void CalmTheWinds()
    {
        ChooseOnList(LOST_NORTH);
        StartBattle();
        ASSERT_TRUE(FightOnAuto(*this));
        TapThroughResult(*this);
        TapNamed("ObjOK");
        // The win leads to the chapter map and not back to the quest list, and the fifth chapter
        // can now be reached there.
        AwaitPage(QuestChapter);
        ReachRow(*this, "第5章");
        Shot("next-island");
    }
};

TEST_F(VeteranWalk, CatchingUp)
{
    BecomeOne();
    StartAndGoHome();
    VisitTheLabyrinth();
    LookForWhatIsNew();
    ReadOfThePier();
    CalmTheWinds();
    OpenListOf(LOST_NORTH, true);
    Shot("hard");
    // The harbour must still open although quests between 402 and it remain unplayed.
    OpenListOf(HARBOUR);
}

} // namespace
} // namespace game
