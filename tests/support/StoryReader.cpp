/*
 * Gets a test through a story scene by working the stage as a player would. AwaitStory waits until
 * the story window takes input; SkipStory and ReadStory start with it and then go on until the
 * active scene is no longer Adv. ReadStoryUntil doesn't call it: TapUntil steps single frames
 * while there is no window to tap.
 */
#include "tests/support/StoryReader.h"

#include "engine/graphics/Screen.h"
#include "engine/scene/Scenes.h"
#include "game/core/state/Share.h"
#include "game/story/player/AdvManager.h"
#include "game/story/player/AdvPlayer.h"
#include "game/story/player/window/AdvUI.h"

namespace game {
namespace {

constexpr int MOST_TAPS = 3000;

bool TapUntil(Stage& stage, const std::function<bool()>& isDone)
{
    // The condition is checked before each tap, so nothing is touched if it holds already. Idle
    // frames count as taps too.
    for (int taps = 0; !isDone() && taps < MOST_TAPS; ++taps) {
        if (World::Get().Find<adv::AdvUI>())
            stage.TapAt(Service<Screen>().Size() / 2.0f);
        else
            stage.Step();
    }
    EXPECT_TRUE(isDone()) << "The story stands at: " << stage.TextsOnShow();
    return isDone();
}

} // namespace

bool IsInStory()
{
    return Scenes::ActiveName() == "Adv";
}

std::string AwaitStory(Stage& stage)
{
    stage.StepUntil([&] {
        const auto* window = World::Get().Find<adv::AdvUI>();
        return window && !Share::Get().Adv()->IsLoading() && stage.CanTap(*window->skipButtonObj);
    });
    return Share::Get().Adv()->Scenario();
}

std::string SkipStory(Stage& stage)
{
    const std::string key = AwaitStory(stage);
    stage.TapText("スキップ");
    stage.StepUntil([] { return !IsInStory(); });
    return key;
}

std::string ReadStory(Stage& stage)
{
    const std::string key = AwaitStory(stage);
    TapUntil(stage, [] { return !IsInStory(); });
    return key;
}

bool ReadStoryUntil(Stage& stage, std::string_view words)
{
    const bool found = TapUntil(stage, [&] { return stage.Sees(words); });
    stage.Settle();
    return found;
}

} // namespace game
