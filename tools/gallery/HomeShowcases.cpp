/*
 * Opens the window of tips for beginners on its own, with the sample game prepared for it.
 */
#include "game/home/BeginnerTipsWindow.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

const Showcase beginnerTips(
    BeginnerTipsWindow::SHARED.path, [](Object& root) { root.At<BeginnerTipsWindow>().Open({}); }, PrepareSampleGame);

} // namespace
} // namespace gallery
