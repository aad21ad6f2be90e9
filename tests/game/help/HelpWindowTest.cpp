/*
 * Opens the help window over a small table of pages and follows a reader through it with buttons
 * and drags. Pages that share a page_title form a topic, which the window can show alone or as
 * part of a loop through several topics. Tests recognise a page by the number in its text, and
 * read from trace how and how often the window answered its callback.
 */
#include "game/help/HelpWindow.h"

#include "game/data/records/app/HelpData.h"
#include "game/ui/framework/MainShareManager.h"
#include "tests/support/MainScene.h"

namespace game {
namespace {

class Help : public MainScene {
protected:
    void Start() override
    {
        MainScene::Start();
        window = Await(Hub().mainShare->CoCreate<HelpWindow>());
        // The rows are stored against their reading order, so the window has to sort them: topic 甲
        // holds pages 1 and 2, and 乙, with the higher drawing_order, holds page 3.
        SetTable(&HelpData::id, {PageOf(3, "乙", 2, 1), PageOf(2, "甲", 1, 2), PageOf(1, "甲", 1, 1)});
    }

    static HelpData PageOf(int id, std::string topic, int order, int page)
    {
        HelpData row;
        // The id also goes into the texts, so 第2頁 means the row with id 2, whatever its place in a
        // topic.
        std::tie(row.id, row.category_id, row.page_title, row.drawing_order, row.page) =
            std::tuple(id, 1, topic, order, page);
        row.title = row.text1 = fmt::format("第{}頁", id);
        return row;
    }

    Callback<bool> Noted()
    {
        // Each answer appends a word, so a window that answered twice would show up in trace.
        return [this](bool result) { trace += result ? "closed " : "failed "; };
    }

    void ExpectAfter(std::string_view button, std::string_view words)
    {
        TapNamed(button);
        Settle();
        EXPECT_TRUE(Sees(words)) << TextsOnShow();
    }

    Ref<HelpWindow> window;
};

TEST_F(Help, ATopicIsReadToItsEndAndAnswersOnce)
{
    window->Open("甲", Noted());
    Settle();
    EXPECT_FALSE(window->At("PrevButton").IsShown());
    ExpectAfter("Under", "第2頁");
    Drag(window->At("Sheet"), {-200, 0});
    EXPECT_FALSE(window->At("NextButton").IsShown());
    TapText("閉じる");
    Settle();
    EXPECT_EQ(trace, "closed ");

    // No callback is given here, so trace must still hold the one answer from before.
    window->CatIdZeroOpen("甲");
    Settle();
    EXPECT_TRUE(Sees("ヘルプデータがありません"));
    // A category that does not exist answers at once, without a step of the game in between.
    window->CategoryOpen("ない分類", false, false, Noted());
    EXPECT_EQ(trace, "closed failed ");
}

TEST_F(Help, InALoopTheArrowsGoRoundAndTheButtonEndsWithTheTopic)
{
    // Opens at page 2, the end of 甲, so the button reads 閉じる. The arrows go on through 乙 to page 3
    // and round to page 1, where 次へ returns because 甲 has another page.
    window->Open(1, 2, false, true, true);
    Settle();
    EXPECT_TRUE(Sees("第2頁") && Sees("閉じる"));
    ExpectAfter("NextButton", "第3頁");
    Drag(window->At("Sheet"), {-200, 0});
    Settle();
    EXPECT_TRUE(Sees("第1頁") && Sees("次へ"));
    ExpectAfter("PrevButton", "第3頁");
}

TEST_F(Help, APageTallerThanTheScreenScrollsAndLeavesTheButtonsInReach)
{
    HelpData tall = PageOf(1, "甲", 1, 1);
    for (int line = 1; line <= 40; ++line)
        tall.text1 += fmt::format("\n{}行目", line);
    SetTable(&HelpData::id, {tall, PageOf(2, "甲", 1, 2)});
    window->Open("甲", Noted());
    Settle();
    EXPECT_TRUE(CanTap(window->At("Close")));
    // The first drag scrolls the tall page and the second must still turn it, so the two
    // directions may not block each other.
    Drag(window->At("Sheet"), {0, 300});
    Drag(window->At("Sheet"), {-200, 0});
    Settle();
    EXPECT_TRUE(Sees("第2頁"));
    TapText("閉じる");
    Settle();
    EXPECT_EQ(trace, "closed ");
}

TEST_F(Help, TheGemUnderAPagesLastTextIsShownWhole)
{
    HelpData page = PageOf(1, "甲", 1, 1);
    page.text1 += "\n\n\n\n\n\n\n\n\n\n終わり";
    SetTable(&HelpData::id, {page});
    window->Open("甲");
    Settle();
    const Object& viewport = window->At("Viewport");
    // Both rectangles are measured in the viewport's coordinates, with Min().y as the lower edge;
    // a gem below that edge would be cut off.
    EXPECT_GE(window->At("Gem").RectIn(viewport).Min().y, viewport.RectIn(viewport).Min().y);
}

TEST_F(Help, APictureThatFailsIsLeftOutAndAPageWithoutALayoutClosesTheWindow)
{
    HelpData first = PageOf(1, "甲", 1, 1), second = PageOf(2, "甲", 1, 2);
    // The missing picture must not stop page 1, whose button is pressed next. The second text
    // without a picture on page 2 is what ends the window with "failed ".
    first.banner1 = "missing";
    second.text2 = "絵のない二つめの文";
    SetTable(&HelpData::id, {first, second});
    window->Open("甲", Noted());
    TapText("次へ");
    Settle();
    TakeErrors();
    EXPECT_EQ(trace, "failed ");
    EXPECT_TRUE(CanTap(Page().At("Back")));
}

TEST_F(MainScene, TheQuestionsPageOpensWithoutItsTable)
{
    // Neither the question table nor the list of notices has an entry, yet the way to the inquiry
    // must stay open.
    Tables().Store(MasterDictionary<int, FAQData>());
    server.Fail({.path = "/information/list", .body = server::List()});
    Open(SubPage::HelpInquiry);
    EXPECT_FALSE(Sees("ご案内"));
    EXPECT_TRUE(CanTap(Page().At("InquiryButton")));
}

} // namespace
} // namespace game
