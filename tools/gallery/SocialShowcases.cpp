// The windows of friends, stamps and guilds.
#include "engine/scene/World.h"
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/social/invite/InviteWindow2.h"
#include "game/social/stamps/StampDetailWindow.h"
#include "game/social/stamps/StampWindow.h"
#include "game/ui/framework/BasePage.h"
#include "game/ui/framework/Main.h"
#include "game/ui/framework/MainManager.h"
#include "game/ui/framework/MainShareManager.h"
#include "tests/support/BlankPages.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

MainManager& Hub()
{
    return *World::Get().Find<MainManager>();
}

template <class Window>
Task CoShowShared(void (*open)(Window&))
{
    open(*co_await Hub().mainShare->CoCreate<Window>());
    co_await Seconds(1);
}

template <class Window>
void ShowShared(void (*open)(Window&))
{
    ShowPage(BLANK_PAGE);
    StepThrough(CoShowShared(open));
}

const Showcase stamps(StampWindow::SHARED.path, [] {
    ShowShared<StampWindow>([](StampWindow& window) {
        Share::Get().param.stamp.AddRecentUseStamp(2);
        Hub().main->ShowFrame(true, false);
        Hide(Hub().main->GetCurrentPage()->At("Back"));
        window.Init({});
        window.Open();
    });
});

const Showcase series(StampDetailWindow::SHARED.path,
    [] { ShowShared<StampDetailWindow>([](StampDetailWindow& window) { window.Open(2); }); });

const Showcase invitation(InviteWindow2::SHARED.path, [] {
    ShowShared<InviteWindow2>([](InviteWindow2& window) {
        window.Init(Hub());
        window.Open(InviteWindow2::Tab::Friend, {}, false, false);
    });
});

} // namespace
} // namespace gallery
