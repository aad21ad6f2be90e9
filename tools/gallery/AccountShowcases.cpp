// The notices, and the title's windows for account, download and support.
#include "engine/controls/Dropdown.h"
#include "engine/controls/InputField.h"
#include "game/account/DataChangeWindow.h"
#include "game/account/DataDownLoadWindow.h"
#include "game/account/takeover/TitleDataTakeOverWindow.h"
#include "game/help/inquiry/TitleHelpInquiryForm.h"
#include "game/help/notices/InfoElectionWindow.h"
#include "game/help/notices/InfoWindow.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// Fills the form with sample text, so that it is shown as a player would see it before sending.
// The names given to At, with their spelling, have to match those of the objects in the template.
void FillInquiry(Object& root)
{
    root.At<TitleHelpInquiryForm>().Open();
    root.FindBelow<Dropdown>()->SetIndex(2);
    root.At<InputField>("MaillAddress").SetText("lumina@example.com");
    root.At<InputField>("Message/Content").SetText("草原の羊が柵を越えて、雲の上を歩いています。");
}

// The showcases here are constants that nothing refers to by name; constructing them is all that
// is needed. Each takes the template's path, a function that brings the window into the state to
// be shown, and one that prepares the sample game.
const Showcase notices(
    InfoWindow::SHARED.path, [](Object& root) { root.At<InfoWindow>().Open({}); }, PrepareSampleGame);
const Showcase election(
    InfoElectionWindow::SHARED.path, [](Object& root) { root.At<InfoElectionWindow>().Open({}, 1); },
    PrepareSampleGame);
const Showcase takeOver(
    "Prefab/Title/DataTakeOverWindow", [](Object& root) { root.At<TitleDataTakeOverWindow>().Open(false); },
    PrepareSampleGame);
// Opening this window is a task. It is started and left to run, because the function itself cannot
// wait for it.
const Showcase download(
    "Prefab/Title/DataDownLoadWindow", [](Object& root) { RunDetached(root.At<DataDownLoadWindow>().Open()); },
    PrepareSampleGame);
const Showcase codeEntry(
    "Prefab/Account/DataChangeWindow", [](Object& root) { root.At<DataChangeWindow>().Open({}); }, PrepareSampleGame);
const Showcase inquiry("Prefab/Title/TitleHelpInquiryForm", FillInquiry, PrepareSampleGame);

} // namespace
} // namespace gallery
