#include "game/ui/example/SamplePageCode.h"

#include "engine/scene/Waits.h"

namespace game {

REGISTER(SamplePageCode)

void SamplePageCode::Init(PageParam param)
{
    // Fill the page here. It shows with the next line.
    BasePage::Init(param);
}

Task SamplePageCode::CoCheckExit(PageParam param)
{
    // Ask about unsaved changes here.
    co_await NextFrame();
}

void SamplePageCode::Exit(PageParam param)
{
    // Stop the page's tasks here.
    BasePage::Exit(param);
}

void SamplePageCode::Dispose()
{
    // Give back icons and pictures here.
    BasePage::Dispose();
}

} // namespace game
