// Asks whether to finish something at once for diamonds, and answers when it has closed. It spends nothing.
// A player who is short of them can only cancel, or go and buy some; the figures stay as they were at the opening.
#pragma once

#include "game/spending/windows/ConfirmWindow.h"
#include "game/ui/framework/SharedObject.h"

namespace engine {
class Text;
}

namespace game {

class UseDiamondWindow : public ConfirmWindow {
public:
    static constexpr SharedObject SHARED = SharedAs("UseDiamondWindow");

    enum class RunLabel { Acquire, Complete };

    struct Param {
        std::string title, message, caution;
        int useDiamond = 0;
        RunLabel runLabelId = RunLabel::Complete;
    };

    void Open(const Param& param, Callback<bool> resultAction);
    void PresetExpeditionShortening(int useDiamond, Callback<bool> resultAction);
    void PresetEvoltreeAcquire(int useDiamond, Callback<bool> resultAction);

private:
    void OnClickBuyDiamondButton();

    Ref<Text> titleText, messageText, cautionText, runLabel;
    Ref<Text> totalDiamondText, freeDiamondText, paidDiamondText, useDiamondText;
    Ref<Object> buyDiamondButton;
    std::vector<std::string> runLabels;

    DESCRIBE(UseDiamondWindow, (ConfirmWindow), titleText, messageText, cautionText, runLabel, totalDiamondText,
        freeDiamondText, paidDiamondText, useDiamondText, buyDiamondButton, runLabels, OnClickBuyDiamondButton)
};

} // namespace game
