/*
 * Opens a page of gifts in the place of a blank one and plays through it as a player would, by
 * tapping texts and looking at what is then shown. Server faults and table changes are set up
 * before the tap or the opening that meets them, since the request is made at that moment. Settle
 * then lets tasks and answers run out before the results are read. The checks compare what is on
 * screen with the page's own data and the shared model.
 */
#include "tests/support/example/ExampleListPage.h"

#include "engine/text/Markup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/assets/AssetImages.h"
#include "game/assets/Pictures.h"
#include "game/core/state/Param.h"
#include "game/data/records/goods/ItemListData.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Indicator.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/InfiniteContent.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

class ExampleListPageTest : public MainScene {
protected:
    void OpenExample()
    {
        // The template has to be swapped before Open, which builds the page from whatever stands
        // under that name.
        ReplacePage(OTHER_BLANK_PAGE, ExampleListPage::TEMPLATE);
        Open(OTHER_BLANK_PAGE);
    }

    void TheOnlyFriendIs(const std::string& name)
    {
        // The answer is replaced by a list with a single entry that carries the given name. It has
        // to be in place before OpenExample, so both users call it first.
        server.Fail(
            {.path = "/friend/list", .body = server::List(server::List(7, name, 1, "", 0, 6, 39, 0, 0, 1, 0, 0))});
    }

    // Looked up anew at each call, so a test that leaves the page and returns gets the list of the
    // page now open and keeps no reference to an earlier one.
    static InfiniteContent& List() { return Page().At<InfiniteContent>("Content"); }
};

TEST_F(ExampleListPageTest, ReceivesOneAndThenAll)
{
    OpenExample();
    Shot("full");
    // A reference, so the later checks see the list after the taps. The second gift's id is copied
    // beforehand, because that gift moves up to place 0 once the first is gone.
    const auto& gifts = Page<ExampleListPage>().gifts;
    const int second = gifts.at(1).itemId;
    TapText("受け取る");
    EXPECT_EQ(gifts.size(), 99);
    EXPECT_EQ(gifts.at(0).itemId, second);

    TapText("すべて受け取る");
    TapText("OK");
    Settle();
    Shot("empty");
    EXPECT_TRUE(Sees("ぜんぶ受け取ったよ"));
    EXPECT_FALSE(Sees("受け取り期限："));
}

TEST_F(ExampleListPageTest, ComesBackToTheSamePlaceWithItsIcons)
{
    OpenExample();
    List().SetScrollPosition(2000);
    Open(BLANK_PAGE);
    Pages().SetPageBefore();
    Settle();

    EXPECT_EQ(List().GetScrollPosition(), 2000);
    // Icons under hidden objects are skipped, so the count matches the number of nodes only if the
    // icons are showing again after the return.
    EXPECT_EQ(List().Host().AllBelow<ItemIcon>(Hidden::Skipped).size(), List().ItemList().size());
}

TEST_F(ExampleListPageTest, ALoadThatRaisesEndsInTheErrorBox)
{
    TheOnlyFriendIs("ホタル");
    // An empty item table makes the load raise while the page is being set up, so it must be
    // stored before the page opens.
    Tables().Store(MasterDictionary<int, ItemListData>());
    OpenExample();
    // Contains lets other errors stand beside the expected one.
    EXPECT_THAT(TakeErrors(), testing::Contains(testing::HasSubstr("has failed before FinishInit")));
    EXPECT_TRUE(Sees("タイトルに戻ります"));
    EXPECT_TRUE(TapText("OK"));
}

TEST_F(ExampleListPageTest, ALatePictureNeverLandsInARowThatWantsAnother)
{
    OpenExample();
    Image& portrait = List().At<Image>("Portrait");
    const PictureAddress late = PictureAddress::GetUnitWholeBodyURL(6), wanted = PictureAddress::GetItemIconURL(11);
    // Holding back the first picture by 50 ms lets the second, asked for later, arrive first. The
    // late answer then meets an image that already wants something else.
    server.Fail({.path = late.bundle, .delay = std::chrono::milliseconds(50)});
    ShowPicture(portrait, late);
    ShowPicture(portrait, wanted);
    Settle();
    EXPECT_EQ(portrait.sprite->name, wanted.asset);

    // The bundle exists but the asset in it does not. The wait yields false and the image is faded
    // to 0, so no earlier picture stays visible under the wrong entry.
    EXPECT_FALSE(Await(CoShowPicture(portrait, {wanted.bundle, "no such asset"})));
    EXPECT_EQ(portrait.FadedAlpha(), 0);
    // LoadTexture is given the bundle name without its ending, hence the cut at the last dot.
    // Because the callback appends to the trace, the check for "none" also proves that it ran
    // exactly once.
    Utils::LoadTexture("no such asset", wanted.bundle.substr(0, wanted.bundle.rfind('.')),
        [&](std::shared_ptr<Texture> texture) { trace += texture ? "a picture" : "none"; });
    Settle();
    EXPECT_EQ(trace, "none");
    // Always keeps the 404 in force for repeated requests, so trying again cannot turn the failure
    // into a success.
    server.Fail({.path = "unit_body", .times = server::Fault::Always, .status = 404});
    EXPECT_FALSE(Await(CoLoadPicture(PictureAddress::GetUnitWholeBodyURL(9))));
    Settle();
    TakeErrors();
    EXPECT_TRUE(CanTap(Page().At("Back")));
}

TEST_F(ExampleListPageTest, EveryRefusalIsToldAndChangesNothing)
{
    OpenExample();
    const int ap = Model().userInfo.ap;
    // Codes 3 and 9 have messages of their own, while 77 falls back to a text that names the
    // number.
    for (const auto& [code, words] :
        {std::pair(3, "アイテムが不足"), {9, "開催されていません"}, {77, "エラー番号:77"}}) {
        server.Fail({.path = "/stamina/item", .subResult = code});
        TapText("AP回復");
        Settle();
        EXPECT_TRUE(Sees(words)) << code;
        EXPECT_FALSE(GlobalUI::Get().indicator->IsActive());
        // The box has to be closed before the next round, or it would still cover the button.
        TapText("OK");
    }
    EXPECT_EQ(Model().userInfo.ap, ap);
    // No fault is waiting any more, so this request succeeds and the points rise. That shows the
    // earlier refusals left the button usable.
    TapText("AP回復");
    Settle();
    EXPECT_GT(Model().userInfo.ap, ap);
}

TEST_F(ExampleListPageTest, TheBusySignAndAHoldGoWhenTheirTaskHasBeenEnded)
{
    OpenExample();
    // A delay of one second keeps the request under way when the tasks are stopped below.
    server.Fail({.path = "/stamina/item", .delay = std::chrono::seconds(1)});
    TapText("AP回復");
    Page().Run([]() -> Task {
        // The hold is released by its destructor, so ending the task early must destroy its local
        // variables. Waiting 100 seconds makes sure it does not end by itself first.
        const TouchHold hold;
        co_await Seconds(100);
    }());
    // Lifting the plain block does not lift a hold, so touches stay blocked until StopTasks ends
    // the task that owns it.
    BlockTouches(false);
    EXPECT_TRUE(AreTouchesBlocked());
    Page().StopTasks();
    Settle();
    EXPECT_TRUE(CanTap(Page().At("Back")));
}

TEST_F(ExampleListPageTest, ANameIsNeverReadAsTags)
{
    TheOnlyFriendIs("<size=300></b>星");
    OpenExample();
    const MarkedText shown = ParseMarkup(Ref<Text>(FindText("さんから"))->text);
    // The name must come through letter for letter, with both the opening and the closing tag as
    // plain text, and no span may have taken a size from it.
    EXPECT_EQ(shown.text, u"<size=300></b>星さんから");
    EXPECT_TRUE(std::ranges::none_of(shown.spans, [](const TextSpan& span) { return span.size.has_value(); }));
}

} // namespace
} // namespace game
