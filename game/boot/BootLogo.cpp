#include "game/boot/BootLogo.h"

#include "engine/animation/Tween.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/boot/Boot.h"

namespace game {

REGISTER(StartupSequenceAsync)
REGISTER(BootLogo)

namespace {

constexpr float TIME_FADEIN = 1, TIME_WAIT = 0.5f, TIME_FADEOUT = 1;

} // namespace

// The white cover stays until the title's own takes its place, or a dark frame would flash between the two.
Task StartupSequenceAsync::CoPlay()
{
    co_await CoShow(textObj);
    co_await CoShow(logoObj);
}

Task StartupSequenceAsync::CoShow(Ref<Object> card)
{
    Show(card);
    co_await Tweens::To(imageFront->Host(), Property::Alpha, 0, {.seconds = TIME_FADEIN});
    co_await Seconds(TIME_WAIT);
    co_await Tweens::To(imageFront->Host(), Property::Alpha, 1, {.seconds = TIME_FADEOUT});
    Destroy(card);
}

Task BootLogo::CoStart()
{
    Service<Boot::Progress>().isLogoEnd = false;
    co_await sequence->CoPlay();
    Service<Boot::Progress>().isLogoEnd = true;
}

} // namespace game
