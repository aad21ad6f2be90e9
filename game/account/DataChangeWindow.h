// Takes a code of eight characters. Nothing opens it so far, and the server has no request for such a code: OK only
// sounds, and the cancel is the one result there is.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class InputField;
}

namespace game {

class DataChangeWindow : public UIWindowBase {
public:
    static constexpr int MAX_CODE_LENGTH = 8;

    void Open(Callback<bool> onResult);
    void OnClickClose() override;

private:
    void CheckInput();
    void OnClickOkButton();

    Ref<InputField> inputfield;
    Ref<ButtonEx> okButton;
    Callback<bool> onResult;

    DESCRIBE(DataChangeWindow, (UIWindowBase), inputfield, okButton, CheckInput, OnClickOkButton)
};

} // namespace game
