// A small message box with OK, or with Yes and No, for a short notice inside a window: "Prefab/Dialog".
#pragma once

#include "game/ui/framework/BaseWindow.h"

namespace engine {
class Text;
}

namespace game {

class Dialog : public BaseWindow {
public:
    using BaseWindow::Open;
    void Open(std::string msg, float delay = 0);
    void Open1(std::string msg, Callback<> onOk = {}, float delay = 0);
    void Open2(std::string msg, Callback<int> onAnswer, float delay = 0); // 1 is yes

private:
    void ShowButtons(bool asks);
    void OnOkButton();
    void OnYesNoButton(int v);

    OptionalRef<Text> msgText;
    OptionalRef<Object> yes, no, ok;
    Callback<> callback1;
    Callback<int> callback2;

    DESCRIBE(Dialog, (BaseWindow), msgText, yes, no, ok, OnOkButton, OnYesNoButton)
};

} // namespace game
