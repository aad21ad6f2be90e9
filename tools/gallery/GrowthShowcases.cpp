// Training and the evolution tree, for a player who has plenty.
#include "game/growth/evoltree/MainUnitSelect.h"
#include "game/growth/training/MainEnhanceConfirm.h"
#include "game/ui/framework/Main.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

constexpr int ALEX = 2;

// One preparation serves all three pages: the cookie is the input of the unit selection, and
// SetParam that of the enhancement. Both name the same unit, and a page simply leaves alone what
// isn't meant for it.
PageParam PickAlex()
{
    Main::SetCookie(MainUnitSelect::Cookie{SubPage::EvolTree, FadeType::Page, ALEX});
    MainEnhanceConfirm::SetParam(MainEnhanceConfirm::TypeID::Chara, MainEnhanceConfirm::ToggleID::Lv, ALEX, 0);
    return nullptr;
}

const Showcase training("Prefab/Page/EnhanceConfirm", [] { ShowPage(SubPage::EnhanceConfirm, PickAlex); });
const Showcase picker("Prefab/Page/UnitSelect", [] { ShowPage(SubPage::UnitSelect, PickAlex); });
const Showcase tree("Prefab/Page/EvolTree", [] { ShowPage(SubPage::EvolTree, PickAlex); });

} // namespace
} // namespace gallery
