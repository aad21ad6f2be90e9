#include "engine/base/MainThread.h"
#include "engine/scene/World.h"
#include "game/home/BeginnerTipsWindow.h"
#include "game/ui/framework/BasePage.h"
#include "game/ui/framework/Main.h"
#include "game/units/Partner.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// The scene opens on the home page by itself.
void ShowHome(Object& root)
{
    const Main& main = *root.At<MainManager>().main;
    for (int frame = 0; !main.GetCurrentPage() || main.IsMoving(); ++frame) {
        if (frame > 3000)
            Raise("The home page did not open");
        MainThread::AwaitPendingWork(std::chrono::milliseconds(100));
        World::Get().Step();
    }
    root.FindBelow<Partner>()->PlayVoice();
}

const Showcase home("Scene/Main", ShowHome, PrepareSampleGame);
const Showcase beginnerTips(
    BeginnerTipsWindow::SHARED.path, [](Object& root) { root.At<BeginnerTipsWindow>().Open({}); }, PrepareSampleGame);

} // namespace
} // namespace gallery
