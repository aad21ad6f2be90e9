// Confirms an exchange, as many times over as the player can pay for and the line has in stock. The product goes to the
// present box. Of the server's refusals only the end of the period is told; after the others the window just stays.
#pragma once

#include "game/shop/exchange/ExchangeParams.h"
#include "game/ui/framework/UIWindowBase.h"

namespace game {

class ExchangeOffer;
class MainExchangePage;
class SelectNumberUI;

class MainExchangeWindow : public UIWindowBase {
public:
    void Open(MainExchangePage& page, const ExchangeLineupParam& line, const ExchangeEventParam& event);

private:
    void UpdateCurrencys(int count);
    Task CoClickOK();
    void Pay(int count) const;

    Ref<ExchangeOffer> offer;
    Ref<SelectNumberUI> selectNum;

    Ref<MainExchangePage> pageExchange;
    ExchangeLineupParam paramLineup;
    int unitTechnic = 0;

    DESCRIBE(MainExchangeWindow, (UIWindowBase), offer, selectNum, UpdateCurrencys, CoClickOK)
};

} // namespace game
