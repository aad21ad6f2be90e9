/*
 * Tests the animation helpers by stepping a stage and looking at poses, visibility and the trace
 * of callbacks. Objects are spawned from short XML descriptions whose lengths and values are
 * chosen so that each check falls clearly before or after a change. Several tests stop the clock,
 * or use a helper again while it still runs, because that is where timing rules show.
 */
#include "engine/animation/Animator.h"
#include "engine/base/Clock.h"
#include "engine/controls/Button.h"
#include "engine/scene/Resources.h"
#include "game/framework/kro/Anime.h"
#include "game/framework/kro/ButtonScale.h"
#include "game/framework/kro/LongPressButton.h"
#include "game/framework/kro/ParticleFade.h"
#include "game/framework/obx/TweenHash.h"
#include "tests/support/Stage.h"

namespace game::Kro {
namespace {

using KroMotion = Stage;

// Receives a tween's calls. Its operations are listed in DESCRIBE because the tween looks them up
// by name; one that is missing there can't be found.
class Meter : public Component {
public:
    void SetValue(float given) { value = given; }
    void OnEnd() { ++ends; }

    float value = 0;
    int ends = 0;
    DESCRIBE(Meter, (), SetValue, OnEnd)
};

REGISTER(Meter)

TEST_F(KroMotion, ALoopPlaysOnlyDuringItsFirstPass)
{
    auto& animator =
        SpawnXml(R"(<Animator name="A"><states name="idle" length="0.5" loop="true"/></Animator>)").At<Animator>();
    Anime::Play(&animator, "idle");
    StepSeconds(0.3);
    EXPECT_TRUE(Anime::IsPlay(&animator));
    // At 0.6 seconds the loop of 0.5 is in its second pass, which no longer counts as playing.
    StepSeconds(0.3);
    EXPECT_FALSE(Anime::IsPlay(&animator));
    Anime::Play(&animator, "idle", true);
    animator.SetEnabled(false);
    EXPECT_FALSE(Anime::IsPlay(&animator));
}

TEST_F(KroMotion, AnEffectHidesOnceItsLastParticleIsGone)
{
    Object& effect =
        SpawnXml(R"(<ParticleFade name="Aura"><Particles name="Sparks" rate="30" life="1 1"/></ParticleFade>)");
    effect.At<ParticleFade>().AutoOff(1);
    StepSeconds(0.8);
    // The second call starts the second anew, so sparks are emitted until 1.8. The last of them
    // lives one second longer, to 2.8. The effect must still be there at 2.7 and be hidden at 3.0.
    effect.At<ParticleFade>().AutoOff(1);
    StepSeconds(1.9);
    EXPECT_TRUE(effect.IsActive());
    StepSeconds(0.3);
    EXPECT_FALSE(effect.IsActive());
}

TEST_F(KroMotion, ALongPressFiresOnceAndIsNoClick)
{
    Object& button = SpawnXml(R"(<Button name="B" w="200" h="200"><LongPressButton time="0.5"/></Button>)", &Ui());
    button.At<Button>().onClick.Add([&] { trace += "click "; });
    button.At<LongPressButton>().onLongPress.Add([&] { trace += "long "; });
    Step();
    // Two seconds are far over the limit of 0.5, yet the long press comes once and its release is
    // no click. The later hold of 0.3 stays below the limit and is a plain click.
    Hold(button, 2);
    StepSeconds(0.2);
    Hold(button, 0.3);
    EXPECT_EQ(trace, "long click ");
}

TEST_F(KroMotion, AButtonScalesAndHoldsItsPoseEvenWithTheClockStopped)
{
    // The two states end at different scales, which tells them apart: pressing plays the one named
    // Up and ends at 2, releasing plays Down and ends at 0.5.
    Resources::AddFile("Press.controller", R"(<Controller>
        <states name="ButtonScale@Up" length="0.2"><tracks property="Scale" values="1, 2"/></states>
        <states name="ButtonScale@Down" length="0.2"><tracks property="Scale" values="2, 0.5"/></states>
    </Controller>)");
    Object& button = SpawnXml(R"(<ButtonScale name="B" controller="Press"/>)");
    StepSeconds(0.5);
    // Neither state may start by itself, or the scale would have left 1 by now.
    EXPECT_EQ(button.scale.x, 1);

    button.At<ButtonScale>().OnPointerDown({});
    StepSeconds(0.5);
    EXPECT_NEAR(button.scale.x, 2, 0.2); // the stop may come a frame before the end
    Clock::SetScale(0);
    button.At<ButtonScale>().OnPointerUp({});
    // Thirty frames cover the 0.2 seconds of the animation, which must run on unscaled time.
    Step(30);
    EXPECT_NEAR(button.scale.x, 0.5, 0.01);
}

TEST_F(KroMotion, ARunningNumberCallsItsOperationsByName)
{
    Object& host = NewObject("Meter");
    const Meter& meter = host.Add<Meter>();
    // Runs from 2 to 4 within one second, so it is near 3 halfway. The exact 4 at the end and the
    // single OnEnd show that the last update isn't skipped or repeated.
    Obx::TweenHash::MakeHash_Value(2, 4, 1, {.onupdate = {"SetValue", host}, .oncomplete = {"OnEnd", host}})
        .Start(host);
    StepSeconds(0.5);
    EXPECT_NEAR(meter.value, 3, 0.1);
    StepSeconds(1);
    EXPECT_EQ(std::tie(meter.value, meter.ends), std::tuple(4, 1));
}

} // namespace
} // namespace game::Kro
