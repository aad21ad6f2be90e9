// The page ExpeditionHome. Without an expedition it shows the map; while one is under way, its place's window; and
// when the ship is back, the result. The server says which it is: the device's clock only tells when to ask again.
//
// The page does one thing at a time (`Begin`), so the end of an expedition takes over from any question that is open.
#pragma once

#include "game/events/expedition/MainExpeditionDetailWindow.h"
#include "game/ui/framework/BasePageStagind.h"

namespace game {

class ExpeditionResultObject;
class MainExpeditionConfirmationWindow;
class UseDiamondWindow;

class MainExpeditionHome : public BasePageStagind {
public:
    void Init(PageParam param) override;
    void Exit(PageParam param) override;

private:
    using Choice = MainExpeditionDetailWindow::Choice;

    void Begin(Task step);
    Task CoInit(PageParam param);
    Task ConnectServer();
    Task CheckStatus();
    Task UpdateStatus();
    bool IsOverdue() const;
    void OnUpdate() override;
    Task CoCloseWindows(bool sound = true);

    void OpenPlace(const MainExpeditionParam& place);
    Task CoChoose(Choice choice, MainExpeditionParam place);
    Task ExpeditionStart(MainExpeditionParam place);
    Task CoStop(MainExpeditionParam place);
    Task CoDoneExpedition();
    Task CoResult();
    Task CoRefused(std::string message);

    void OnClickWhatsButton();
    void OnClickBack() override;
    void GoHome();

    Ref<MainExpeditionMap> expeditionMap;
    Ref<MainExpeditionDetailWindow> expeditionDetailWindow;
    Ref<MainExpeditionConfirmationWindow> expeditionConfirmation;
    Ref<ExpeditionResultObject> resultExpedition;
    Ref<UseDiamondWindow> useDiamondWindow;

    ReceiveExploreList::ExploringParam exploreParam;
    bool isWatching = false; // for the end of the expedition
    TaskHandle step;

    DESCRIBE(MainExpeditionHome, (BasePageStagind), expeditionMap, expeditionDetailWindow, expeditionConfirmation,
        resultExpedition, OnClickWhatsButton)
};

} // namespace game
