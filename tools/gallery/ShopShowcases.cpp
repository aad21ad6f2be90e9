// The shop, the exchange and their windows.
#include "game/shop/purchase/CheckAgeWindow.h"
#include "game/spending/CostManager.h"
#include "server/Server.h"
#include "server/player/Player.h"
#include "tests/support/MainScene.h"
#include "tests/support/SampleGame.h"
#include "tools/gallery/Showcase.h"

namespace gallery {
namespace {

using namespace game;

PageParam AsAnAdult()
{
    Service<server::Server>().EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    return {};
}

const Showcase diamonds("Prefab/Main/Common/Window/BuyDiamondWindow", [] {
    ShowPage(BLANK_PAGE, AsAnAdult);
    MainScene::Hub().costManager->OpenBuyDiamondWindow();
});
const Showcase age(CheckAgeWindow::PATH, [](Object& root) { root.At<CheckAgeWindow>().Open({}); }, PrepareSampleGame);

} // namespace
} // namespace gallery
