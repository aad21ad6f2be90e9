// The small window that asks about an expedition, or reports on it. Each use answers when the window has gone: true
// for agreeing, false for anything else. A use that is closed from outside never answers.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class PrizeIcon;
struct MainExpeditionParam;

class MainExpeditionConfirmationWindow : public UIWindowBase {
public:
    Signal<bool> ConfirmationWindow_Start(const MainExpeditionParam& place);
    Signal<bool> ConfirmationWindow_CostItem(const MainExpeditionParam& place);
    Signal<bool> ConfirmationWindow_Stop();
    Signal<bool> ConfirmationWindow_StopDecision(const MainExpeditionParam& place);

    void OnClickClose() override { OnAnswer(false); }

private:
    Signal<bool> Ask(const Object& section, bool isQuestion);
    void OnAnswer(bool agrees);

    Ref<Text> title, confirmationText, etcText, costItemText, costItemNumText;
    Ref<Object> expeditionStartObj, cautionObj, costItemObj, etcObj, okButton, decisionButton, cancelButton;
    Ref<PrizeIcon> rootIcon;
    Signal<bool> answer;

    DESCRIBE(MainExpeditionConfirmationWindow, (UIWindowBase), title, confirmationText, etcText, costItemText,
        costItemNumText, expeditionStartObj, cautionObj, costItemObj, etcObj, okButton, decisionButton, cancelButton,
        rootIcon, OnAnswer)
};

} // namespace game
