// The title's way to the support desk, with or without an account: a notice, this form, and its confirmation.
// The input survives a step back to the notice and a failed post; any other way out forgets it.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Text;
} // namespace engine

namespace game {

class HelpInquiryConfirmation;
class InquiryFields;

class TitleHelpInquiryForm : public UIWindowBase {
public:
    // What is to be read first. Its button opens the form.
    void OpenNotice();
    void Open();

    void OnClickClose() override;

private:
    void OnClick_Confirmation();
    void OnClick_Back();

    Ref<Object> playerIdTextObj;
    Ref<Text> playerIdText;
    Ref<InquiryFields> fields;
    Ref<HelpInquiryConfirmation> helpConfirmation;

    DESCRIBE(TitleHelpInquiryForm, (UIWindowBase), playerIdTextObj, playerIdText, fields, helpConfirmation,
        OnClick_Confirmation, OnClick_Back)
};

} // namespace game
