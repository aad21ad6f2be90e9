#include "game/boot/Boot.h"

#include "engine/animation/Tween.h"
#include "engine/base/Clock.h"
#include "engine/scene/Object.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Image.h"
#include "game/framework/kro/ObjectUtils.h"

namespace game {

REGISTER(Boot)

namespace {

constexpr const char* SCENE_NAME_FIRST = "Title";
constexpr const char* SCENE_NAME_BOOT_LOGO = "BootLogo";
constexpr double TIME_SPLASH = 1.5; // since the launch, so that a slow one adds nothing to it
constexpr float TIME_SPLASH_FADE_OUT = 1;

} // namespace

void Boot::OnCreate()
{
    Kro::Utils::SetMultiTouch(false);
}

Task Boot::CoStart()
{
    co_await Until([] { return Clock::RealTime() >= TIME_SPLASH; });
    co_await Tweens::To(fadeImage->Host(), Property::Alpha, 1, {.seconds = TIME_SPLASH_FADE_OUT, .realTime = true});

    Scenes::Load(SCENE_NAME_BOOT_LOGO, Scenes::Mode::Add);
    co_await Until([] { return Scenes::IsLoaded(SCENE_NAME_BOOT_LOGO); });
    // The title is prepared while the logos show.
    const std::shared_ptr<SceneLoad> title = Scenes::Load(SCENE_NAME_FIRST);
    title->held = true;
    Hide(splashImage);
    Hide(fadeImage);

    co_await Until([] { return Service<Progress>().isLogoEnd; });
    title->held = false;
}

} // namespace game
