// The opinion box. The text goes to the support desk; the game's server only hears that one was sent.
#pragma once

#include "game/ui/framework/BasePageStagind.h"

namespace engine {
class InputField;
}

namespace game {

class ButtonEx;
class UIWindowBase;

class MainOpinionHome : public BasePageStagind {
public:
    static constexpr int maxLength = 1024;

    void Init(PageParam param) override;
    void Exit(PageParam param) override;

private:
    void OnValueChangedInputField(std::string text);
    void OnClickSendButton();
    Task CoSendData(std::string text);
    void OnClickBack() override;

    TaskHandle sending;
    Ref<InputField> inputField;
    Ref<ButtonEx> sendButton;
    Ref<UIWindowBase> sendDialog;

    DESCRIBE(MainOpinionHome, (BasePageStagind), inputField, sendButton, sendDialog, OnValueChangedInputField,
        OnClickSendButton)
};

} // namespace game
