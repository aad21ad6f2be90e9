/*
 * Drives a list page through the whole main scene, from a page template that is made up here and
 * opened in place of the present page. One test receives gifts by tapping and watches the list
 * shrink, the other leaves the page and returns to look at its scroll position and icons.
 */
#include "game/ui/example/ExampleListPage.h"

#include "engine/scene/Resources.h"
#include "game/ui/icons/ItemIcon.h"
#include "game/ui/lists/InfiniteContent.h"
#include "tests/support/MainScene.h"
#include "tests/support/Shot.h"

namespace game {
namespace {

class ExampleListPageTest : public MainScene {
protected:
    void Start() override
    {
        MainScene::Start();
        // The template has to be in the resources before the page is opened below. It takes its
        // content from the ExampleList template and sets only its own name.
        Resources::AddFile(
            "Prefab/Page/Present.xml", R"(<ExampleListPage name="Gifts" from="Prefab/Page/ExampleList"/>)");
        Open(SubPage::Present);
    }

    static InfiniteContent& List() { return Page().At<InfiniteContent>("Content"); }
};

TEST_F(ExampleListPageTest, ReceivesOneAndThenAll)
{
    Shot("full");
    const auto& gifts = Page<ExampleListPage>().gifts;
    // Noted before the tap, because gifts is a reference to the page's own list: once the first
    // gift is received, this one moves up to index 0.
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
    List().SetScrollPosition(2000);
    Open(SubPage::FriendList);
    Pages().SetPageBefore();
    Settle();

    EXPECT_EQ(List().GetScrollPosition(), 2000);
    // Hidden icons are left out of the count, so each item that the list holds after the return
    // must have an icon that is really visible.
    EXPECT_EQ(List().Host().AllBelow<ItemIcon>(Hidden::Skipped).size(), List().ItemList().size());
}

} // namespace
} // namespace game
