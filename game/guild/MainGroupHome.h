// The way into the guilds' pages. On the player's first visit it opens their guideline.
#pragma once

#include "game/ui/framework/ButtonMenuPage.h"

namespace game {

class AgreementViewWindow;
class HelpWindow;

class MainGroupHome : public ButtonMenuPage {
public:
    void Init(PageParam param) override { Run(ConnectServer(std::move(param))); }
    void Dispose() override;

private:
    Task ConnectServer(PageParam param);
    Task CoAppear() override;
    void OnClick_GroupCreate();
    void OnClick_GuideLineButton();
    void OnClick_Help();

    bool firstAccess = false;
    Ref<AgreementViewWindow> agreementWindow;
    Ref<HelpWindow> helpWindow;

    Ref<Object> batchImageObj;

    DESCRIBE(MainGroupHome, (ButtonMenuPage), batchImageObj, OnClick_GroupCreate, OnClick_GuideLineButton, OnClick_Help)
};

} // namespace game
