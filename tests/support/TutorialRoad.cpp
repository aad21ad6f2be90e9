/*
 * Plays the tutorial by looking at what is on show and doing what that asks for. FollowUntil
 * repeats DoWhatIsAsked and three frames until its condition holds or the test has failed. The
 * handlers for the guide, the hand and the tandem gesture return whether they acted, so a later
 * one gets its turn only if the earlier ones had nothing to do, and PressOn comes last. On the way
 * pointedAt and cuts record what was met, while the one counter looks spaces out pictures for
 * several handlers.
 */
#include "tests/support/TutorialRoad.h"

#include "engine/controls/Control.h"
#include "engine/graphics/Screen.h"
#include "engine/ui/ScreenPoints.h"
#include "game/battle/hud/tutorial/BattleTutorial.h"
#include "game/battle/hud/tutorial/BattleTutorial2.h"
#include "game/core/utils/Tutorial.h"
#include "game/tutorial/TutorialSerif.h"
#include "game/ui/frame/UIFocus.h"
#include "server/player/Player.h"
#include "tests/support/Fighting.h"
#include "tests/support/MainScene.h"
#include "tests/support/StoryReader.h"

namespace game {
namespace {

Vec2 MiddleOf(const Object& object)
{
    return LocalToScreen(object, object.LocalRect().Center());
}

// The one whose middle is nearest to the hole's. If that is not near, the answer says how far off it is.
std::string ControlBelow(const Object& hole)
{
    // Measured in the hole's own local space, so the limit of 16 below is in its units and not in
    // screen pixels.
    const auto offset = [&](const Control* control) { return ScreenToLocal(hole, MiddleOf(control->Host())); };
    const auto distance = [&](const Control* control) { return std::hypot(offset(control).x, offset(control).y); };
    std::vector<Control*> controls = World::Get().All<Control>();
    // A control on the hole itself would be at distance 0 and win over the one below.
    std::erase(controls, hole.Find<Control>());
    const Control* nearest = std::ranges::min(controls, {}, distance);
    const Vec2 off = offset(nearest);
    // A control 10 and 5 off is about 11 away and gives its bare name. One 30 and 4 off is about
    // 30 away, so " is at 30 4" follows the name.
    return nearest->Host().name + (distance(nearest) > 16 ? fmt::format(" is at {:.0f} {:.0f}", off.x, off.y) : "");
}

} // namespace

void TutorialRoad::BeginANewGame()
{
    TapStart();
    Answer("同意が必要です", "同意する");
    AcceptDownload();
    AwaitScene("Main", 600);
    Answer("あなたの名前を", "おまかせ", "name");
    TapText("OK");
    Answer("これからよろしくね", "OK");
}

int TutorialRoad::ServersStep() const
{
    return server.GetPlayer().tutorialStep;
}

bool TutorialRoad::FollowUntil(const std::function<bool()>& isThere, double seconds)
{
    const double end = Clock::Time() + seconds;
    while (!isThere() && !HasFailure()) {
        // The failure doesn't leave the loop at once: this round is still played, then HasFailure
        // ends it. For the same reason a test that had failed before gets false without a single
        // round.
        if (Clock::Time() > end)
            ADD_FAILURE() << "Stuck at step " << ServersStep() << ". On show: " << TextsOnShow();
        DoWhatIsAsked();
        Step(3);
    }
    return !HasFailure();
}

bool TutorialRoad::FollowTo(int step)
{
    // At least, not exactly: a round takes several frames, in which the server may move on by more
    // than one step.
    return FollowUntil([&] { return ServersStep() >= step; });
}

void TutorialRoad::ExpectAFreeHomePage()
{
    ASSERT_TRUE(FollowUntil([] { return Utils::IsTutorialEnd() && !Shown<UIFocus>(); }));
    AwaitPage(SubPage::MypageHome);
    PassPopUps();
    EXPECT_TRUE(CanTap(MainScene::Page().At("Quest")));
    EXPECT_TRUE(CanTap(MainScene::Pages().At("ShopButton")));
}

void TutorialRoad::Picture(const std::string& name)
{
    if (takesPictures)
        Shot(name);
}

void TutorialRoad::DoWhatIsAsked()
{
    if (IsInStory()) {
        // A restless player does nothing here, and the story runs on only by the frames that
        // FollowUntil steps.
        if (!isRestless) // who gets through by himself
            PassStory();
    } else if (Shown<BattleTutorial>()) {
        WatchTheMemory();
    } else if (!ListenToTheGuide() && !FollowTheHand() && !DrawTheTandem()) {
        PressOn();
    }
}

void TutorialRoad::WatchTheMemory()
{
    const Ref<BattleTutorial> script = Shown<BattleTutorial>();
    // A phase is noted when it differs from the last one noted, so one that comes back later is
    // listed again. The count of looks starts afresh with it, which ties the pictures below to the
    // phase's beginning.
    if (cuts.empty() || cuts.back() != script->phase) {
        cuts.push_back(script->phase);
        looks = 0;
    }
    if (script->phase == BattleTutorial::SummonEffect)
        EXPECT_FALSE(World::Get().FindShown("MapParent")) << "trees stand in the summon's light";
    // Pictures come at looks 5, 21, 37 and so on of a phase. A negative phase takes none and
    // doesn't count.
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

bool TutorialRoad::ListenToTheGuide()
{
    const Ref<TutorialSerif> guide = Shown<TutorialSerif>();
    if (!guide || !guide->IsSpeaking())
        return false;
    Settle();
    Picture("guide");
    Tap(guide->At("Paper"));
    return true;
}

bool TutorialRoad::FollowTheHand()
{
    const Ref<UIFocus> focus = Shown<UIFocus>();
    if (!focus || !focus->HandEnabled() || !CanTap(focus->At("Obj/Button")))
        return false;
    Settle();
    const Object& hole = focus->At("Obj/Button");
    // Named before the tap, which may change what lies under the hole.
    pointedAt.push_back(ControlBelow(hole));
    Picture("hand-" + pointedAt.back());
    Tap(hole);
    return true;
}

bool TutorialRoad::DrawTheTandem()
{
    const Ref<BattleTutorial2> guide = Shown<BattleTutorial2>();
    // The count goes up only while this phase is on show. The handler still returns false then, so
    // that PressOn gets its turn.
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
void TutorialRoad::PressOn()
{
    if (Sees("タップしてすすむ") || Sees("タップして次へ")) {
        StepSeconds(0.7);
        Picture("tap-anywhere");
        return TapAt(Service<Screen>().Size() / 2.0f);
    }
    // The first of these that can be tapped wins, and a round taps no more than one. The skip
    // button is passed over unless the player skips.
    for (const std::string_view words : {"再生する", "スキップ", "OK", "閉じる"}) {
        const auto isOffered = [&] { return FindText(words) && CanTap(FindText(words)->Host()); };
        if ((words == "スキップ" && !skips) || !isOffered())
            continue;
        StepSeconds(0.7);
        // Looked up again, because the text may have gone or become covered during the wait. Then
        // nothing is tapped, and the next round looks afresh.
        if (isOffered()) {
            Picture("press-on");
            Tap(FindText(words)->Host());
        }
        return;
    }
    if (MainScene::FindHub() && MainScene::Pages().GetCurrentPageId() == SubPage::QuestResult && ++looks % 16 == 0)
        Picture("result");
}

} // namespace game
