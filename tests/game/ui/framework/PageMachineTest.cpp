/*
 * Checks how the Main scene goes from one page to another: the order of calls on both pages,
 * blocked touches, dropped and refused requests, history, cache, fades, the frame around the page,
 * music and failures. The fixture fills the scene with spies, enters at MypageHome and throws away
 * the notes of that entry. A test then requests a page, steps to the moment of interest, and
 * compares the notes, the parameters that the spies kept or the state of the hub.
 */
#include "engine/graphics/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/tasks/Fade.h"
#include "game/net/api/Network.h"
#include "game/sound/SoundManager.h"
#include "game/ui/frame/MainFooter.h"
#include "game/ui/frame/MypageHeader.h"
#include "game/ui/framework/UIWindowBase.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/widgets/ButtonEx.h"
#include "tests/game/ui/framework/SpyPages.h"

namespace game {
namespace {

using enum SubPage;
using testing::ElementsAre;
using testing::IsEmpty;

class PageMachine : public SpyPages {
protected:
    void Start() override
    {
        SpyPages::Start();
        EnterMain(MypageHome);
        TakeNotes();
    }

    // A hidden image counts as 0, whatever alpha its colour still holds.
    static float Darkness(const Fade& fade) { return fade.image->Host().IsShown() ? fade.image->color.a : 0; }

    static Task CoTellAndLeave()
    {
        // The change of page is requested only once this message has been answered.
        co_await Tell("終わりました");
        Pages().SetPage(Present);
    }
};

TEST_F(PageMachine, LeavesOnePageBeforeItEntersTheNextAndTellsBothWhy)
{
    // Held by reference because Spy() will mean Present after the change, while the checks on left
    // need the page that was left.
    const Ref<SpyPage> home = Spy();
    Pages().SetPage(Present, nullptr, FadeType::Page);
    Settle();
    EXPECT_EQ(TakeNotes(), "MypageHome.Check MypageHome.Exit MypageHome.Dispose Present.Init");
    EXPECT_EQ(home->left.nextPageId, Present);
    EXPECT_EQ(home->left.pageState, PageState::NEXT_PAGE);
    // The page left is kept alive in the cache, so it has to be hidden.
    EXPECT_FALSE(home->At("Obj").IsShown());
    EXPECT_EQ(Spy().entered.beforePageId, MypageHome);
    EXPECT_EQ(Spy().entered.fadeType, FadeType::Page);

    Open(Achievement);
    const Ref<SpyPage> last = Spy();
    TapNamed("Back");
    Settle();
    EXPECT_EQ(last->left.pageState, PageState::BACK_PAGE);
    EXPECT_EQ(last->left.nextPageId, Present);
    EXPECT_EQ(Spy().entered.pageState, PageState::BACK_PAGE);
    EXPECT_EQ(Spy().entered.beforePageId, Achievement);
}

TEST_F(PageMachine, BlocksTouchesUntilSlowPagesHaveFinished)
{
    ReplacePage(Present, R"(<SpyPage name="Present" from="ui/Page" dawdles="true"/>)");
    const Ref<SpyPage> home = Spy();
    // The new template only affects pages made from now on. The home page already exists and must
    // be told directly.
    home->dawdles = true;
    Pages().SetPage(Present);
    EXPECT_TRUE(AreTouchesBlocked());
    Step(20);
    // Dispose is missing even after 20 frames, because the Exit of the old page has not finished.
    EXPECT_EQ(TakeNotes(), "MypageHome.Check MypageHome.Exit");

    // The qualified call goes past the spy's override: it finishes the Exit held back and adds no
    // note.
    home->BasePage::Exit(nullptr);
    Step(20);
    EXPECT_EQ(TakeNotes(), "MypageHome.Dispose Present.Init");
    EXPECT_TRUE(AreTouchesBlocked());

    // Spy() is Present by now. Finishing its Init frees the touches within one step.
    Spy().BasePage::Init(nullptr);
    Step();
    EXPECT_FALSE(AreTouchesBlocked());
}

TEST_F(PageMachine, DropsRequestsThatLeadNowhereOrComeDuringAChange)
{
    for (const SubPage id : {MypageHome, Empty, Max, SubPage(-1), SubPage(500)})
        Pages().SetPage(id);
    Pages().SetPageBefore();
    // The lone Refresh shows that CallFunction reached the page and that none of the six requests
    // before it did, not even as far as a Check.
    Pages().CallFunction(std::string("Refresh"));
    EXPECT_EQ(TakeNotes(), "MypageHome.Refresh");
    EXPECT_FALSE(AreTouchesBlocked());

    Pages().SetPage(Present);
    // This request comes during the change to Present and is dropped, not queued.
    Pages().SetPage(Achievement);
    Settle();
    EXPECT_EQ(Current(), Present);

    Api().Run(Api().CoErrorNewDay());
    Pages().SetPage(Achievement);
    EXPECT_TRUE(TapText("OK"));
    EXPECT_EQ(Current(), Present);
}

TEST_F(PageMachine, APageMayRefuseToBeLeft)
{
    Open(Present);
    TakeNotes();
    // CoCheckExit now sets PageLocked, so the notes must stop at Check, with no Exit after it.
    Spy().refuses = true;
    Pages().SetPageBefore(FadeType::Page);
    Settle();
    EXPECT_EQ(TakeNotes(), "Present.Check");
    EXPECT_FALSE(AreTouchesBlocked());
    // A page fade was asked for, so a refusal must also leave the screen bright, besides freeing
    // touches and keeping the history entry.
    EXPECT_EQ(Darkness(*Pages().fadePage), 0);
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(MypageHome));

    Spy().refuses = false;
    Pages().SetPageBefore();
    Settle();
    EXPECT_EQ(Current(), MypageHome);
}

TEST_F(PageMachine, APagesQuestionStaysBehindButWhatMustBeAnsweredIsAskedAgain)
{
    const auto note = [this](ButtonResultID pressed) { trace += NameOf(pressed); };
    CommonDialog().PresetOpenTitleRetry("", "リトライしますか", {.useTopClose = false, .onClosed = note});
    CommonDialog().PresetOpenCancelOk("", "退出しますか", {.onClosed = note});
    Spy().Run(CoTellAndLeave());
    // This OK answers the message from CoTellAndLeave. On one of the preset dialogs it would have
    // put the name of that button into the trace.
    TapText("OK");
    StepUntil([&] { return Current() == Present; });
    EXPECT_EQ(trace, "CLOSE");
    Settle();
    // Of the two dialogs, the one with useTopClose set to false is on show again after the change,
    // and the other is gone.
    EXPECT_TRUE(Sees("リトライしますか") && !Sees("退出しますか")) << TextsOnShow();
}

TEST_F(PageMachine, KeepsTheWayBackUpToTheLastRoot)
{
    EXPECT_THAT(Pages().GetHistory(), IsEmpty());
    Open(Present);
    Open(Achievement);
    // A page is recorded when it is left. Achievement is left with HistoryType::None and so is
    // missing below, while StoryHome is left by a plain Open and appears.
    Pages().SetPage(StoryHome, nullptr, FadeType::None, Main::HistoryType::None);
    Settle();
    Open(PictureBook);
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(MypageHome, Present, StoryHome));

    Pages().SetPageBefore();
    Settle();
    EXPECT_EQ(Current(), StoryHome);
    Pages().AddHistory(HelpHome);
    Pages().AddHistory(Present);
    // ShopHome is not in the history, so nothing is cut. Present is in it twice, and the cut below
    // starts at the first of them, which leaves only MypageHome.
    Pages().ClearHistory(ShopHome);
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(MypageHome, Present, HelpHome, Present));
    Pages().ClearHistory(Present);
    EXPECT_THAT(Pages().GetHistory(), ElementsAre(MypageHome));

    Open(UnitHome);
    EXPECT_FALSE(Pages().IsSetPageBefore());
}

TEST_F(PageMachine, KeepsTheFourPagesLeftLastUntilARootIsEntered)
{
    std::map<SubPage, Ref<SpyPage>> made = {{MypageHome, Spy()}};
    const auto visit = [&](std::vector<SubPage> ids) {
        for (const SubPage id : ids) {
            Open(id);
            // Keeps the first instance seen for an id, so that a later comparison can tell a
            // cached page from one made anew.
            made.try_emplace(id, Spy());
        }
        // A Ref turns false once its page is destroyed, so what remains is the current page and
        // the cached ones. The map sorts them by id, not by visit.
        std::erase_if(made, [](const auto& entry) { return !entry.second; });
        std::vector<SubPage> alive;
        for (const auto& [id, page] : made)
            alive.push_back(id);
        return alive;
    };

    // PictureBook is on show and the four before it are cached, so MypageHome, left first, is
    // gone.
    EXPECT_THAT(visit({Present, Achievement, PartnerSelect, StoryHome, PictureBook}),
        ElementsAre(Present, Achievement, PartnerSelect, StoryHome, PictureBook));
    // Coming back to a page makes it recent again.
    visit({Achievement});
    EXPECT_EQ(&Spy(), made.at(Achievement).Get());
    // Leaving Achievement pushes out Present, and leaving HelpHome pushes out PartnerSelect.
    // Without the return to Achievement, that page would have gone in place of PartnerSelect.
    EXPECT_THAT(visit({HelpHome, HelpDetail}), ElementsAre(Achievement, StoryHome, PictureBook, HelpHome, HelpDetail));

    // Leaving pushes out the very page that is being entered.
    const Ref<SpyPage> oldest = made.at(StoryHome);
    // The cache is full with StoryHome as its oldest page, so leaving HelpDetail destroys it and a
    // new one must be made.
    Open(StoryHome);
    EXPECT_FALSE(oldest);
    EXPECT_TRUE(Spy().At("Obj").IsShown());

    // ItemHome is a root: entering it empties the cache, and its own page is the only child left.
    EXPECT_THAT(visit({ItemHome}), ElementsAre(ItemHome));
    EXPECT_EQ(Pages().pageLower->ChildCount(), 1);
}

TEST_F(PageMachine, ChangesPagesBehindTheFadeAskedFor)
{
    const Fade& page = *Pages().fadePage;
    const Fade& screen = *GlobalUI::Get().fade;
    const std::tuple<FadeType, SubPage, float, float> cases[] = {
        {FadeType::None, Present, 0, 0}, {FadeType::Page, Achievement, 1, 0}, {FadeType::Screen, StoryHome, 0, 1}};
    for (const auto& [fadeType, id, pageDarkness, screenDarkness] : cases) {
        const Ref<SpyPage> leaving = Spy();
        Pages().SetPage(id, nullptr, fadeType);
        // Once the old page is disposed of, the fade asked for must be fully dark and the other
        // one untouched.
        StepUntil([&] { return leaving->state == BasePage::State::FinishDispose; });
        EXPECT_EQ(Darkness(page), pageDarkness) << NameOf(id);
        EXPECT_EQ(Darkness(screen), screenDarkness) << NameOf(id);
        Settle();
        EXPECT_EQ(Darkness(page) + Darkness(screen), 0) << NameOf(id);
    }
}

TEST_F(PageMachine, ShowsHeaderFooterAndTitleAsTheTableSays)
{
    // The order of the rows matters. A page without a title of its own leaves the last one
    // standing, so Lobi, QuestResult and Present still show the title that CoopBossList brought.
    const std::tuple<SubPage, bool, bool, std::string> cases[] = {{UnitHome, true, true, "ユニット"},
        {EvolTree, false, true, "ユニット"}, {CoopBossList, true, false, "ボス選択"}, {Lobi, true, false, "ボス選択"},
        {QuestResult, false, false, "ボス選択"}, {Present, true, true, "ボス選択"}};
    const auto isOnScreen = [](const Component& bar) {
        const Object& button = bar.Host().FindBelow<ButtonEx>()->Host();
        // Takes one button as a sample for the whole bar and compares its distance from the middle
        // with half the interface height, so a bar that has slid away counts as off screen.
        return std::abs(button.WorldPosition().y) * INTERFACE_UNITS_PER_WORLD_UNIT < INTERFACE_SIZE.y / 2;
    };
    for (const auto& [id, header, footer, title] : cases) {
        Open(id);
        EXPECT_EQ(isOnScreen(*Hub().header), header) << NameOf(id);
        EXPECT_EQ(isOnScreen(*Hub().footer), footer) << NameOf(id);
        EXPECT_TRUE(std::ranges::count(Hub().header->Host().AllBelow<Text>(), title, &Text::text)) << NameOf(id);
    }
}

TEST_F(PageMachine, PlaysThePagesMusicOrLeavesItAlone)
{
    // The order of the rows matters here too: MypageHome keeps the music of QuestHome, and Lobi
    // that of the results before it.
    const std::pair<SubPage, std::string> cases[] = {{Present, "Mypage"}, {QuestHome, "Gania"}, {MypageHome, "Gania"},
        {QuestResult, "Victory"}, {PowerUpEquipResult, "Victory"}, {Lobi, "Victory"}};
    for (const auto& [id, music] : cases) {
        Open(id);
        EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), music) << NameOf(id);
    }
    // With this flag Present plays Guerrilla, where the first row had Mypage.
    Pages().SetGuerrillaUnionFlag(true);
    Open(Present);
    EXPECT_EQ(Share::Get().soundMgr->CurrentBgm(), "Guerrilla");
}

TEST_F(PageMachine, ATemplateThatIsNoPageLeadsToTheTitle)
{
    ReplacePage(Present, R"(<Object name="Present"/>)");
    Pages().SetPage(Present, nullptr, FadeType::Screen);
    TapText("OK");
    StepUntil([] { return Scenes::ActiveName() == "Title"; });
    EXPECT_EQ(TakeErrors().size(), 1);
}

// Uses the plain MainScene, because SpyPages would supply a template for this id as well.
TEST_F(MainScene, AnIdThatNeverHadAPageLeadsToTheTitle)
{
    Pages().SetPage(Menu);
    Settle();
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::HasSubstr("Prefab/Page/Menu")));
    EXPECT_TRUE(Sees("タイトルに戻ります"));
    EXPECT_FALSE(AreTouchesBlocked());
    EXPECT_TRUE(Pages().IsChangePage(Present));
}

class ClumsyPage : public BasePage {
    // BasePage::Exit is not called, so this exit is never finished, and the change of scene must
    // not wait for it.
    void Exit(PageParam param) override { Raise("clumsy"); }
    DESCRIBE(ClumsyPage, (BasePage))
};

REGISTER(ClumsyPage)

TEST_F(PageMachine, AnExitThatRaisesDoesNotHoldUpAChangeOfScene)
{
    ReplacePage(Present, R"(<ClumsyPage name="Present" from="ui/Page"/>)");
    Open(Present);
    Pages().ChangeScene("Title", false);
    StepUntil([] { return Scenes::ActiveName() == "Title"; });
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::HasSubstr("clumsy")));
}

TEST_F(PageMachine, AWindowNeitherFreesTouchesDuringAChangeNorKeepsThemWhenDestroyed)
{
    const auto newWindow = [&] {
        return &SpawnXml(R"(<UIWindowBase name="W" from="ui/PopUp"/>)", &Ui()).At<UIWindowBase>();
    };
    UIWindowBase* window = newWindow();
    window->Open();
    EXPECT_TRUE(AreTouchesBlocked());
    // The window is destroyed while its opening still blocks touches, so its end has to release
    // them.
    Destroy(window->Host());
    Step();
    EXPECT_FALSE(AreTouchesBlocked());

    ReplacePage(Present, R"(<SpyPage name="Present" from="ui/Page" dawdles="true"/>)");
    window = newWindow();
    window->Open();
    Settle();
    window->Close();
    // The window is closing when the change begins, and the dawdling page keeps that change
    // unfinished. The end of the closing must not release touches that the change still holds.
    Pages().SetPage(Present);
    Step(30);
    EXPECT_TRUE(AreTouchesBlocked());
}

} // namespace
} // namespace game
