/*
 * Reads stories of each sort from the story page: the opening, a first chapter, a character's
 * story, an event's and a movie. The player is given cleared quests and read events on the server
 * before the start, since these decide what is open. Pictures are taken either at a line that
 * stands still or a moment after it is left, to catch an effect in motion. Each visit has to step
 * back exactly as far as the next one expects, so the visits depend on their order.
 */
#include "tests/support/Road.h"

#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

class ReaderWalk : public Road {
protected:
    void OpenTheStoryPage()
    {
        Register();
        server.EditPlayer([](server::Player& player) {
            for (int quest : {1, 2, 3, 4, 5, 6, 7, 20011, 20012, 20021, 20031, 30102})
                player.progress.quests[quest].isCleared = true;
            player.progress.readEvents = {1, 2};
        });
        AwaitTitle();
        TapStart();
        AwaitScene("Main");
        // The scene is there before its first page is, so the page is awaited separately.
        StepUntil([] { return MainScene::Pages().GetCurrentPage(); });
        Settle();
        TapNamed("MenuButton");
        TapNamed("Story");
        Look("消えた星をさがす旅", "story-page");
    }

    void Look(std::string_view words, const std::string& shot)
    {
        AwaitText(words);
        Shot(shot);
    }

    void ReadTo(std::string_view words, const std::string& shot)
    {
        ReadStoryUntil(*this, words);
        Shot(shot);
    }

    // The moment after the line with these words has been left.
    void CatchAfter(std::string_view words, double seconds, const std::string& shot)
    {
        // The line is first awaited and then tapped away, so the seconds count from the tap and
        // not from the line's appearance.
        ReadStoryUntil(*this, words);
        TapAt({320, 600});
        StepSeconds(seconds);
        Shot(shot);
    }

    void GoBack(int views)
    {
        for (; views > 0; --views) {
            TapNamed("Back");
            Settle();
        }
    }

    void WatchTheOpening()
    {
        TapText("メインシナリオ");
        Look("OP", "chapters");
        TapText("OP");
        TapText("1節");
        TapText("「神との戦い（チュートリアル）」");
        StepUntil([] { return World::Get().FindShown("Flare_Object"); });
        StepSeconds(2.6);
        // The white-out comes before the story itself, so its picture must be taken before
        // AwaitStory.
        Shot("white-out");
        AwaitStory(*this);
        ReadTo("いちばん古い夕暮れ", "sepia");
        CatchAfter("なら、離れずに", 0.1, "shake");
        ReadTo("今日を、終わりに", "small-face");
        EXPECT_EQ(SkipStory(*this), "op_1_1");
        AwaitText("神との戦い");
        // One step back undoes both "OP" and "1節" and leaves the chapters on show, where
        // ReadTheFirstChapter begins.
        GoBack(1);
    }

    void ReadTheFirstChapter()
    {
        // The words are matched as the label holds them, with the markup for the size.
        TapText("1<size=28>章</size>");
        TapText("1節");
        Look("はじまりの星灯", "sections");
        TapText("「はじまりの星灯」");
        AwaitStory(*this);
        ReadTo("約束したんだ", "line");
        ReadTo("祖父の星灯を", "item");
        ReadTo("そこ、あたたかい", "veil");
        ReadTo("ふつうに返事しないで", "before-the-backlog");
        TapText("ログ");
        Look("これまでの会話", "backlog");
        TapText("閉じる");
        EXPECT_EQ(ReadStory(*this), "1_1_1");
        TapText("「迷い風の坂道」");
        AwaitStory(*this);
        ReadTo("ひゅるるるる", "hopping");
        ReadTo("通りすがりだよ", "three");
        SkipStory(*this);

        AwaitText("はじまりの星灯");
        TapText("2節");
        TapText("2-2後");
        AwaitStory(*this);
        ReadTo("あっけなく消えた", "grey");
        CatchAfter("隠しておきなさい", 0.03, "leaving");
        ReadTo("黒い羽根", "pop-up");
        SkipStory(*this);
        Look("グラウンドサークル", "back-at-the-section");
        GoBack(1);
        TapText("2<size=28>章</size>");
        TapText("1節");
        Look("なくしもの市場", "locked-scenario");
        // The market is listed but locked, and what lies beyond it may not be shown yet.
        EXPECT_FALSE(Sees("歩く灯台"));
        GoBack(2);
    }

    void LetACharactersStoryRun()
    {
        TapText("キャラシナリオ");
        Look("テリー", "characters");
        TapText("テリー");
        TapText("1節");
        TapText("「五回目の通りすがり」");
        EXPECT_EQ(AwaitStory(*this), "ter_001_1_1");
        TapText("オート");
        // Nothing is tapped from here on, so only the auto mode can bring the story to its end.
        StepUntil([&] { return Sees("三枚目の板"); });
        StepSeconds(1);
        Shot("auto");
        StepUntil([] { return !IsInStory(); }, 120);
        Look("五回目の通りすがり", "character-sections");
        GoBack(2);
    }

    void ReadAnEventsStory()
    {
        TapText("イベントシナリオ");
        Look("雲喰いの巨獣", "events");
        TapText("星拾いの夕べ");
        // The event and the entry inside it have the same words; without the pause the second tap
        // could meet the first button again.
        Settle();
        TapText("星拾いの夕べ");
        Look("プロローグ", "event-sections");
        TapText("1-1前");
        AwaitStory(*this);
        CatchAfter("大発見なのよー", 0.15, "move");
        EXPECT_EQ(ReadStory(*this), "ev1-01");
        AwaitText("プロローグ");
        GoBack(2);
    }

    void WatchAMovie()
    {
        TapText("オープニング");
        Look("アニメ", "movies");
        TapText("OP\nムービー");
        StepUntil([] { return World::Get().FindShown("Skip"); });
        StepSeconds(3);
        Shot("movie");
        TapNamed("Skip");
        GoBack(2);
        // The two steps back lead from the movies over the story page to the home page.
        EXPECT_EQ(MainScene::Pages().GetCurrentPageId(), SubPage::MypageHome);
    }
};

TEST_F(ReaderWalk, Story)
{
    OpenTheStoryPage();
    WatchTheOpening();
    ReadTheFirstChapter();
    LetACharactersStoryRun();
    ReadAnEventsStory();
    WatchAMovie();
}

} // namespace
} // namespace game
