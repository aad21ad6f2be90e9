// Asks the player to agree to the terms of use, and lets them be read first.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace game {

class AgreementViewWindow;

class AgreementWindow : public UIWindowBase {
public:
    // Tells, once it has closed, whether the player agreed.
    void Open(Callback<bool> callClose);

    void OnClickClose() override;

private:
    void OnClickAgree();
    void OnClickAgereeCheck();

    Callback<bool> callClose;
    Ref<Object> rootAgreementCheck;
    Ref<AgreementViewWindow> viewer; // made when it is first asked for

    DESCRIBE(AgreementWindow, (UIWindowBase), rootAgreementCheck, OnClickAgree, OnClickAgereeCheck)
};

} // namespace game
