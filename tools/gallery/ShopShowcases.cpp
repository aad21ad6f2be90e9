// The shop, the exchange and their windows.
#include "game/shop/MainShopHome.h"
#include "game/shop/exchange/MainExchangePage.h"
#include "game/shop/exchange/MainExchangeScrolls.h"
#include "game/shop/exchange/MainExchangeWindow.h"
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

// The birth month is a count of months, here 23880. It is set before the page opens, by the
// function that supplies the parameter.
PageParam AsAnAdult()
{
    Service<server::Server>().EditPlayer([](server::Player& player) { player.preferences.birthMonth = 1990 * 12; });
    return {};
}

Task CoRest()
{
    co_await Seconds(1);
}

// The tab can be selected only once the page is open, since Page looks for the one on screen. The
// second of rest comes after the selection, for what the tab then shows.
void ShowTab(SaleCategory tab)
{
    ShowPage(SubPage::ShopHome, AsAnAdult);
    MainScene::Page<MainShopHome>().SelectTab(tab);
    StepThrough(CoRest());
}

// Here the choice travels in a cookie that is left before the page opens, so there is no call on
// the page afterwards. `id` is captured by value.
void ShowPack(int id)
{
    ShowPage(SubPage::ShopHome, [id] {
        Main::SetCookie(MainShopHome::Cookie{.id = id});
        return AsAnAdult();
    });
    StepThrough(CoRest());
}

// Unlike the shop, the exchange takes its id through the PageParam itself.
void ShowLines(int id)
{
    ShowPage(SubPage::ExchangePage, [id] { return std::make_shared<ExchangePageParam>(id); });
}

// Takes its arguments from the page that ShowLines opened: the third line of the lineup and the
// event parameter beside it. Exchange 1 must therefore have at least three lines by the time
// ShowLines returns.
void ShowExchangeWindow()
{
    ShowLines(1);
    auto& page = MainScene::Page<MainExchangePage>();
    const auto& lines = page.At<MainExchangeLineupScroll>("LineupLayer");
    page.windowExchange->Open(page, lines.listLineup.at(2), lines.paramEvent);
}

const Showcase diamondTab("Prefab/Main/Shop/DiamondFace", [] { ShowTab(SaleCategory::Diamond); });
const Showcase goldTab("Prefab/Main/Shop/ShopEntry", [] { ShowTab(SaleCategory::Gold); });
const Showcase startDashSet("Prefab/Main/Shop/LimitedShopWindow", [] { ShowPack(1); });
const Showcase dailyPack("Prefab/Main/Shop/ColumnWindow", [] { ShowPack(2); });
const Showcase lines("Prefab/Main/Exchange/Heading", [] { ShowLines(15); });
const Showcase exchange("Prefab/Main/Exchange/ExchangeWindow", ShowExchangeWindow);

// The cost manager opens this window itself, so a blank page is enough and the shop is not needed.
const Showcase diamonds("Prefab/Main/Common/Window/BuyDiamondWindow", [] {
    ShowPage(BLANK_PAGE, AsAnAdult);
    MainScene::Hub().costManager->OpenBuyDiamondWindow();
});
// The copied template is opened directly; the sample game is prepared before the copy is made.
const Showcase age(CheckAgeWindow::PATH, [](Object& root) { root.At<CheckAgeWindow>().Open({}); }, PrepareSampleGame);

} // namespace
} // namespace gallery
