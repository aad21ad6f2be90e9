/*
 * Opens the help window straight at the category of battles, with the sample game prepared for it.
 */
#include "game/help/HelpWindow.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

const Showcase helpWindow(
    HelpWindow::SHARED.path, [](Object& root) { root.At<HelpWindow>().CategoryOpen("バトル", true, false); },
    PrepareSampleGame);

} // namespace
} // namespace gallery
