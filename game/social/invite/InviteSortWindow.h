// Asks how the friends of an invitation window are to be ordered. The choice lasts as long as the window.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace game {

class ButtonEXToggleGroupSingle;

class InviteSortWindow : public UIWindowBase {
public:
    struct InviteSortData {
        enum class Content { LastLogin, Rank };
        enum class Order { ASC, DESC };

        Content enumContent{};
        Order enumOrder{};
        bool flagChange = false; // false when the window was dismissed
    };

    // Calls back when it has closed.
    void Open(Callback<InviteSortData> onClosed);
    void OnClickClose() override { CloseWith(false); }

private:
    void OnClickChangeButton();
    void CloseWith(bool flagChange);

    InviteSortData sortData;
    Callback<InviteSortData> callback;

    Ref<ButtonEXToggleGroupSingle> buttonContent, buttonOrder;

    DESCRIBE(InviteSortWindow, (UIWindowBase), buttonContent, buttonOrder, OnClickChangeButton)
};

} // namespace game
