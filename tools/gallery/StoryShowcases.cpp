// The story's scene, at lines of the sample game's scripts, and the story page.
#include "engine/scene/World.h"
#include "engine/ui/Text.h"
#include "game/core/state/Share.h"
#include "game/story/player/AdvPlayer.h"
#include "game/story/player/window/AdvUI.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// Both strings are taken by value: the coroutine is suspended between frames and needs its own
// copies, not references to a caller's temporaries.
Task CoReadUntil(std::string key, std::string words)
{
    Share::Get().Adv()->ScenarioStartSwitchScene(key, "", true, false);
    const Ref<adv::AdvUI> window = co_await Until([] { return World::Get().Find<adv::AdvUI>(); });
    // Taps once a frame until the main text contains the words. They must occur in the script
    // after the key, because the loop has no other way out.
    while (window->At<Text>("MainText").text.find(words) == std::string::npos) {
        window->OnMessTap();
        co_await NextFrame();
    }
    // Waits for movement to end, so the picture is not taken in the middle of an animation.
    co_await While([] { return World::Get().IsAnythingMoving(); });
}

void ShowLine()
{
    PrepareSampleGame();
    StepThrough(CoReadUntil("1_1_3", "こんばんは、なの"));
}

const Showcase line("Prefab/Adv/AdvUI", ShowLine);
const Showcase page("Prefab/Page/StoryHome", [] { ShowPage(SubPage::StoryHome); });

} // namespace
} // namespace gallery
