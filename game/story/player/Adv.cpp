/*
 * Runs the story's scene: it starts the scenario, takes the loading tips away once that has
 * loaded, and fits the stage to the screen on each update. Taps during a white-out are passed on
 * to the message window.
 */
#include "game/story/player/Adv.h"

#include "engine/graphics/Camera.h"
#include "engine/ui/Image.h"
#include "game/core/state/Share.h"
#include "game/core/tasks/Fade.h"
#include "game/story/player/AdvPlayer.h"
#include "game/story/player/script/CmdStr.h"
#include "game/story/player/window/AdvUI.h"
#include "game/ui/global/GlobalUI.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/scenes/SceneManagerVeyra.h"

namespace game {

REGISTER(Adv)

void Adv::OnStart()
{
    BlockTouches(false);
    fadeImage = GlobalUI::Get().fade->image;
    fadeImage->takesTouches = false;
    Share::Get().Adv()->ScenarioStart(*this);
    Run(CoUncover());
}

Task Adv::CoUncover()
{
    co_await While([] { return Share::Get().Adv()->IsLoading(); });
    Share::Get().sceneManagerVeyra->HideTips();
}

void Adv::OnUpdate()
{
    // The larger ratio leaves no gap, and lets the other axis overflow: 1.2 and 1.0 give a scale
    // of 1.2.
    const Vec2 ratio = advRootObj->Parent()->MeasuredSize() / adv::Cmn::DispSize;
    advRootObj->scale = Vec3(std::max(ratio.x, ratio.y));
}

void Adv::OnDestroy()
{
    // The fade is global, so later scenes would inherit the setting made in `OnStart`.
    if (fadeImage)
        fadeImage->takesTouches = true;
}

// A white-out hides the window from the moment it is loaded. Lines before it must still be passed.
void Adv::OnTapFlare()
{
    if (auto* window = uiRootObj->FindBelow<adv::AdvUI>())
        window->OnMessTap();
}

} // namespace game
