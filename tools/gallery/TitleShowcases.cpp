/*
 * Exhibits the title scene and the windows for clearing data, agreeing to terms and entering a
 * first name. Each entry joins a template path, a function that works on the created root, and
 * PrepareSampleGame. The title scene is stepped for a fixed number of frames, while the windows
 * are opened through a shared template function. The terms window has its own function because it
 * needs a row of the agreement table.
 */
#include "engine/scene/World.h"
#include "game/account/FirstUserNameWindow.h"
#include "game/boot/AgreementWindow.h"
#include "game/boot/DataClearWindow.h"
#include "game/data/master/CSVAccessor.h"
#include "game/data/records/app/AgreementData.h"
#include "game/ui/windows/AgreementViewWindow.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

void LetTheLogoArrive(Object&)
{
    constexpr int FRAMES = 60;
    for (int frame = 0; frame < FRAMES; ++frame)
        World::Get().Step();
}

void ShowTheTerms(Object& root)
{
    constexpr int TERMS_OF_USE = 2;
    root.At<AgreementViewWindow>().Open(Tables().GetAgreementDataTable().At(TERMS_OF_USE));
}

// For windows whose Open accepts an empty braced argument; root must hold a component of type
// Window.
template <class Window>
void Open(Object& root)
{
    root.At<Window>().Open({});
}

const Showcase title("Scene/Title", LetTheLogoArrive, PrepareSampleGame);
const Showcase dataClear("Prefab/Title/DataClearWindow", Open<DataClearWindow>, PrepareSampleGame);
const Showcase agreement("Prefab/Main/Common/Window/AgreementWindow", Open<AgreementWindow>, PrepareSampleGame);
const Showcase terms(AgreementViewWindow::SHARED.path, ShowTheTerms, PrepareSampleGame);
const Showcase firstName(FirstUserNameWindow::SHARED.path, Open<FirstUserNameWindow>, PrepareSampleGame);

} // namespace
} // namespace gallery
