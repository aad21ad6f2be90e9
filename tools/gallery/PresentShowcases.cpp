/*
 * Registers the sample for the window that lists received rewards. It shows the present page
 * first, because the coroutine then looks up the hub in the world and uses it at once. The
 * coroutine creates the window, initialises it and opens it with four rewards.
 */
#include "engine/scene/World.h"
#include "game/present/ReceiveDrawWindow.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

Task CoShowRewards()
{
    using enum KindParam::Category;
    MainManager& hub = *World::Get().Find<MainManager>();
    const Ref<ReceiveDrawWindow> window = co_await hub.mainShare->CoCreate<ReceiveDrawWindow>();
    window->Init(hub);
    window->Open({{Diamond, 0, "ダイヤ", 500}, {Item, 20, "SSR確定チケット", 1}, {Stamp, 2, "ロコとモコの星拾い", 1},
                     {Gold, 0, "ゴールド", 5000}},
        4, {});
}

const Showcase rewards(ReceiveDrawWindow::SHARED.path, [] {
    ShowPage(SubPage::Present);
    StepThrough(CoShowRewards());
});

} // namespace
} // namespace gallery
