/*
 * Lets the player choose how often to take one line of an exchange, then sends the request and
 * applies the reply. Open copies the line, so the window does not depend on the page's list, which
 * is rebuilt after a success. Then the price is taken from the local stock, the page gets the
 * stock left, and the window closes.
 */
#include "game/shop/exchange/MainExchangeWindow.h"

#include "game/core/state/Stock.h"
#include "game/net/api/AskServer.h"
#include "game/shop/exchange/ExchangeViews.h"
#include "game/shop/exchange/MainExchangePage.h"
#include "game/sound/SoundManager.h"
#include "game/ui/global/Tell.h"
#include "game/ui/global/TouchBlock.h"
#include "game/ui/widgets/SelectNumberUI.h"

namespace game {
namespace {

constexpr int MOST_AT_ONCE = 99; // of what is free and never runs out

// The smaller of two limits, where UNLIMITED on either side leaves the other to decide. With 7
// affordable and 3 remaining it is 3; with 7 affordable and no stock limit it is 7.
int MostExchanges(const ExchangeLineupParam& line)
{
    const int affordable = line.GetTradeMax();
    if (line.remaining == ExchangeLineupParam::UNLIMITED)
        return affordable == ExchangeLineupParam::UNLIMITED ? MOST_AT_ONCE : affordable;
    return affordable == ExchangeLineupParam::UNLIMITED ? line.remaining : std::min(affordable, line.remaining);
}

} // namespace

REGISTER(MainExchangeWindow)

void MainExchangeWindow::Open(MainExchangePage& page, const ExchangeLineupParam& line, const ExchangeEventParam& event)
{
    pageExchange = page;
    paramLineup = line;
    unitTechnic = event.unitTechnic;
    UIWindowBase::Open();
    selectNum->SetMax(MostExchanges(line));
    selectNum->SetNum(1);
    UpdateCurrencys(1);
}

void MainExchangeWindow::UpdateCurrencys(int count)
{
    offer->Set(*pageExchange->mainManager, paramLineup, unitTechnic, count);
}

Task MainExchangeWindow::CoClickOK()
{
    const TouchHold hold; // even while another request goes first
    PlaySound("OK2");
    SendExchangeExcute request;
    request.id = paramLineup.row.id;
    // The number is read once, so payment and message match what was sent.
    request.num = selectNum->Num();
    const auto reply = co_await AskServer(request);

    if (reply->response == ReceiveExchangeExcute::Response::END) {
        co_await Tell("交換期間が過ぎたため\n交換することができませんでした");
        Close([this] { pageExchange->Reload(); }, false);
    } else if (reply->response == ReceiveExchangeExcute::Response::SUCCESS) {
        // Paying comes first, so that the lines rebuilt by UpdateEventPage come after the
        // currencies have gone down.
        Pay(request.num);
        pageExchange->UpdateEventPage(request.id, reply->stock);
        co_await Tell(fmt::format("{0}を{1}\nプレゼントボックスへ送りました", paramLineup.name,
            paramLineup.Amount(int64_t{paramLineup.row.product_num} * request.num)));
        Close({}, false);
    }
}

void MainExchangeWindow::Pay(int count) const
{
    // Widened before multiplying, so a large price times the count cannot overflow int.
    for (const auto& [category, id, num] : paramLineup.row.listCurrency)
        Utils::SetStockCount(category, id, Utils::GetStockCount(category, id) - int64_t{num} * count);
}

} // namespace game
