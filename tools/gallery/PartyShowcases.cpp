// The pages and windows of the parties.
#include "game/core/state/Param.h"
#include "game/core/state/Share.h"
#include "game/party/edit/EditCookie.h"
#include "game/party/windows/PartyWindow.h"
#include "game/party/windows/SimplePartyWindow.h"
#include "game/party/windows/SupportSummonWindow.h"
#include "game/ui/framework/MainShareManager.h"
#include "game/ui/page_inputs/SupportSummonSelectCookie.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

// The order matters: the page is shown first, then the sample support is written, and only then is
// the window created, so it finds that support from the start. CoCreate is stepped to its end,
// which is why Get can be dereferenced right after it.
template <class Window>
Window& OnBlankPage()
{
    ShowPage(BLANK_PAGE);
    Share::Get().param.party.support = {.masterId = 27, .arousal = 40, .isFriend = true, .isGroupMember = true};
    MainShareManager& shared = *MainScene::Hub().mainShare;
    StepThrough(shared.CoCreate<Window>());
    return *shared.Get<Window>();
}

// CoInit is stepped until it has finished, because PartyUpdate works on the initialised window.
void ShowParty()
{
    auto& window = OnBlankPage<PartyWindow>();
    StepThrough(window.CoInit(MainScene::Hub()));
    window.PartyUpdate(PartyWindow::PartyType::Normal);
}

void ShowSupport()
{
    auto& window = OnBlankPage<SupportSummonWindow>();
    StepThrough(window.CoInit(MainScene::Hub()));
    window.SetMyself();
}

// Init is a plain call here and not a task, so nothing has to be stepped; the frames that Exhibit
// runs afterwards are enough.
template <class Window>
void ShowSimple()
{
    Window& window = OnBlankPage<Window>();
    window.Init(MainScene::Hub());
}

PageParam ForAllSlots()
{
    // One party serves as both the base and the changed list, so the two start without a
    // difference.
    const Party::Slots party{2, 9, 0, 6, 17, 0, 39};
    Main::SetCookie(PartyEdit::EditCookie{
        .listBaseCharaUId = party, .listChangeCharaUId = party, .typePage = PartyEdit::EditCookie::PageType::ALL});
    return nullptr;
}

PageParam ForAQuest()
{
    SupportSummonSelectCookie::Set({.bg = "std_bg_01", .id = BLANK_PAGE});
    return nullptr;
}

// These hand over a function without a parameter, which selects the constructor for `show`. Their
// `fill` stays null, so Exhibit makes no copy of the template and returns null.
const Showcase party("Prefab/Main/Unit/Edit/PartyWindow/PartyWindow", ShowParty);
const Showcase support("Prefab/Main/Unit/Edit/SupportSummonWindow", ShowSupport);
const Showcase simple("Prefab/Main/Unit/Edit/SimplePartyWindow", ShowSimple<SimplePartyWindow>);
const Showcase simpleEdit("Prefab/Main/Unit/Edit/SimplePartyEditWindow", ShowSimple<SimplePartyEditWindow>);
const Showcase choice("Prefab/Page/UnitEditChara", [] { ShowPage(SubPage::UnitEditChara, ForAllSlots); });
const Showcase offers("Prefab/Page/SupportSummonSelect", [] { ShowPage(SubPage::SupportSummonSelect, ForAQuest); });

} // namespace
} // namespace gallery
