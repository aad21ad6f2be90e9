// The title's way to the support desk, with or without an account: a notice, this form, and its confirmation.
// The input survives a step back to the notice and a failed post; any other way out forgets it.
#pragma once

#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class Dropdown;
class InputField;
class Text;
} // namespace engine

namespace game {

class TitleHelpInquiryConfirmation;
struct Inquiry;

class TitleHelpInquiryForm : public UIWindowBase {
public:
    // What is to be read first. Its button opens the form.
    void OpenNotice();
    void Open();
    void Clear();

    void OnClickClose() override;

private:
    Inquiry Input() const;
    void OnValueChanged(int dateIndex);
    void OnValueInputChanged();
    void OnClick_Confirmation();
    void OnClick_Back();

    Ref<Object> playerIdTextObj;
    Ref<Text> playerIdText;
    Ref<Dropdown> categoryButton;
    Ref<InputField> maillAddress, inquiryMessage;
    std::vector<Ref<InputField>> dateInputs; // from the year to the minute
    Ref<TitleHelpInquiryConfirmation> helpConfirmation;

    DESCRIBE(TitleHelpInquiryForm, (UIWindowBase), playerIdTextObj, playerIdText, categoryButton, maillAddress,
        inquiryMessage, dateInputs, helpConfirmation, OnValueChanged, OnValueInputChanged, OnClick_Confirmation,
        OnClick_Back)
};

} // namespace game
