// What the windows share that ask yes or no about spending something. They spend nothing themselves.
// The template starts from "Prefab/Main/Common/Window/ConfirmWindow".
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace game {

class ConfirmWindow : public UIWindowBase {
public:
    void OnClickClose() override { OnAnswer(false); }

protected:
    // `onResult` comes once: inside the press, or with `answersWhenClosed` when the window has gone.
    void Ask(Callback<bool> onResult, bool canAccept = true, bool sound = true);

    Ref<ButtonEx> okButton;

private:
    void OnAnswer(bool accepted);

    bool answersWhenClosed = false;
    Callback<bool> onResult;

    DESCRIBE(ConfirmWindow, (UIWindowBase), okButton, answersWhenClosed, OnAnswer)
};

} // namespace game
