#include "tests/support/Road.h"

#include "engine/controls/Control.h"
#include "engine/graphics/Screen.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/core/state/Param.h"
#include "game/core/utils/Tutorial.h"
#include "game/help/HelpWindow.h"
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

using namespace testing;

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

    bool skips = true, takesPictures = false;
    std::vector<std::string> pointedAt; // the controls under the hand
    std::vector<int> cuts;

private:
    void DoWhatIsAsked()
    {
        if (IsInStory())
            skips ? SkipStory(*this) : ReadStory(*this);
        else if (Shown<BattleTutorial>())
            WatchTheMemory();
        else if (!ListenToTheGuide() && !ReadHelp() && !FollowTheHand() && !DrawTheTandem())
            PressOn();
    }

    void WatchTheMemory()
    {
        const Ref<BattleTutorial> script = Shown<BattleTutorial>();
        if (cuts.empty() || cuts.back() != script->phase)
            cuts.push_back(script->phase);
        if (script->phase >= 0 && ++looks % 14 == 0)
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

    bool ReadHelp()
    {
        for (const HelpWindow* window : World::Get().All<HelpWindow>()) {
            if (window->GetState() == UIWindowBase::State::SHOW) {
                StepSeconds(0.5);
                Picture("help");
                return TapText("閉じる");
            }
        }
        return false;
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

    // The frontmost that the hole shows about the middle of.
    static std::string ControlBelow(const Object& hole)
    {
        const Vec2 middle = MiddleOf(hole);
        for (const Object* object : ObjectsAt(middle)) {
            const Control* control = object->FindAbove<Control>();
            if (!control || &control->Host() == &hole)
                continue;
            const Vec2 off = ScreenToLocal(hole, MiddleOf(control->Host())) - hole.LocalRect().Center();
            EXPECT_LT(std::hypot(off.x, off.y), 16) << "beside " << control->Host().name << ": " << off.x << ", " << off.y;
            return control->Host().name;
        }
        ADD_FAILURE() << "The hand points at nothing";
        return "nothing";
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
        for (const char* words : {"再生する", "タップしてすすむ", "スキップ", "OK", "次へ"}) {
            const Ref<Text> text = FindText(words);
            if (!text || (words == std::string("スキップ") && !skips))
                continue;
            StepSeconds(0.7);
            Picture("press-on");
            if (text)
                Tap(text->Host());
            return;
        }
        if (MainScene::FindHub() && MainScene::Pages().GetCurrentPageId() == SubPage::QuestResult && ++looks % 10 == 0) {
            Picture("result");
            TapAt({Service<Screen>().width / 2, Service<Screen>().height / 2});
        }
    }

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
    ExpectAFreeHomePage();
    Shot("free");

    EXPECT_THAT(cuts, ElementsAre(-1, 0, 1, 2, 3, 4, 5, 6, 7, 9, 10, 11, 12, 13, 14));
    std::vector<int> steps;
    for (const server::Exchange& exchange : server.Requests("/tutorial/set"))
        steps.push_back(exchange.request.body[0].Int());
    EXPECT_THAT(steps, ElementsAre(60, 70, 80, 90, 100, 110, 115, 120, 130, 140, 150, 160, 170, 180, 190, 200, 205, 210, 220, 230, 240));
    EXPECT_THAT(pointedAt, IsEmpty());

    const server::Player player = server.GetPlayer();
    EXPECT_EQ(player.units.at(2).weapon, 19);
    EXPECT_EQ(player.units.at(2).treeLevel, 2);
    EXPECT_TRUE(player.summons.contains(33));
    EXPECT_TRUE(player.progress.quests.at(2).isCleared);
}

using TutorialTrouble = NewcomerWalk;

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
    std::string pages;
    for (const SubPage page : visited)
        pages += NameOf(page) + " ";
    EXPECT_EQ(pages, "") << player.LatestActions();
}

} // namespace
} // namespace game
