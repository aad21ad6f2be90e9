// Shows a checked inquiry once more and sends it. It closes after either result; a success also ends the form.
#pragma once

#include "game/help/inquiry/Inquiry.h"
#include "game/ui/framework/UIWindowBase.h"

namespace engine {
class ScrollView;
class Text;
} // namespace engine

namespace game {

class TitleHelpInquiryForm;

class TitleHelpInquiryConfirmation : public UIWindowBase {
public:
    void Open(Inquiry checked);

private:
    void OnClickInquiryButton();
    void OnSuccessed();
    void OnFailed();

    Ref<TitleHelpInquiryForm> helpInquiryForm;
    Ref<Text> playerIdText, categoryText, maillAddressText, dateText, inquiryMessageText;
    Ref<ScrollView> messageView;
    Inquiry inquiry;

    DESCRIBE(TitleHelpInquiryConfirmation, (UIWindowBase), helpInquiryForm, playerIdText, categoryText,
        maillAddressText, dateText, inquiryMessageText, messageView, OnClickInquiryButton)
};

} // namespace game
