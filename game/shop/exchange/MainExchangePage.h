// The exchange. One layer lists the running exchanges under five tabs; a tap slides over to the other, with the lines
// of that one. The page keeps its layer from visit to visit, and on a way back its tab too.
#pragma once

#include "game/shop/exchange/ExchangeParams.h"
#include "game/ui/framework/BasePageStagind.h"
#include "game/ui/page_inputs/ExchangePageParam.h"

namespace game {

class MainExchangeEventScroll;
class MainExchangeLineupScroll;
class MainExchangeWindow;

class MainExchangePage : public BasePageStagind {
public:
    void Init(PageParam param) override;
    void Exit(PageParam param) override;

    void OpenLineup(const ExchangeEventParam& event);
    // After an exchange, with what the server says is left of that line.
    void UpdateEventPage(int lineId, int stock);
    // After an exchange has turned out to be over.
    void Reload() { Run(CoReload()); }

    Ref<MainExchangeWindow> windowExchange;

private:
    enum class ExchangeState { EVENT, LINEUP };

    Task CoInit(PageParam param);
    Task CoReload();
    Task ExchangeListNet();
    void CheckDirectEvent(int id);
    void ShowLayer(ExchangeState layer);
    void ChangeState(ExchangeState layer);
    Task CoAnim(ExchangeState layer);
    void OnClickBack() override;

    Ref<MainExchangeEventScroll> scrollEvent;
    Ref<MainExchangeLineupScroll> scrollLineup;
    Ref<AnimatorWrapper> animEvent, animLineup;

    SharedList<ReceiveExchangeList::Param> listExchangeNet;
    ExchangeState pageState = ExchangeState::EVENT;
    bool isDirect = false;
    TaskHandle move;

    DESCRIBE(MainExchangePage, (BasePageStagind), windowExchange, scrollEvent, scrollLineup, animEvent, animLineup)
};

} // namespace game
