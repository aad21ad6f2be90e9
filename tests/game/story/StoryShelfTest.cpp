/*
 * Sets up small tables of quests and scenarios, has StoryShelf build shelves from them and from a
 * player's progress, and compares the result as text. The tables must be set before a shelf is
 * built. OpenCovers and Contents flatten a shelf into one string, so a single comparison covers
 * the order, sections, numbers and locks of its stories.
 */
#include "game/story/screens/StoryShelf.h"

#include "game/data/records/quests/QuestListData.h"
#include "game/data/records/quests/ScenarioData.h"
#include "tests/support/Game.h"

namespace game {
namespace {

class StoryShelves : public Game {
protected:
    static QuestListData Quest(int id, std::string scenario, std::string epilogue = "", int event = 0)
    {
        return {
            .quest_id = id, .scenario_id = std::move(scenario), .epilogue_id = std::move(epilogue), .event_id = event};
    }

    static std::string OpenCovers(const StoryShelf& shelf)
    {
        std::string text;
        for (const StoryCover& cover : shelf.covers)
            text += cover.isRelease ? cover.id + " " : "";
        return text;
    }

    // Locked scenarios stand in brackets.
    static std::string Contents(StoryShelf shelf, const std::string& cover)
    {
        // A cover without sections gives an empty text, as cover 2 does when nothing is released.
        std::string text;
        for (const StorySection& section : shelf.sections[cover]) {
            text += section.text + ":";
            for (const TitleNodeData& title : section.titles)
                text += fmt::format(
                    fmt::runtime(title.isRelease ? " {}={}" : " ({}={})"), title.titleTextNumber, title.key);
            text += "; ";
        }
        return text;
    }
};

TEST_F(StoryShelves, EveryChapterHasACoverOfItsOwn)
{
    std::set<std::string> pictures;
    // The insertion reports false for an asset already in the set, so a missing picture and a
    // repeated one both fail.
    for (const StoryCover& cover : StoryShelf::OfMainStory(14).covers)
        EXPECT_TRUE(cover.picture && pictures.insert(cover.picture->asset).second) << cover.text;
}

TEST_F(StoryShelves, TheMainStoryOpensQuestByQuest)
{
    // An id is read as chapter, section and number: 2_1_2 is story 1-2 in 1節 of cover 2. The ids
    // 1_x_2 and 1_1 and the empty one do not have this form and must not upset the rest.
    SetTable(&QuestListData::quest_id,
        {Quest(101, "1_1_1"), Quest(102, "1_x_2"), Quest(103, "1_1"), Quest(201, "2_1_1"), Quest(202, "2_1_2"),
            Quest(203, "2_2_1_x", "2_2_1_y"), Quest(301, "3_1_1"), Quest(9999, "")});
    // With 201 released, quest 202 shows in brackets because its section has begun, while 2節,
    // which starts at quest 203, is left out. Quest 203 has an epilogue and so gives two stories,
    // 前 and 後.
    const struct {
        int released;
        std::string covers, second;
    } cases[] = {
        {0, "0 ", ""},
        {201, "0 1 2 ", "1節: 1-1=2_1_1 (1-2=2_1_2); "},
        {203, "0 1 2 ", "1節: 1-1=2_1_1 1-2=2_1_2; 2節: 2-1前=2_2_1_x 2-1後=2_2_1_y; "},
        {300, "0 1 2 3 ", "1節: 1-1=2_1_1 1-2=2_1_2; 2節: 2-1前=2_2_1_x 2-1後=2_2_1_y; "},
    };
    for (const auto& [released, covers, second] : cases) {
        const StoryShelf shelf = StoryShelf::OfMainStory(released);
        EXPECT_EQ(OpenCovers(shelf), covers);
        EXPECT_EQ(Contents(shelf, "2"), second);
        EXPECT_EQ(Contents(shelf, "0"), "1節: 1-1=op_1_1; 2節: 2-1=op_2_1; ");
    }
}

TEST_F(StoryShelves, ACharactersStoriesReachAsFarAsItsProgress)
{
    SetTable(&QuestListData::quest_id,
        {Quest(1, "ale_001_1_1"), Quest(2, "ale_001_1_3", "ale_001_1_4"), Quest(3, "ale_001_2_1"),
            Quest(4, "jes_001_1_3")});
    // The progress need not be a story in the table: ale_001_1_2 is none, yet 1-1 lies before it
    // and shows, and 1-3 lies beyond it and does not.
    const std::pair<std::string, std::string> cases[] = {
        {"ale_001_1_2", "1節: 1-1=ale_001_1_1; "},
        {"ale_001_2_1", "1節: 1-1=ale_001_1_1 1-3前=ale_001_1_3 1-3後=ale_001_1_4; 2節: 2-1=ale_001_2_1; "},
        {"ale_001_2_2", "1節: 1-1=ale_001_1_1; 2節: 2-1=ale_001_2_1; "},
    };
    for (const auto& [progress, contents] : cases)
        EXPECT_EQ(Contents(StoryShelf::OfCharacters({progress}), "ale_001"), contents);

    // An empty progress, one without section and number, one with a letter for a number and one
    // with a huge section open no cover. ter_001 opens although no quest in the table tells its
    // story.
    const StoryShelf shelf =
        StoryShelf::OfCharacters({"", "liz_001", "liz_001_a_1", "liz_001_2000000000_1", "jes_001_2_2", "ter_001_1_1"});
    EXPECT_EQ(OpenCovers(shelf), "ter_001 ");
    EXPECT_EQ(Contents(shelf, "jes_001"), "1節: 1-3=jes_001_1_3; ");
}

TEST_F(StoryShelves, AnEventHasItsPrologueAndTheStoriesOfItsQuests)
{
    SetTable(&QuestListData::quest_id, {Quest(1, "E1-01", "E1-02", 7), Quest(2, "E1-03", "", 8), Quest(3, "E1-03")});
    SetTable(&ScenarioData::key, {{.key = "E1-00", .title = "T"}, {.key = "E1-03", .title = "U"}, {.key = "E2-00"}});

    // E1 and E1-x carry no number, and E9-00 is not in the scenario table, so none of them opens a
    // cover.
    const StoryShelf begun = StoryShelf::OfEvents({"E1", "E1-x", "E9-00", "E1-00", "E2-00"});
    ASSERT_EQ(OpenCovers(begun), "E1 E2 ");
    EXPECT_EQ(Contents(begun, "E1"), "T: 1-0=E1-00; ");
    // The banner comes from event 7 of the first quest of E1, not from event 8 of the second. No
    // quest belongs to E2, so it has no picture.
    EXPECT_EQ(begun.covers[0].picture.value().asset, "quest_banner_7");
    EXPECT_FALSE(begun.covers[1].picture);
    // Two quests tell E1-03, but it is listed once. The section now bears the title of the
    // furthest story, U instead of T.
    EXPECT_EQ(Contents(StoryShelf::OfEvents({"E1-03"}), "E1"), "U: 1-0=E1-00 1-1前=E1-01 1-1後=E1-02 1-3=E1-03; ");
}

} // namespace
} // namespace game
