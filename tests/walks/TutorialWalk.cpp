#include "tests/support/Road.h"

#include "engine/controls/Control.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/core/state/Param.h"
#include "game/core/utils/Tutorial.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/UIFocus.h"
#include "game/ui/framework/TutorialSteps.h"
#include "server/player/Player.h"
#include "tests/support/Fighting.h"
#include "tests/support/MainScene.h"
#include "tests/support/RestlessPlayer.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

using testing::ElementsAre;

template <class T>
T* Shown()
{
    return World::Get().Find<T>();
}

Vec2 MiddleOf(const Object& object)
{
    return LocalToScreen(object, object.LocalRect().Center());
}

// A player who touches only what the game points at.
class NewcomerWalk : public Road {
protected:
    void BeginAt(int step)
    {
        Register();
        server.EditPlayer([step](server::Player& player) { player.tutorialStep = step; });
        TapStart();
    }

    int ServersStep() const { return server.GetPlayer().tutorialStep; }

    std::vector<int> StepsSent() const
    {
        std::vector<int> steps;
        for (const server::Exchange& exchange : server.Requests("/tutorial/set"))
            steps.push_back(exchange.request.body[0].Int());
        return steps;
    }

    // In game time.
    bool FollowUntil(const std::function<bool()>& isThere, double seconds = 600)
    {
        const double end = Clock::Time() + seconds;
        while (!isThere() && !HasFailure()) {
            if (Clock::Time() > end)
                ADD_FAILURE() << "Stuck at step " << ServersStep() << ". On show: " << TextsOnShow();
            DoWhatIsAsked();
            Step(3);
        }
        return !HasFailure();
    }

    bool FollowTo(int step)
    {
        return FollowUntil([&] { return ServersStep() >= step; });
    }

    void ExpectAFreeHomePage()
    {
        ASSERT_TRUE(FollowUntil([] { return Utils::IsTutorialEnd() && !Shown<UIFocus>(); }));
        AwaitPage(SubPage::MypageHome);
        PassPopUps();
        EXPECT_TRUE(CanTap(MainScene::Page().At("Quest")));
        EXPECT_TRUE(CanTap(MainScene::Pages().At("ShopButton")));
    }

    void Picture(const std::string& name)
    {
        if (takesPictures)
            Shot(name);
    }

    bool skips = true, takesPictures = false, isRestless = false;
    std::vector<std::string> pointedAt; // the controls under the hand
    std::vector<int> cuts;

private:
    void DoWhatIsAsked()
    {
        if (IsInStory())
            PassTheStory();
        else if (Shown<BattleTutorial>())
            WatchTheMemory();
        else if (!ListenToTheGuide() && !FollowTheHand() && !DrawTheTandem())
            PressOn();
    }

    void PassTheStory()
    {
        if (!isRestless) // who gets through by himself
            skips ? SkipStory(*this) : ReadStory(*this);
    }

    void WatchTheMemory()
    {
        const Ref<BattleTutorial> script = Shown<BattleTutorial>();
        if (cuts.empty() || cuts.back() != script->phase) {
            cuts.push_back(script->phase);
            looks = 0;
        }
        if (script->phase >= 0 && ++looks % 16 == 5)
            Picture(fmt::format("memory-{}", script->phase));
        if (skips && CanTap(script->At("SkipButton"))) {
            Tap(script->At("SkipButton"));
        } else if (script->At("Hand").IsActive()) {
            StepSeconds(0.4);
            Picture("memory-hand");
            TapAt(MiddleOf(script->At("Hand")));
            StepSeconds(0.5);
        }
    }

    bool ListenToTheGuide()
    {
        const Ref<TutorialSerif> guide = Shown<TutorialSerif>();
        if (!guide || !guide->IsSpeaking())
            return false;
        Settle();
        Picture("guide");
        Tap(guide->At("Paper"));
        return true;
    }

    bool FollowTheHand()
    {
        const Ref<UIFocus> focus = Shown<UIFocus>();
        if (!focus || !focus->HandEnabled() || !CanTap(focus->At("Obj/Button")))
            return false;
        Settle();
        const Object& hole = focus->At("Obj/Button");
        pointedAt.push_back(ControlBelow(hole));
        Picture("hand-" + pointedAt.back());
        Tap(hole);
        return true;
    }

    // The one whose middle is nearest to the hole's. If that is not near, the answer says how far off it is.
    static std::string ControlBelow(const Object& hole)
    {
        const auto offset = [&](const Control* control) { return ScreenToLocal(hole, MiddleOf(control->Host())); };
        const auto distance = [&](const Control* control) { return std::hypot(offset(control).x, offset(control).y); };
        std::vector<Control*> controls = World::Get().All<Control>();
        std::erase(controls, hole.Find<Control>());
        const Control* nearest = std::ranges::min(controls, {}, distance);
        const Vec2 off = offset(nearest);
        return nearest->Host().name + (distance(nearest) > 16 ? fmt::format(" is at {:.0f} {:.0f}", off.x, off.y) : "");
    }

    bool DrawTheTandem()
    {
        const Ref<BattleTutorial2> guide = Shown<BattleTutorial2>();
        if (guide && guide->phase == BattleTutorial2::Tutorial2AutoBattleText && ++looks % 8 == 0)
            Picture("auto-battle");
        if (!guide || guide->phase != BattleTutorial2::Tutorial2TandemNavi)
            return false;
        StepSeconds(0.6);
        Picture("tandem-hand");
        DrawChain(*this, {0, 1});
        Picture("tandem-trace");
        SlideTo(*this, 4);
        LiftFinger(*this);
        StepSeconds(1);
        return true;
    }

    // Where there is only one way on.
    void PressOn()
    {
        if (Sees("タップしてすすむ") || Sees("タップして次へ")) {
            StepSeconds(0.7);
            Picture("tap-anywhere");
            return TapTheScreen();
        }
        for (const std::string_view words : {"再生する", "スキップ", "OK", "閉じる"}) {
            const auto isOffered = [&] { return FindText(words) && CanTap(FindText(words)->Host()); };
            if ((words == "スキップ" && !skips) || !isOffered())
                continue;
            StepSeconds(0.7);
            if (isOffered()) {
                Picture("press-on");
                Tap(FindText(words)->Host());
            }
            return;
        }
        if (MainScene::FindHub() && MainScene::Pages().GetCurrentPageId() == SubPage::QuestResult && ++looks % 16 == 0)
            Picture("result");
    }

    void TapTheScreen() { TapAt({Service<Screen>().width / 2, Service<Screen>().height / 2}); }

    int looks = 0;
};

TEST_F(NewcomerWalk, Tutorial)
{
    skips = false;
    takesPictures = true;
    TapStart();
    Answer("同意が必要です", "同意する");
    AcceptDownload();
    AwaitScene("Main", 600);
    Answer("きみの名前を", "おまかせ", "name");
    TapText("OK");
    Answer("これからよろしくね", "OK");
    ASSERT_TRUE(FollowTo(210));
    EXPECT_EQ(Model().userInfo.Rank(), 2);
    EXPECT_EQ(Model().userInfo.apMax, 21);
    ExpectAFreeHomePage();
    Shot("free");

    EXPECT_THAT(cuts, ElementsAre(-1, 0, 1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14));
    EXPECT_THAT(StepsSent(),
        ElementsAre(
            60, 70, 80, 90, 100, 110, 115, 120, 130, 140, 150, 160, 170, 180, 190, 200, 205, 210, 220, 230, 240));
    EXPECT_THAT(pointedAt,
        ElementsAre("Present", "ButtonBulk", "ButtonClose", "UnitButton", "Button3", "Cell0", "WeaponSlot", "Cell0",
            "ButtonChange", "MypageButton", "Quest", "MainQuestButton", "Button", "NodeButton", "NodeButton",
            "Row(Clone)", "BattleButton", "UnitButton", "Button2", "Cell0", "2", "ButtonAcquire", "ButtonBulk",
            "ButtonAcquire", "MypageButton"));

    const server::Player player = server.GetPlayer();
    EXPECT_EQ(player.units.at(2).weapon, 19);
    EXPECT_EQ(player.units.at(2).treeLevel, 2);
    EXPECT_TRUE(player.summons.contains(33));
    EXPECT_TRUE(player.progress.quests.at(2).isCleared);
}

using TutorialTrouble = NewcomerWalk;

TEST_F(TutorialTrouble, TheFirstBattleCanBeSkippedInTheMiddleOfASkillAndTellsTheServerOnce)
{
    BeginAt(TutorialStep::OPENING);
    SkipStory(*this);
    skips = false;
    ASSERT_TRUE(FollowUntil([&] { return !cuts.empty() && cuts.back() == BattleTutorial::UnitSkillEffect; }));
    server.ForgetRequests();
    Shown<BattleTutorial>()->OnSkipTutorial();
    Step();
    Shown<BattleTutorial>()->OnSkipTutorial();
    AwaitText("再生する");
    EXPECT_THAT(StepsSent(), ElementsAre(90, 100));
}

TEST_F(TutorialTrouble, TheMovieCanBeSkipped)
{
    BeginAt(TutorialStep::MOVIE);
    TapText("再生する");
    StepUntil([&] { return Sees("スキップ"); });
    StepSeconds(0.5);
    Tap(FindText("スキップ")->Host());
    StepUntil([&] { return ServersStep() == TutorialStep::SECOND_OPENING; }, 1);
}

TEST_F(TutorialTrouble, AMovieThatCannotBeFetchedIsLeftOut)
{
    BeginAt(TutorialStep::MOVIE);
    server.Fail({.path = "movie/tutorial.mp4", .times = server::Fault::Always, .damage = server::Damage::HangUp});
    TapText("再生する");
    AwaitText("タップしてすすむ");
}

TEST_F(TutorialTrouble, AMonstersEarlySkillDoesNotTakeThePlaceOfTheLesson)
{
    BeginAt(170);
    ASSERT_TRUE(FollowUntil([] { return Shown<BattleTutorial2>() && Shown<BattleTutorial2>()->phase == 0; }));
    const Ref<BattleTutorial2> guide = Shown<BattleTutorial2>();
    guide->Run(guide->EnemySkillEnd());
    ASSERT_TRUE(FollowUntil([&] { return guide->phase == BattleTutorial2::Tutorial2SkillText; }));
    EXPECT_TRUE(guide->isEnemyskillOnce);
    EXPECT_TRUE(FollowTo(205));
}

TEST_F(TutorialTrouble, AScreensHelpOpensByItselfUntilTheServerKnowsThatItWasRead)
{
    Register();
    server.EditPlayer([](server::Player& player) { player.preferences.seenPopups = {}; });
    StartAndGoHome();
    for (const bool isFirstVisit : {true, false}) {
        TapNamed("UnitButton");
        TapText("装備変更");
        AwaitPage(SubPage::UnitEquipProssessionList);
        EXPECT_EQ(Sees("ひとつずつ装備できます"), isFirstVisit);
        if (isFirstVisit)
            TapText("閉じる");
    }
    EXPECT_THAT(server.Requests("/tutorial/setPopUpStatus"), testing::SizeIs(1));
    EXPECT_THAT(server.GetPlayer().preferences.seenPopups, ElementsAre(0, 0, 0, 1, 0, 0, 0));
}

// It is ended once at each step, also at those that it comes to again.
TEST_F(TutorialTrouble, TheGameEndedAtEachStepGoesOnFromThere)
{
    BeginAt(TutorialStep::OPENING);
    for (int step = ServersStep(); step < TutorialStep::FINISHED; step = ServersStep()) {
        SCOPED_TRACE(step);
        ASSERT_TRUE(FollowTo(step + 1));
        Restart();
        TapStart();
    }
    ExpectAFreeHomePage();
}

TEST_F(TutorialTrouble, ARestlessPlayerNeitherGetsOutNorStuck)
{
    RestlessPlayer player(*this);
    std::set<SubPage> visited;
    isRestless = true;
    BeginAt(TutorialStep::OPENING);
    AwaitStory(*this);
    FollowUntil(
        [&] {
            if (ServersStep() == TutorialStep::FINISHED)
                return true;
            player.Fidget();
            if (MainScene::FindHub() && ServersStep() < TutorialStep::FINISHED)
                visited.insert(MainScene::Pages().GetCurrentPageId());
            return false;
        },
        1500);
    using enum SubPage;
    EXPECT_THAT(visited,
        testing::UnorderedElementsAre(Empty, MypageHome, Present, UnitHome, UnitEquipProssessionList, UnitEquip,
            QuestHome, QuestChapter, QuestList, SupportSummonSelect, QuestConfirm, QuestResult, UnitSelect, EvolTree));
    EXPECT_THAT(
        server.Paths(), testing::Not(testing::Contains(testing::ContainsRegex("^/(quest|present|unit|party|evol)"))));
    if (HasFailure())
        ADD_FAILURE() << "The last actions: " << player.LatestActions();
    ExpectAFreeHomePage();
}

} // namespace
} // namespace game
