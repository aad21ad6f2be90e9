/*
 * Checks pages that slide in, a page that loads slowly and a single view that opens and closes.
 * The fixture swaps two page templates for SlidingPage, one that goes through the base Init and
 * one that runs CoInitEnd as a task, then enters the Main scene. Its tests request pages and look
 * at touches, positions and what survives in the cache. The last test needs no page and works on a
 * view spawned from XML.
 */
#include "engine/scene/Scenes.h"
#include "engine/ui/Group.h"
#include "game/ui/framework/LoadingPage.h"
#include "game/ui/framework/MainBaseView.h"
#include "game/ui/framework/MainBgManager.h"
#include "game/ui/global/TouchBlock.h"
#include "tests/game/ui/framework/SpyPages.h"

namespace game {
namespace {

class SlidingPage : public BasePageStagind {
public:
    using BasePageStagind::isInAnim;

    void Init(PageParam param) override
    {
        InitStaging(background);
        // The two ways differ in when touches return: the first test finds isInAnim false at that
        // moment after the base Init, and still true after CoInitEnd.
        if (waits)
            Run(CoInitEnd(param));
        else
            BasePageStagind::Init(param);
        // CoCheckExit lowers the upper part on leaving, so a page that returns from the cache has
        // to raise it again here.
        RaiseUpper();
    }

    Task CoCheckExit(PageParam param) override
    {
        LowerUpper();
        co_return;
    }

    bool waits = false;
    std::string background;
    DESCRIBE(SlidingPage, (BasePageStagind), waits, background)
};
REGISTER(SlidingPage)

class SlowPage : public LoadingPage {
    Task CoLoad(PageParam param) override { co_await Seconds(0.6); }
    DESCRIBE(SlowPage, (LoadingPage))
};
REGISTER(SlowPage)

class StagedPages : public SpyPages {
protected:
    void Start() override
    {
        // This writes a spy template for each page id, so the two replacements must follow it or
        // they would be overwritten.
        SpyPages::Start();
        ReplacePage(SubPage::Present, R"(<SlidingPage name="Quick" from="ui/Page" background="std_bg_03"/>)");
        ReplacePage(SubPage::Achievement, R"(<SlidingPage name="Patient" from="ui/Page" waits="true"/>)");
        EnterMain();
    }

    void OpenUntilTouchesAreLetIn(SubPage id)
    {
        Pages().SetPage(id);
        // Stops as soon as touches are free and does not settle, so that isInAnim can be read
        // while a slide may still be running.
        StepUntil([] { return !AreTouchesBlocked(); });
    }
};

TEST_F(StagedPages, LetTouchesInBeforeOrAfterTheyHaveSlidIn)
{
    OpenUntilTouchesAreLetIn(SubPage::Present);
    EXPECT_FALSE(Page<SlidingPage>().isInAnim);
    OpenUntilTouchesAreLetIn(SubPage::Achievement);
    EXPECT_TRUE(Page<SlidingPage>().isInAnim);
    Settle();
    // The second page names no background, so the one set by the first is expected to stay.
    EXPECT_EQ(Pages().bgManager->currentBgName, "std_bg_03");
}

TEST_F(StagedPages, ComeBackFromTheCacheToWhereTheyStood)
{
    Open(SubPage::Present);
    const Ref<BasePage> page = Page();
    const Vec3 place = page->At("Back").WorldPosition();
    const Ref<Object> upper = Pages().pageUpper->FindChild("Upper");
    Open(SubPage::Achievement);
    EXPECT_FALSE(upper->IsShown());

    Open(SubPage::Present);
    EXPECT_EQ(page->At("Back").WorldPosition(), place);
    EXPECT_EQ(page->At<Group>().alpha, 1);
    EXPECT_TRUE(CanTap(page->At("Back")));
    EXPECT_TRUE(upper->IsShown());
}

TEST_F(StagedPages, MayStillBeLoadingWhenTheSceneIsLeft)
{
    ReplacePage(SubPage::StoryHome, R"(<SlowPage name="Slow" from="ui/Page"/>)");
    // Leaves the scene 0, 2, 4 and so on up to 22 frames after the request, to hit different
    // moments of a change whose load alone waits 0.6 seconds.
    for (int frames = 0; frames < 24; frames += 2) {
        SCOPED_TRACE(frames);
        Pages().SetPage(SubPage::StoryHome);
        Step(frames);
        Pages().ChangeScene("Title", false);
        ASSERT_TRUE(StepUntil([] { return Scenes::ActiveName() == "Title"; }, 10));
        EnterMain();
    }
}

TEST_F(Stage, AViewOpenedAtOnceStaysOpenAndClosesToItsTop)
{
    MainBaseView& view = SpawnXml(R"(<MainBaseView name="View">
        <AnimatorWrapper name="Anim" x="10"><Object name="Content" x="5" y="300"/></AnimatorWrapper>
    </MainBaseView>)")
                             .At<MainBaseView>();
    Object& anim = view.At("Anim");
    view.Initialize();
    view.OnOpen();
    Step(3);
    EXPECT_TRUE(anim.IsShown());

    anim.anchoredPosition.x = 640;
    view.OnClose();
    EXPECT_FALSE(anim.IsShown());
    // Closing scrolls Content to its top: y goes from 300 to 0, while x keeps its 5.
    EXPECT_EQ(view.At("Content").anchoredPosition, Vec2(5, 0));

    view.Uninitialize();
    view.Initialize();
    EXPECT_TRUE(view.IsUninit);
    view.OnOpen();
    // Opening brings Anim back to the x of 10 from the XML, although it stood at 640 when the view
    // was closed.
    EXPECT_NEAR(anim.anchoredPosition.x, 10, 0.001);
}

} // namespace
} // namespace game
