/*
 * Taps its way through the story pages by the texts on show and checks which view each way in or
 * out leads to; one test asks the server itself for the progress it reports. Go and Back settle
 * the scene after every tap, so the next text is looked up only in a view that has come to rest.
 */
#include "game/story/screens/MainStoryHome.h"

#include "game/net/messages/quest/ScenarioMessages.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

class StoryPage : public MainScene {
protected:
    void Go(std::initializer_list<std::string_view> texts)
    {
        for (std::string_view text : texts) {
            TapText(text);
            Settle();
        }
    }

    void Back()
    {
        TapNamed("Back");
        Settle();
    }
};

TEST_F(StoryPage, TheServerNamesTheFurthestStoryOfEachCharacterAndEvent)
{
    server.EditPlayer([](server::Player& player) {
        for (int quest : {1, 2, 20011, 20012, 20031, 30101, 30102})
            player.progress.quests[quest].isCleared = true;
        player.progress.readEvents = {1, 2, 3};
    });
    const auto progress = Ask(SendScenarioProgress{});
    EXPECT_EQ(progress->mainScenarioId, 3);
    // ElementsAre also fixes the number and order of the keys, so each character and each event
    // must come just once.
    EXPECT_THAT(progress->charaScenarioProgress, testing::ElementsAre("ale_001_1_2", "ter_001_1_1"));
    EXPECT_THAT(progress->eventScenarioProgress, testing::ElementsAre("ev1-01", "ev2-00"));
}

TEST_F(StoryPage, AStoryLeadsBackToItsOpenSectionAndTheBackButtonFromThereToThePageBefore)
{
    Open(SubPage::StoryHome);
    Go({"メインシナリオ", "OP", "1節", "2節"});
    EXPECT_FALSE(Sees("神との戦い"));
    TapText("「少女の声（チュートリアル）」");
    EXPECT_EQ(SkipStory(*this), "op_2_1");
    StepUntil([&] { return Sees("「少女の声"); });
    Settle();
    EXPECT_TRUE(Sees("オープニング"));

    // Three views lie between here and the first page, since opening a section such as 2節 adds
    // none.
    for (int views = 0; views < 3; ++views)
        Back();
    EXPECT_EQ(Pages().GetCurrentPageId(), firstPage);
}

TEST_F(StoryPage, ComingBackFromAnotherPageShowsTheViewThatWasLeft)
{
    Open(SubPage::StoryHome);
    Go({"オープニング"});
    Open(SubPage::OptionHome);
    Back();
    EXPECT_TRUE(Sees("OP\nアニメ"));

    // Opened anew rather than come back to, the story page starts at its top view, so オープニング has
    // to be tapped again.
    Open(SubPage::OptionHome);
    Open(SubPage::StoryHome);
    EXPECT_FALSE(Sees("OP\nアニメ"));
    Go({"オープニング"});
    EXPECT_TRUE(Sees("OP\nムービー"));
}

TEST_F(StoryPage, TheMenusEntryLeadsHomeFromAnyView)
{
    Open(SubPage::StoryHome);
    Go({"メインシナリオ", "OP", "1節", "メニュー"});
    TapNamed("Story");
    Settle();
    EXPECT_FALSE(Sees("1節"));
    Go({"キャラシナリオ"});
    EXPECT_TRUE(Sees("キャラクエストをクリアすると"));
}

} // namespace
} // namespace game
